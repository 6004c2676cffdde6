// Taps that come too early for the trader to have seen what they hit, and drags that begin on a control. None of
// them may do anything.
#include <gmock/gmock.h>

#include "mobile/TradingOnTablet.h"
#include "mobile/deposits/Depositing.h"
#include "mobile/menu/SlideOutAccountMenu.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/TradingPages.h"
#include "mobile/trading/quick/QuickSellBuyControl.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/NumpadButton.h"
#include "ui/controls/pickers/ComboBoxDropButton.h"
#include "ui/controls/pickers/ComboListItemRenderer.h"

namespace mobile {
namespace {

using Answer = broker::Dealer::Answer;
using std::chrono_literals::operator""ms;

// Each test runs once in the phone's layout and once in the tablet's. Most of them measure a
// place, tap it twice with a chosen pause, and after a longer wait look for any trace of the
// second tap.
class HastyTaps : public Depositing, public testing::WithParamInterface<base::LayoutKind> {
protected:
    HastyTaps() : Depositing(GetParam()) { startWithSession(); }

    static bool onPhone() { return GetParam() == base::LayoutKind::phone; }
    static stage::Point centerOf(const stage::DisplayObject& object) {
        return object.localToGlobal(object.paintedBounds().center());
    }
    // Presses and releases at the place, whatever lies there now, and lets just one frame pass.
    // Nothing waits for a page or a list to finish opening.
    void tapUnseen(stage::Point point) {
        press(point);
        release();
        frame();
    }
    // The place is measured once, before the first tap, so the later taps hit what has come to lie
    // there. The pause stands between taps and not after the last: a count of 2 with 250 is tap,
    // 250, tap.
    void tapTimes(int count, const stage::DisplayObject& target, int pause = 250) {
        const auto point = centerOf(target);
        for (int i = 0; i < count; ++i) {
            if (i > 0) advance(pause);
            tapUnseen(point);
        }
    }
    template <class T>
    T& firstIn(std::string_view id) {
        // `at` throws when the control has nothing of this type, so a changed page ends the test
        // instead of giving a bad reference.
        std::vector<T*> all;
        collect(control(id), all);
        return *all.at(0);
    }
    void openMarketOrder() {
        TradingPages::openMarketOrder("EUR/USD", model::MarketSide::BUY);
        advance(1000);
    }
    std::string amount() const { return control<ui::FXAmountInput>("amountCombo").comboBox()->text(); }
    void letTheDealer(Answer::Kind answer) {
        broker.dealer().intervene({answer, 0ms});
        openMarketOrder();
        tapText("BtnSubmit"_text);
    }
};

TEST_P(HastyTaps, OnAnAmountTypeNoDigitAndPickNoOther) {
    for (const bool turned : {false, true}) {
        if (turned) turn();
        openMarketOrder();
        const auto before = amount();
        for (const int pause : {250, 550}) {
            tapTimes(2, firstIn<ui::ComboBoxDropButton>("amountCombo"), pause);
            advance(1000);
            EXPECT_EQ(amount(), before);
            back();
            advance(1000);
        }

        for (const auto& field : {"amountCombo"}) tapTimes(2, firstIn<stage::TextInput>(field));
        advance(1000);
        std::vector<ui::NumpadButton*> keys;
        collect(**this, keys);
        const auto two = std::ranges::find(keys, "2", &ui::NumpadButton::label);
        ASSERT_NE(two, keys.end());
        // The pad has been open for a while by now, so a "2" counts. "2K" shows both that the pad
        // listens and that the second of the two early taps left no digit beside it.
        tapUnseen(centerOf(**two));
        back();
        EXPECT_EQ(amount(), "2K");
        back();
        advance(1000);
    }
}

// The pad opens beside the finger, and Next does not move it.
TEST_P(HastyTaps, OnANumberFieldOrOnNextTypeNothing) {
    // Both fields in one text, because a stray digit after Next could land in the stop rate as
    // well as in the amount.
    const auto numbers = [this] { return amount() + " " + firstIn<stage::TextInput>("stopRateEdit").text(); };
    for (const bool turned : {false, true}) {
        if (turned) turn();
        openMarketOrder();
        check("stopCheck");
        advance(1000);
        const auto before = numbers();
        for (const int pause : {420, 600}) {
            SCOPED_TRACE(testing::Message() << turned << " " << pause);
            tapTimes(2, firstIn<stage::TextInput>("amountCombo"), pause);
            advance(1000);
            EXPECT_EQ(numbers(), before);
            tapTimes(2, visibleText("BtnNext"_text), pause);
            EXPECT_EQ(numbers(), before);
            back();
            advance(1000);
        }
        back();
        advance(1000);
    }
}

// On the phone, "Submit" lies beneath it.
TEST_P(HastyTaps, OnDoneSendNoOrder) {
    for (const bool turned : {false, true}) {
        if (turned) turn();
        for (const int pause : {250, 520, 740}) {
            SCOPED_TRACE(testing::Message() << turned << " " << pause);
            openMarketOrder();
            tapTimes(1, firstIn<stage::TextInput>("amountCombo"));
            advance(1000);
            tapTimes(2, visibleText("BtnDone"_text), pause);
            // Time for an order to reach the book. Looking at once could find it empty though one
            // was on its way.
            advance(3000);
            EXPECT_TRUE(broker.book().trades().empty());
            back();
            advance(1000);
        }
    }
}

// On the tablet, the list of a market order lies over "Submit".
TEST_P(HastyTaps, OnAListSendNoOrder) {
    for (const bool turned : {false, true}) {
        if (turned) turn();
        for (const int pause : {450, 740}) {
            SCOPED_TRACE(testing::Message() << turned << " " << pause);
            openMarketOrder();
            reveal("timeInForceCombo");
            tapControl("timeInForceCombo");
            advance(1000);
            // The taps aim at the middle of the list's row, not of its text. The first picks the
            // entry, the second meets what the list has covered.
            tapTimes(2, *visibleText("IOC").ancestor<ui::ComboListItemRenderer>(), pause);
            advance(3000);
            EXPECT_TRUE(broker.book().trades().empty());
            back();
            advance(1000);
        }
    }
}

// On the phone, "Submit" lies beneath the pad and, in landscape, beneath the date picker.
TEST_P(HastyTaps, OnDonePayNothing) {
    reachCardPage();
    for (const bool turned : {false, true}) {
        if (turned) turn();
        typeCard();
        for (const auto* field : {"editCVC", "datePickerExpiration"}) {
            if (field == std::string("datePickerExpiration") && !onPhone()) continue;  // its callout has no button
            for (const int pause : {450, 740}) {
                SCOPED_TRACE(testing::Message() << turned << " " << field << " " << pause);
                reveal(field);
                tapControl(field);
                advance(1000);
                tapTimes(2, *visibleText("BtnDone"_text).ancestor<stage::Button>(), pause);
                advance(1000);
                ASSERT_FALSE(requests.contains("gateway"));
            }
        }
    }
    // A single tap on a page that has been seen must pay. Otherwise the checks above would also
    // hold on a page that cannot send anything.
    tapText("BtnSubmit"_text);
    advance(1000);
    EXPECT_TRUE(requests.contains("gateway"));
}

TEST_P(HastyTaps, OnAcceptTakeNoSecondOffer) {
    // Two orders get a new rate each, so a second offer waits behind the first. Two taps 250 apart
    // may take the first alone: one trade in the book, one offer still on the screen.
    broker.dealer().intervene({Answer::Kind::requote, 0ms}, 2);
    for (int i = 0; i < 2; ++i) driver::DirectOrders::session().sendCommand(driver::DirectOrders::marketBuy());
    advance(2500);
    ASSERT_TRUE(sees("BtnAccept"_text));
    tapTimes(2, visibleText("BtnAccept"_text));
    advance(2000);
    EXPECT_TRUE(sees("BtnAccept"_text));
    EXPECT_EQ(broker.book().trades().size(), 1u);
}

TEST_P(HastyTaps, DoNotPressABoxThatAppears) {
    const auto answerOf = [this](const auto& input) {
        // The callback writes to this local variable, so the box must be dismissed before the
        // lambda returns. The input comes 300 after the box, too early for a tap, for Enter and
        // for Back.
        bool isAnswered = false;
        MobileAlertFactory::show("The stop was not placed", {.closed = [&](auto) { isAnswered = true; }});
        advance(300);
        input();
        advance(700);
        EXPECT_EQ(isAnswered, false);
        dismissMessages();
    };
    answerOf([this] { tapUnseen(centerOf(visibleText("BtnOk"_text))); });
    answerOf([this] { (*this)->key({.key = stage::Key::enter}); });
    answerOf([this] { (*this)->back(); });
}

// The dealer's new rate appears where the trader is about to take his order back.
TEST_P(HastyTaps, DoNotAcceptAnOfferThatAppears) {
    letTheDealer(Answer::Kind::requote);
    // Looked for in steps of 50, up to 5000 in all. An offer that comes during the loop is found
    // no more than 50 late, so the tap 200 later meets it while it is still new.
    for (int i = 0; i < 100 && !sees("BtnAccept"_text); ++i) advance(50);
    ASSERT_TRUE(sees("BtnAccept"_text));
    advance(200);
    tapUnseen(centerOf(visibleText("BtnAccept"_text)));
    advance(2000);
    EXPECT_TRUE(broker.book().trades().empty());
}

TEST_P(HastyTaps, DoNotConfirmAReceipt) {
    reachCardPage();
    typeCard();
    // The second tap must leave the receipt open: its status is still there after 2000, and it
    // takes a tap on OK to end the wizard.
    tapTimes(2, visibleText("BtnSubmit"_text));
    advance(2000);
    EXPECT_TRUE(find<stage::Label>("labelStatus"));
    tapText("BtnOk"_text);
    advance(1000);
    EXPECT_FALSE(isWizardOpen());
}

TEST_P(HastyTaps, DoNotReachThePageBeneathAClosedBox) {
    ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 1000).ok());
    ASSERT_TRUE(broker.book().openTrade("1000101", 2, true, 1000).ok());
    if (!onPhone()) turn();
    tapText("TabPositions"_text);
    advance(1000);
    const auto screen = [this] {
        advance(1000);
        return everything();
    };
    const auto before = screen();
    for (const auto& button : {"BtnYes"_text, "BtnNo"_text}) {
        MobileAlertFactory().confirmation("Delete?");
        // Longer than the 300 at which a new box still ignores a tap, because the first of the two
        // taps has to close this one.
        advance(600);
        // Over the second row.
        auto& box = *(*this)->popups().popups().back();
        // Moves the box by the distance from the button to the row, so that their centres meet.
        // With the button at (200, 300) and the row at (180, 420), the box goes by (-20, 120).
        box.setPosition(box.position() + (centerOf(*rows().at(1)) - centerOf(visibleText(button))));
        tapTimes(2, visibleText(button));
        EXPECT_EQ(screen(), before) << button;
    }
}

