// The whole client with its real texts and styles in front of a practice broker, on simulated time and without a
// window. Tests use it like a trader: through taps, drags and typing on what can be seen.
//
//     ClientOnPhone phone;
//     phone.startWithSession();
//     phone.tap(*phone.findText("EUR/USD"));
#pragma once

#include <gtest/gtest.h>

#include <optional>

#include "base/Context.h"
#include "base/Convertor.h"
#include "base/fakes/FakeDevice.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/FakeSockets.h"
#include "base/fakes/FakeTools.h"
#include "base/fakes/FakeWebViews.h"
#include "base/fakes/FixedTextMeasurer.h"
#include "base/fakes/FolderResources.h"
#include "base/fakes/MemoryFileStore.h"
#include "base/fakes/MemorySecretStore.h"
#include "broker/Broker.h"
#include "mobile/Client.h"
#include "stage/FocusManager.h"
#include "stage/fakes/StageDriver.h"
#include "stage/text/TextInput.h"

namespace mobile {

// As the client writes it.
inline std::string money(broker::Cents cents) {
    return base::Convertor::formatMoney(static_cast<double>(cents) / 100);
}

struct PhoneDevice {  // outlives the client: a second one on it finds what the first has stored
    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    base::FakeHttpClient http{loop, broker.server()};
    base::FakeSockets sockets{loop, broker.sockets()};
    base::MemoryFileStore files;
    base::MemorySecretStore secrets{loop};
    base::FolderResources resources;
    base::FixedTextMeasurer measurer{&resources};
    base::FakeDevice device;
    base::FakeWebViews webViews;
    base::FakeTools tools;
    base::Ports ports{loop, http, sockets, files, secrets, resources, measurer, device, device, webViews, tools};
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
    void acceptAgreement() {
        tap(*findText("I have read and accept the agreement"));
        for (int page = 0; page < 2; ++page) tap(*findText("Accept"));
        settle();
    }
    void logIn(std::string_view login = "trader", std::string_view password = "practice") {
        enter("loginEdit", login);
        enter("passwordEdit", password);
        tap(*findText("Log in"));
    }
    void startWithSession() {
        start();
        acceptAgreement();
        logIn();
        advance(2000);
    }
    // To the last tabs of the main screen: not all have room beside each other.
    void showLastTabs() {
        for (auto* more = find<stage::Component>("scrollRightButton"); more && more->visible();) {
            tap(*more);
            advance(1000);
        }
    }
    // Types into a field, in place of what stood there.
    void enter(std::string_view fieldId, std::string_view text) {
        tap(*find<stage::Component>(fieldId));
        auto* input = dynamic_cast<stage::TextInput*>((*this)->focus().focused());
        ASSERT_TRUE(input) << fieldId << " takes no text";
        input->selectAll();
        type(text);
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
    using PhoneDevice::files;
    using PhoneDevice::http;
    using PhoneDevice::secrets;
    using PhoneDevice::sockets;
    using PhoneDevice::tools;
    using PhoneDevice::webViews;
    using StageDriver::loop;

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
