#include "base/NumberText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/TradingOnTablet.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/quick/QuickSellBuyControl.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {

namespace {

class QuickTrade : public TradingOnTablet {
protected:
    QuickSellBuyControl* editor() const { return shown<QuickSellBuyControl>(); }
    void openEditor(std::size_t row, bool buy) {
        tap(buy ? rateRow(row).buyButton() : rateRow(row).sellButton());
        advance(1000);
    }
    Texts positions() {
        advance(3000);
        Texts all;
        for (const auto& trade : broker.book().trades()) {
            all.push_back(trade.accountId + (trade.buy ? " buy " : " sell ") + std::to_string(trade.amount) + " " +
                          std::string(broker::findInstrument(trade.offerId)->symbol));
        }
        return all;
    }
};

TEST_F(QuickTrade, SendsTheSideSymbolAndAmountThatTheRowShows) {
    openEditor(2, false);
    ASSERT_TRUE(editor());
    EXPECT_EQ(editor()->sideLabel->text() + " " + editor()->symbolLabel->text(), "Sell GBP/USD");
    const int pound = rows()[2]->data()->get("offerId").toInt();
    broker.market().setMiddle(pound, 1.3);
    advance(1000);
    EXPECT_EQ(editor()->rateLabel->text(), base::toFixed(broker.market().quote(pound).bid, 5));

    typeNumber("quickAmount", "25K");
    tapControl("quickSubmit");
    EXPECT_EQ(positions(), Texts{"1000101 sell 25000 GBP/USD"});
    EXPECT_TRUE(broker.book().orders().empty()) << "no stop and no limit";
    EXPECT_FALSE(editor());
    EXPECT_EQ(inPane("currency"), "EUR/USD") << "the selection stays";
}

TEST_F(QuickTrade, ShowsATypedAmountAsItIsSent) {
    openEditor(0, true);
    typeNumber("quickAmount", "1500");
    EXPECT_EQ(editor()->amountCombo->comboBox()->text(), "1.5M");
    tapControl("quickSubmit");
    EXPECT_EQ(positions(), Texts{"1000101 buy 1500000 EUR/USD"});
}

TEST_F(QuickTrade, NamesTheUnitOfMoneyPerPip) {
    openEditor(0, true);
    EXPECT_EQ(editor()->unitLabel->text(), "");
    tapControl("quickCancel");
    config::Options::setValue(config::OptionId::AmountMode, static_cast<int>(ui::AmountMode::PointTrade));
    openEditor(0, true);
    EXPECT_EQ(editor()->unitLabel->text(), "USD per pip ");
    EXPECT_EQ(editor()->amountCombo->inputBox()->text(), "0.10");
    const auto& unit = *editor()->unitLabel;
    const auto& submit = *editor()->submitButton;
    EXPECT_GE(unit.x() - (submit.x() + submit.width()), 10) << "it belongs to the amount, not to Submit";
    EXPECT_EQ(cutTexts(), Texts{});
    EXPECT_EQ(overlappingTexts(), Texts{});
}

TEST_F(QuickTrade, NeverOpensOnASymbolThatASortHasMovedUnderTheFinger) {
    auto& offers = *tab().detailedList->dataProvider();
    const auto swapSecondRowWith = [&](std::size_t index) {
        auto order = offers.items();
        std::swap(order[1], order[index]);
        offers.setSort(
            [order](auto& a, auto& b) { return std::ranges::find(order, a) < std::ranges::find(order, b); });
        offers.refresh();
        advance(50);
    };
    // A row that stays in view moves away from the finger.
    press(rateRow(1).buyButton().localToGlobal({40, 40}));
    swapSecondRowWith(2);
    release();
    advance(1000);
    EXPECT_FALSE(editor());

    // One that leaves the view is reused for another symbol, sooner or later under the finger.
    const auto* pressedRow = &rateRow(1);
    press(pressedRow->buyButton().localToGlobal({40, 40}));
    swapSecondRowWith(10);
    for (std::size_t index = 11; index < offers.length() && &rateRow(1) != pressedRow; ++index)
        swapSecondRowWith(index);
    ASSERT_EQ(&rateRow(1), pressedRow);
    release();
    advance(1000);
    EXPECT_FALSE(editor());
}

TEST_F(QuickTrade, SaysThatAReconnectHasClosedIt) {
    for (const bool isTyping : {false, true}) {
        SCOPED_TRACE(isTyping);
        openEditor(1, true);
        if (isTyping) tapControl("quickAmount");
        broker.endSessions("ORA-20176: Please log in again");
        advance(10'000);
        EXPECT_FALSE(editor());
        ASSERT_TRUE(sees("MsgPageClosedByReconnect"_text));
        tapText("BtnOk"_text);
        advance(1000);
        EXPECT_FALSE(sees("BtnOk"_text));
    }
}

TEST_F(QuickTrade, SendsNothingWhenItIsCancelledInvalidOrOvertaken) {
    openEditor(1, true);
    typeNumber("quickAmount", "999M");
    tapControl("quickSubmit");
    tapText("BtnOk"_text);
    ASSERT_TRUE(editor());
    tapControl("quickCancel");
    EXPECT_FALSE(editor());

    openEditor(1, true);
    openEditor(2, true);
    EXPECT_FALSE(editor()) << "a tap on another price only closes it";

    openEditor(1, true);
    TradingApplication::instance().viewConfig().setSelectedAccountId("1000102");
    advance(1000);
    EXPECT_FALSE(editor());

    openEditor(1, true);
    broker.endSessions("ORA-20176: Please log in again");
    advance(15'000);
    EXPECT_FALSE(editor());
    EXPECT_EQ(positions(), Texts{});
}

TEST_F(QuickTrade, ClosesItsNumberPadWhenItLeavesTheView) {
    const std::function<void()> ways[] = {
        [] { TradingApplication::instance().viewConfig().setSelectedAccountId("1000102"); },
        [this] { turn(); },
    };
    for (const auto& way : ways) {
        openEditor(1, true);
        tapControl("quickAmount");
        ASSERT_TRUE(sees("BtnDone"_text));
        way();
        advance(1000);
        EXPECT_FALSE(editor());
        EXPECT_FALSE(sees("BtnDone"_text));
    }
}

TEST_F(QuickTrade, SendsOneOrderForSeveralTaps) {
    openEditor(0, true);
    const auto submit = editor()->submitButton->localToGlobal({20, 20});
    broker.faults().next(broker::Faults::Kind::late, 3, std::chrono::milliseconds(300));
    for (int i = 0; i < 12; ++i) {
        press(submit);
        release();
        advance(32);
    }
    EXPECT_EQ(positions().size(), 1u);
}

TEST_F(QuickTrade, ReportsARefusalAlsoAfterItHasClosed) {
    for (const bool closed : {false, true}) {
        SCOPED_TRACE(closed);
        if (!editor()) openEditor(0, true);
        typeNumber("quickAmount", "40M");
        broker.faults().next(broker::Faults::Kind::late, 3, std::chrono::seconds(2));
        tap(*editor()->submitButton);
        EXPECT_TRUE(editor()->isProcessing());
        if (closed) tapRow(3);
        advance(8000);
        ASSERT_TRUE(sees("BtnOk"_text)) << testing::PrintToString(everything());
        tapText("BtnOk"_text);
        EXPECT_EQ(editor() && editor()->submitButton->enabled(), !closed);
    }
    EXPECT_EQ(positions(), Texts{});
}

TEST_F(QuickTrade, SelectsTheRowWhereTheTraderMayNotTrade) {
    logOut();
    logIn("customer");
    advance(3000);
    tapText("BtnOk"_text);
    openEditor(2, true);
    EXPECT_FALSE(editor());
    EXPECT_EQ(inPane("currency"), "GBP/USD");
}

}  // namespace

}  // namespace mobile
