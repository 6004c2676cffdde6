#include <gtest/gtest.h>

#include "config/options/Options.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/shell/TradingApplication.h"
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
