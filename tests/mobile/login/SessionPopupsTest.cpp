#include <gtest/gtest.h>

#include "config/options/Options.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/shell/TradingApplication.h"
#include "net/rtmp/fakes/FakeRtmpServer.h"
#include "net/session/ITradingSession.h"

namespace {

using namespace mobile;

void breakLine(ClientOnPhone& phone) {
    phone.http.server = [](auto exchange) { exchange->fail("No route"); };
}

TEST(SessionPopups, TellOfALostConnectionUntilItIsBack) {
    ClientOnPhone phone;
    phone.startWithSession();
    phone.broker.market().setMoving(false);
    for (const bool comesBack : {true, false}) {
        breakLine(phone);
        phone.advance(125'000);  // the next ping notices it
        ASSERT_TRUE(phone.findText("AWReconnecting"_text)) << testing::PrintToString(phone.visibleTexts(*phone));
        phone.http.server = phone.broker.server();
        if (comesBack) {
            phone.advance(20'000);
            EXPECT_FALSE(phone.findText("AWReconnecting"_text));
            EXPECT_EQ(TradingApplication::instance().session()->tradingChannelStatus(),
                      net::TransportStatus::Initialized);
        } else {
            phone.tap(phone.control("FXOKButton"));
            phone.advance(1000);
            EXPECT_FALSE(TradingApplication::instance().session());
            EXPECT_TRUE(phone.findText("BtnLogin"_text));
        }
    }
}

TEST(SessionPopups, ShowWhatTheServerSaysToAReconnect) {
    const std::string words = "Your account is locked. Call the desk.";
    for (const auto* family : {"Practice vorn", "Practice vorn2"}) {
        SCOPED_TRACE(family);
        ClientOnPhone phone;
        phone.startWithSession(family);
        phone.broker.market().setMoving(false);
        phone.advance(30'000);
        const auto usual = phone.sockets.server;
        net::rtmp::FakeRtmpServer server(phone.sockets);
        server.refuse = [&](auto&) { return net::rtmp::Status{"NetConnection.Connect.Rejected", "error", words}; };
        phone.broker.dropLines();
        phone.advance(7000);
        EXPECT_TRUE(phone.findText(words)) << testing::PrintToString(phone.visibleTexts(*phone));

        phone.sockets.server = [](auto client) { client->close(base::Error{base::httpError::security, "False"}); };
        phone.advance(6000);
        EXPECT_TRUE(phone.findText("MsgFalseCertificate"_text));
        EXPECT_FALSE(phone.findText(words));

        phone.sockets.server = usual;
        phone.advance(10'000);
        EXPECT_FALSE(phone.findText("AWReconnecting"_text));
        EXPECT_EQ(TradingApplication::instance().session()->tradingChannelStatus(),
                  net::TransportStatus::Initialized);
    }
}

TEST(SessionPopups, SayWhyTheSessionEndedInTheBackground) {
    ClientOnPhone phone;
    phone.startWithSession();
    phone.broker.market().setMoving(false);
    const char* words = "You were logged out because the application was in the background for a while.";
    for (const bool again : {false, true}) {
        if (again) {
            phone.logIn();
            phone.advance(2000);
        }
        phone->activate(false);
        phone.advance(361'000);
        phone->activate(true);
        phone.settle();
        EXPECT_FALSE(TradingApplication::instance().session());
        EXPECT_EQ(phone.findText(words) != nullptr, !again);
        if (!again) {
            phone.tap(phone.visibleText("LbDontShowAgain"_text));
            phone.tap(phone.visibleText("BtnOk"_text));
            phone.settle();
        }
    }
}

}  // namespace
