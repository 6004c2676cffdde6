// The whole client with its real texts and styles in front of a practice broker, on simulated time and without a
// window. `driver/ClientDriver.h` has what a test can do with it.
#pragma once

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/Convertor.h"
#include "base/fakes/FakeDevice.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/FakePushNotifications.h"
#include "base/fakes/FakeSockets.h"
#include "base/fakes/FakeTools.h"
#include "base/fakes/FakeWebViews.h"
#include "base/fakes/FixedTextMeasurer.h"
#include "base/fakes/FolderResources.h"
#include "base/fakes/MemoryFileStore.h"
#include "base/fakes/MemorySecretStore.h"
#include "base/fakes/OtherClock.h"
#include "broker/Broker.h"
#include "driver/ClientDriver.h"
#include "stage/FocusManager.h"
#include "stage/text/TextInput.h"

namespace mobile {

using namespace driver::literals;

// As the client writes it.
inline std::string money(broker::Cents cents) {
    return base::Convertor::formatMoney(static_cast<double>(cents) / 100);
}

struct PhoneDevice {  // outlives the client, so a restarted client finds what the first one stored
    explicit PhoneDevice(int density) { device.dpi = density; }

    base::SimulatedLoop loop;
    base::OtherClock brokerClock{loop};
    broker::Broker broker{brokerClock};
    base::FakeHttpClient http{loop, broker.server()};
    base::FakeSockets sockets{loop, broker.sockets()};
    base::MemoryFileStore files;
    base::MemorySecretStore secrets{loop};
    base::FolderResources resources;
    base::FixedTextMeasurer measurer{&resources};
    base::FakeDevice device;
    base::FakeWebViews webViews;
    base::FakeTools tools;
    base::FakePushNotifications push;
    base::Ports ports{loop,     http,   sockets, files,    secrets, resources,
                      measurer, device, device,  webViews, tools,   push};
};

class ClientOnPhone : private PhoneDevice, public driver::ClientDriver {
public:
    explicit ClientOnPhone(int density = 320, base::LayoutKind layout = base::LayoutKind::phone,
                           std::string_view brokerAddress = usualBroker)
        : PhoneDevice(density), ClientDriver(PhoneDevice::loop, ports, layout, brokerAddress) {}

    // Moves the device's clock away from the right time, which the broker's clock keeps.
    void setDeviceClockWrongBy(base::Loop::Milliseconds difference) {
        PhoneDevice::loop.setWallClock(brokerClock.wallClock() + difference);
        brokerClock.setAhead(-difference);
    }

    using PhoneDevice::broker;
    using PhoneDevice::brokerClock;
    using PhoneDevice::device;
    using PhoneDevice::files;
    using PhoneDevice::http;
    using PhoneDevice::push;
    using PhoneDevice::secrets;
    using PhoneDevice::sockets;
    using PhoneDevice::tools;
    using PhoneDevice::webViews;
    using StageDriver::loop;
};

class ClientOnTablet : public ClientOnPhone {
public:
    explicit ClientOnTablet(int density = 160) : ClientOnPhone(density, base::LayoutKind::tablet) {}
};

}  // namespace mobile
