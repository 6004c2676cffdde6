// The client as a device of that screen shows it, in front of a practice broker on simulated time. It needs no
// display, but a QApplication.
#pragma once

#include <QCoreApplication>
#include <optional>

#include "base/fakes/MemoryFileStore.h"
#include "base/fakes/MemorySecretStore.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "driver/ClientDriver.h"
#include "qt/DeviceScreen.h"
#include "qt/QtPorts.h"
#include "qt/StageWidget.h"

namespace shot {

// A base class of its own because bases are built in order: the ports and the broker must exist
// before ClientDriver receives them, and must outlive it.
struct PaintedDevice {
    PaintedDevice(const QString& resources, int density) : qt(resources, density) {}

    qt::QtPorts qt;
    // Comes before the broker, the network fakes and the secrets, which are all built on it. In
    // the same way the broker precedes http and sockets, which ask it for its server ends.
    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    base::FakeHttpClient http{loop, broker.server()};
    base::FakeSockets sockets{loop, broker.sockets()};
    base::MemoryFileStore files;
    base::MemorySecretStore secrets{loop};
};

class PaintedClient final : private PaintedDevice, public driver::ClientDriver {
public:
    PaintedClient(const QString& resources, const qt::DeviceScreen& screen)
        : PaintedDevice(resources, screen.density),
          ClientDriver(PaintedDevice::loop,
                       {PaintedDevice::loop, http, sockets, files, secrets, qt.resources, qt.measurer, qt.device,
                        qt.links, qt.webViews, qt.tools, qt.push},
                       screen.layout, loopbackBroker) {
        mWindow.emplace(**this, qt.shaper, qt.images);
        mWindow->resize(screen.width, screen.height);
        mWindow->show();
        QCoreApplication::processEvents();  // it can be painted on from now on
        // Set before the client starts, so that it is there from its first step.
        qt.push.token = "practice";
        client().start();
    }

    qt::StageWidget& window() { return *mWindow; }
    // Puts a fresh shaper in the place of the old one; the object itself stays where it is, for
    // the window that was given it.
    void emptyTextCache() { qt.shaper = {}; }

    using PaintedDevice::broker;
    using PaintedDevice::files;
    using PaintedDevice::http;
    using PaintedDevice::sockets;
    using StageDriver::loop;

private:
    void resizeScreen(base::Size size) override { mWindow->resize(QSizeF(size.width, size.height).toSize()); }

    void showFrame() override {
        // The window is made only in the constructor's body, so until then there is nothing to
        // paint. Afterwards Qt's events are handled here, since the simulated loop doesn't do it.
        if (mWindow) QCoreApplication::processEvents();
    }

    // As a member of the derived class it is destroyed before the bases, and so before the stage
    // and the shaper it was made with.
    std::optional<qt::StageWidget> mWindow;
};

}  // namespace shot
