// What a trader can do with the keys alone, and what a key must never do.
#include <gmock/gmock.h>

#include "base/CrashReport.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/TradingOnPhone.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/AlertsInTurn.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/OptionalMessagePopupController.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/controls/Button.h"

namespace mobile {
namespace {

using stage::Key;
using std::chrono_literals::operator""ms;

std::string focusedButton(const ClientOnPhone& phone) {
    const auto* button = dynamic_cast<stage::Button*>(phone->focus().focused());
    return button ? button->label() : "";
}

class KeyboardTrading : public TradingOnPhone {};

class Keyboard : public TraderOnPhone {
protected:
    // Returns the pressed button.
    ui::AlertResult::Flags ask(std::initializer_list<Key> keys, bool escape = false) {
        ui::AlertResult::Flags answer = 0;
        MobileAlertFactory().confirmation("Delete it?", [&answer](auto pressed) { answer = pressed; });
        frame();
        for (const auto each : keys) key(each);
        if (escape) back();
        return answer;
    }
};

TEST_F(Keyboard, AnswersAQuestionAndRefusesByDefault) {
    using ui::AlertResult;
    start();
    acceptAgreement();
    EXPECT_EQ(ask({Key::enter}), AlertResult::NO);
    EXPECT_EQ(ask({}, true), AlertResult::NO);
    EXPECT_EQ(ask({Key::tab, Key::enter}), AlertResult::YES);
    EXPECT_EQ(ask({Key::left, Key::enter}), AlertResult::YES);
    EXPECT_EQ(ask({Key::right, Key::down, Key::enter}), AlertResult::NO);

    MobileAlertFactory().error("Tapped beside");
    frame();
    tap({2, 2});
    key(Key::enter);
    EXPECT_FALSE(sees("Tapped beside"));

    MobileAlertFactory().error("Below");
    EXPECT_EQ(ask({Key::enter}), AlertResult::NO);
    frame();
    EXPECT_EQ(focusedButton(*this), "BtnOk"_text) << "the box beneath is next";
    key(Key::enter);
    EXPECT_FALSE(sees("Below"));
}

TEST_F(Keyboard, ABackKeyForThePageBeneathClosesNoMessageUnread) {
    start();
    acceptAgreement();
    MobileAlertFactory().error("Your order was refused");
    advance(100);
    (*this)->back();
    advance(600);
    EXPECT_TRUE(sees("Your order was refused"));
    back();
    advance(100);
    EXPECT_FALSE(sees("Your order was refused") || sees("MsgConfirmQuit"_text));
}

TEST_F(Keyboard, ReturnsToItsFieldAfterMessagesInTurn) {
    start();
    acceptAgreement();
    tapControl("editConnectionsButton");
    advance(500);
    tapText("BtnAdd"_text);
    advance(500);
    enter("labelEdit", "Mine");
    AlertsInTurn().information("First");
    AlertsInTurn().error("Second");
    for (const auto* text : {"First", "Second"}) {
        advance(600);
        EXPECT_TRUE(sees(text));
        EXPECT_EQ((*this)->popups().popups().size(), 1u);
        key(Key::enter);
    }
    advance(600);
    EXPECT_EQ((*this)->focus().focused(), &control("labelEdit"));
}

TEST_F(Keyboard, ClosesANoticeAndOnlyEnterSwitchesItOff) {
    start();
    acceptAgreement();
    for (const bool escape : {true, false}) {
        auto& screens = TradingApplication::instance().viewFactory();
        screens.showDialog(screens.rateIntervalRVWarning());
        advance(1000);
        tapText("LbDontShowAgain"_text);
        if (escape)
            back();
        else
            key(Key::enter);
        advance(1000);
        EXPECT_FALSE(sees("BtnOk"_text));
        EXPECT_EQ(config::Options::getBoolean(config::OptionId::ShowRefreshRateRVWarning), escape);
    }
}

TEST_F(Keyboard, AHeldKeyDoesNotAnswerTheBoxThatItHasOpened) {
    start();
    acceptAgreement();
    const auto enterIsDown = [this] { (*this)->key({.key = Key::enter}); };
    enterIsDown();
    MobileAlertFactory().error("Wrong password");
    frame();
    enterIsDown();
    enterIsDown();
    EXPECT_TRUE(sees("Wrong password"));
    (*this)->key({.key = Key::enter, .down = false});
    key(Key::enter);
    EXPECT_FALSE(sees("Wrong password"));
}

TEST_F(KeyboardTrading, ARequoteIsRejectedUnlessTheTraderChoosesAccept) {
    for (const bool accept : {false, true}) {
        broker.dealer().intervene({broker::Dealer::Answer::Kind::requote, 500ms});
        buy();
        ASSERT_TRUE(sees("LbDealerOffersRate"_text));
        EXPECT_EQ(focusedButton(*this), "BtnReject"_text);
        if (accept) key(Key::tab);
        key(Key::enter);
        advance(3000);
        EXPECT_EQ(positions(), accept ? 1u : 0u);
        EXPECT_EQ(orders(), 0u);
    }
}

TEST_F(Keyboard, EscapeAsksBeforeItEndsTheProgramOrDiscardsText) {
    start();
    acceptAgreement();
    back();
    EXPECT_TRUE(sees("MsgConfirmQuit"_text));
    EXPECT_FALSE(device.exitCode);
    back();
    EXPECT_FALSE(sees("MsgConfirmQuit"_text));

    tapControl("editConnectionsButton");
    advance(500);
    tapText("BtnAdd"_text);
    advance(500);
    enter("labelEdit", "Mine");
    back();
    EXPECT_TRUE(sees("MsgConfirmDiscardText"_text));
    tapText("BtnNo"_text);
    EXPECT_EQ(control<stage::TextInput>("labelEdit").text(), "Mine");
    back();
    tap(visibleText("BtnYes"_text));
    advance(100);
    back();  // while the page slides away
    advance(1000);
    EXPECT_TRUE(sees("BtnAdd"_text));
}

TEST_F(Keyboard, ABoxIsLoggedByItsTitleOnly) {
    start();
    acceptAgreement();
    MobileAlertFactory().error("Your order for 2,000,000 was refused");
    EXPECT_THAT(base::CrashReport::build(), testing::HasSubstr("Show alert: Error"));
    EXPECT_THAT(base::CrashReport::build(), testing::Not(testing::HasSubstr("2,000,000")));
}

TEST_F(Keyboard, ANewBoxReplacesTheOldOneOfItsTopic) {
    start();
    acceptAgreement();
    int closed = 0;
    const auto showBox = [&closed](const char* text) {
        MobileAlertFactory::show(text, {.topic = "deposit", .closed = [&closed](auto) { ++closed; }});
    };
    showBox("Pay again");
    showBox("Do not pay again");
    frame();
    EXPECT_FALSE(sees("Pay again"));
    MobileAlertFactory::withdraw("deposit");
    frame();
    EXPECT_FALSE(sees("Do not pay again"));
    EXPECT_EQ(closed, 0);
}

}  // namespace
}  // namespace mobile
