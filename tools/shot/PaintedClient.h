// The client as a device of that screen shows it, in front of a practice broker on simulated time. It needs no
// display, but a QApplication.
#pragma once

#include <optional>

#include "base/Context.h"
#include "base/fakes/MemoryFileStore.h"
#include "base/fakes/MemorySecretStore.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "mobile/Client.h"
#include "qt/PhoneScreen.h"
#include "qt/QtPorts.h"
#include "qt/StageWidget.h"
#include "stage/fakes/StageDriver.h"

namespace shot {

struct PaintedDevice {
    PaintedDevice(const QString& resources, int density) : qt(resources, density) {}

    qt::QtPorts qt;
    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    base::FakeHttpClient http{loop, broker.server()};
    base::FakeSockets sockets{loop, broker.sockets()};
    base::MemoryFileStore files;
    base::MemorySecretStore secrets{loop};
};

class PaintedClient final : private PaintedDevice, public stage::StageDriver {
public:
    PaintedClient(const QString& resources, const qt::PhoneScreen& screen)
        : PaintedDevice(resources, screen.density),
          StageDriver(PaintedDevice::loop),
          mClient({StageDriver::loop, http, sockets, files, secrets, qt.resources, qt.measurer, qt.device, qt.links,
                   qt.webViews},
                  {.practiceBroker = "http://broker"}) {
        drive(std::static_pointer_cast<stage::Stage>(mClient.stage().shared_from_this()));
        mWindow.emplace(mClient.stage(), qt.shaper, qt.images);
        mWindow->resize(screen.width, screen.height);
        mWindow->show();
        mClient.start();
    }
    ~PaintedClient() { end(); }

    qt::StageWidget& window() { return *mWindow; }

    using PaintedDevice::broker;
    using PaintedDevice::files;
    using PaintedDevice::sockets;
    using StageDriver::loop;

private:
    const base::Context mContext;
    mobile::Client mClient;
    std::optional<qt::StageWidget> mWindow;
};

}  // namespace shot
