// What the trader reads about the order for which the dealer offers another rate.
#include "mobile/trading/SecondHand.h"
#include "ui/controls/FXLabel.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace mobile {
namespace {

using Answer = broker::Dealer::Answer;

class OfferedClosing : public SecondHand {
public:
    std::string offered() {
        const auto* label = find<ui::FXLabel>("labelOrder");
        return label ? label->text() : "no offer: " + screen();
    }
    static void countAmountsIn(ui::AmountMode mode) {
        const auto& formatters = *TradingApplication::instance().viewConfig().amountViewFormatter;
        for (const auto& each : {formatters.forexFormatter(), formatters.CFDFormatter()}) each->setAmountMode(mode);
    }
};

// A net order has no amount of its own.
TEST_P(OfferedClosing, NamesTheAmountThatItCloses) {
    begin("trader");
    for (const auto mode : {ui::AmountMode::Lot, ui::AmountMode::PointTrade}) {
        SCOPED_TRACE(static_cast<int>(mode));
        countAmountsIn(mode);
        position(7000);
        position(3000);
        open("TabSummary"_text, "closeAllCmd");
        broker.dealer().intervene({Answer::Kind::requote, std::chrono::milliseconds(1000)}, 2);
        tap(control<ui::FXButton>("FXOKButton"));
        advance(4500);
        EXPECT_EQ(offered(), "Sell, 10K, EUR/USD");
        ASSERT_TRUE(broker.book().closeTrade(trade().id, 3000).ok());
        advance(4000);
        EXPECT_EQ(offered(), "Sell, 7K, EUR/USD");
        tapText("BtnReject"_text);
        advance(3000);
        leavePages();
        clearBook();
    }
}

INSTANTIATE_TEST_SUITE_P(Families, OfferedClosing, testing::ValuesIn(allFamilies));

}  // namespace
}  // namespace mobile
