// The tablet's one-line order whose row leaves the screen, by the trader's hand or by a turn of the device.
#include "mobile/tables/rates/SellBuyButton.h"
#include "mobile/trading/SecondHand.h"
#include "mobile/trading/quick/QuickSellBuyControl.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/pickers/FXComboBox.h"
#include "ui/lists/DetailedList.h"

namespace mobile {
namespace {

class LeftQuickTrade : public SecondHand {
public:
    void openEditor() {
        if (!mIsStarted) {
            turn();
            begin("trader");
            mIsStarted = true;
        }
        tapText("TabRates"_text);
        std::vector<SellBuyButton*> buttons;
        collect(*rows().at(1), buttons);
        tap(*buttons.at(1));
        advance(1000);
    }
    QuickSellBuyControl* editor() const {
        std::vector<QuickSellBuyControl*> all;
        collect(**this, all);
        return all.empty() ? nullptr : all.back();
    }
    void submitAnsweredAfter(int seconds) {
        broker.faults().next(broker::Faults::Kind::late, 1, std::chrono::seconds(seconds));
        tap(*editor()->submitButton);
        advance(100);  // it leaves
    }
    void scrollAway() {
        std::vector<ui::DetailedList*> lists;
        collect(**this, lists);
        for (int i = 0; i < 3; ++i) drag(*lists.back(), {0, -300});
        advance(500);
    }

private:
    bool mIsStarted = false;
};

TEST_P(LeftQuickTrade, IsReportedLikeAPageThatWasLeft) {
    const std::string told =
        "This has already been sent and can't be stopped here. You will be told the result. | "
        "About what you sent from an earlier page:\nThe server has accepted it.";
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"scrolled", [this] { scrollAway(); }},
        {"another tab", [this] { tapText("TabSummary"_text); }},
        {"Escape", [this] { back(); }},
    };
    for (const auto& [name, leave] : ways) {
        SCOPED_TRACE(name);
        openEditor();
        submitAnsweredAfter(4);
        leave();
        EXPECT_EQ(messagesDuring(12'000), told);
        EXPECT_FALSE(editor());
        EXPECT_EQ(book(), "Buy 1K");
        clearBook();
        if (auto* list = find<ui::DetailedList>("detailedList")) list->ensureIndexIsVisible(0);
    }
}

TEST_P(LeftQuickTrade, KeepsWhatWasTypedWhenTheDeviceIsTurned) {
    const auto amount = [this] { return editor() ? editor()->amountCombo->comboBox()->text() : "no editor"; };
    openEditor();
    typeNumber("quickAmount", "25K");
    turn();
    EXPECT_FALSE(editor());
    turn();
    ASSERT_EQ(amount(), "25K");

    submitAnsweredAfter(3);
    turn();
    EXPECT_EQ(messagesDuring(8000), "") << "the trader has not left it";
    EXPECT_EQ(book(), "Buy 25K");
    turn();
    advance(1000);
    EXPECT_FALSE(editor());

    openEditor();
    typeNumber("quickAmount", "40M");
    submitAnsweredAfter(3);
    turn();
    EXPECT_NE(messagesDuring(8000), "") << "refused";
    turn();
    EXPECT_EQ(amount(), "40M");
    EXPECT_TRUE(editor() && editor()->submitButton->enabled());

    turn();
    tapText("TabSummary"_text);
    turn();
    tapText("TabRates"_text);
    EXPECT_FALSE(editor()) << "the tab was left";
}

TEST_P(LeftQuickTrade, ClosesByEscape) {
    openEditor();
    tapControl("quickAmount");
    ASSERT_TRUE(sees("BtnDone"_text));
    back();
    advance(500);
    EXPECT_FALSE(sees("BtnDone"_text));
    ASSERT_TRUE(editor()) << "the first press closes only the pad";
    back();
    advance(1000);
    EXPECT_FALSE(editor());
    EXPECT_TRUE((*this)->popups().popups().empty()) << screen();
}

constexpr Family tablets[] = {{"Practice", 0, true}, {"Practice vorn", 0, true}, {"Practice vorn2", 0, true}};
INSTANTIATE_TEST_SUITE_P(Tablets, LeftQuickTrade, testing::ValuesIn(tablets));

}  // namespace
}  // namespace mobile