TEST_P(HastyTaps, DoNotReachThePageBeneathABoxThatClosesByItself) {
    if (!onPhone()) turn();
    const auto before = everything();
    MobileAlertFactory::show("The session ends soon", {.topic = "test"});
    advance(1500);
    (*this)->popups().popups().back()->setPosition(rows().at(1)->localToGlobal({}));
    // Measured after the box was moved and while it is still there; once it is withdrawn, the same
    // place belongs to the page beneath.
    const auto button = centerOf(visibleText("BtnOk"_text));
    MobileAlertFactory::withdraw("test");
    advance(150);
    tapUnseen(button);
    advance(1500);
    EXPECT_EQ(everything(), before);
}

// To push it shut.
TEST_P(HastyTaps, DoNotFollowASwipeOverTheAccountMenu) {
    tapControl("accountButton");
    const auto account = TradingApplication::instance().viewConfig().selectedAccountId();
    for (const auto& text : {std::string("01000102"), "BtnSettings"_text}) {
        const auto from = centerOf(visibleText(text));
        press(from);
        // Five steps of 10 to the left, 50 in all, with 16 between them. Releasing the finger then
        // must not count as a tap on the text where it was pressed.
        for (int way = 10; way <= 50; way += 10) {
            moveTo({from.x - way, from.y});
            advance(16);
        }
        release();
        advance(1000);
        EXPECT_TRUE(sees("BtnSettings"_text));
        EXPECT_EQ(TradingApplication::instance().viewConfig().selectedAccountId(), account);
    }
}

