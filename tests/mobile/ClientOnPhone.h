// The whole client with its real texts and styles in front of a practice broker, on simulated time and without a
// window. Tests use it like a trader: through taps, drags and typing on what can be seen.
//
//     ClientOnPhone phone;
//     phone.start();
//     phone.tap(*phone.findText("Log in"));
//     phone.advance(2000);
#pragma once

#include <optional>

#include "base/Context.h"
#include "base/fakes/FakeDevice.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/FakeSockets.h"
#include "base/fakes/FixedTextMeasurer.h"
#include "base/fakes/FolderResources.h"
#include "base/fakes/MemoryFileStore.h"
#include "base/fakes/MemorySecretStore.h"
#include "broker/Broker.h"
#include "mobile/shell/Client.h"
#include "stage/StageDriver.h"

namespace mobile {

struct PhoneDevice {  // outlives the client: a second one on it finds what the first has stored
    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    base::FakeHttpClient http{loop, broker.server()};
    base::FakeSockets sockets{loop, broker.sockets()};
    base::MemoryFileStore files;
    base::MemorySecretStore secrets{loop};
    base::FolderResources resources;
    base::FixedTextMeasurer measurer;
    base::FakeDevice device;
    base::Ports ports{loop, http, sockets, files, secrets, resources, measurer, device, device};
};

class ClientOnPhone : private PhoneDevice, public stage::StageDriver {
public:
    explicit ClientOnPhone(int density = 320) : StageDriver(PhoneDevice::loop) {
        device.dpi = density;
        restart();
    }
    ~ClientOnPhone() { quit(); }

    void start() {
        mClient->start();
        settle();
    }
    // As if the trader had closed the application and opened it again.
    void restart() {
        quit();
        mContext.emplace();
        mClient.emplace(ports, StartArguments{.practiceBroker = "http://broker"});
        drive(std::static_pointer_cast<stage::Stage>(mClient->stage().shared_from_this()));
        mClient->stage().resize(device.dpi == 320   ? stage::Size{640, 1136}
                                : device.dpi == 240 ? stage::Size{480, 800}
                                                    : stage::Size{320, 480});
    }

    using PhoneDevice::broker;
    using PhoneDevice::device;
    using PhoneDevice::http;

private:
    void quit() {
        end();
        mClient.reset();
        mContext.reset();
    }

    std::optional<base::Context> mContext;
    std::optional<Client> mClient;
};

}  // namespace mobile