TEST_P(HastyTaps, AmongSwipesLeaveAllControlsAlive) {
    if (!onPhone()) turn();
    advance(1000);  // until he has seen the new layout
    // All places are measured before the first tap, because the swipes come while the tabs are
    // still changing and the rows may be on their way.
    const auto positions = centerOf(visibleText("TabPositions"_text)),
               rates = centerOf(visibleText("TabRates"_text));
    const stage::Point list = centerOf(*rows().at(3));
    const auto swipe = [&](double way) {
        press(list);
        for (int i = 1; i <= 4; ++i) {
            // `way` is a double, so its quarters are exact: -120 gives -30, -60, -90 and -120.
            moveTo({list.x + way * i / 4, list.y});
            advance(10);
        }
        release();
        frame();
    };
    for (const double way : {-120, 120}) {
        tapUnseen(positions);
        advance(80);
        swipe(way);
        advance(30);
        tapUnseen(rates);
        advance(2000);
        ASSERT_FALSE(rows().empty());
        tapText("EUR/USD");
        if (onPhone()) {
            EXPECT_TRUE(find<stage::Component>("backButton")) << "the details did not open";
            back();
            advance(1000);
        }
        tapControl("accountButton");
        EXPECT_TRUE(find<stage::Component>("accountMenu"));
        back();
        advance(1000);
    }
}

INSTANTIATE_TEST_SUITE_P(Layouts, HastyTaps, testing::Values(base::LayoutKind::phone, base::LayoutKind::tablet),
                         [](const auto& info) {
                             // Ends the test's name with the layout instead of an index, as in
                             // Layouts/HastyTaps.OnDoneSendNoOrder/Phone.
                             return info.param == base::LayoutKind::phone ? "Phone" : "Tablet";
                         });

using HastyTapsOnPrices = TradingOnTablet;

// The one-line order appears under the finger.
TEST_F(HastyTapsOnPrices, SendNoOrder) {
    for (const int pause : {420, 500, 740}) {
        for (const bool buys : {true, false}) {
            auto& row = rateRow(1);
            const auto& button = buys ? row.buyButton() : row.sellButton();
            // Kept for all five taps: the first can put the order's controls here, and the others
            // then fall on them.
            const auto point = button.localToGlobal(button.paintedBounds().center());
            for (int i = 0; i < 5; ++i) {
                press(point);
                release();
                advance(pause);
            }
            advance(3000);
            EXPECT_TRUE(broker.book().trades().empty()) << pause;
            while (!(*this)->popups().popups().empty()) back();
            // Leaves the page as the round found it, so that the next side or pause starts from
            // the bare list of prices.
            if (shown<QuickSellBuyControl>()) tapControl("quickCancel");
            advance(1000);
        }
    }
}

}  // namespace
}  // namespace mobile
