// What the trader reads about the order for which the dealer offers another rate.
#include "mobile/trading/SecondHand.h"
#include "ui/controls/FXLabel.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace mobile {
namespace {

using Answer = broker::Dealer::Answer;

// Checks the amount, side and title under which an offered rate is shown when the order closes
// positions. Each test sends its orders from a page, lets the dealer requote them and reads
// labelOrder once the offer has had time to appear. The offers are declined, so the positions stay
// open, and the tests that work in rounds clear the book before the next one.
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
        // 7K and 3K make 10K. When 3K are closed elsewhere while the offer is open, the text must
        // follow and name the 7K that are left.
        EXPECT_EQ(offered(), "Buy, 10K, EUR/USD");
        ASSERT_TRUE(broker.book().closeTrade(trade().id, 3000).ok());
        advance(4000);
        EXPECT_EQ(offered(), "Buy, 7K, EUR/USD");
        tapText("BtnReject"_text);
        advance(3000);
        leavePages();
        clearBook();
    }
}

// Else the trader accepts the wrong one of two offers.
TEST_P(OfferedClosing, NamesTheSideOfThePositionThatItCloses) {
    begin("trader");
    const auto offersAfter = [this](std::string_view tab, std::string_view command, int count) {
        open(tab, command);
        broker.dealer().intervene({Answer::Kind::requote, std::chrono::milliseconds(1000)}, count);
        tap(control<ui::FXButton>("FXOKButton"));
        std::vector<std::string> offers;
        // count is the lambda's own copy, so the loop may use it up after the dealer has been told
        // the same number.
        while (count-- > 0) {
            advance(4500);
            offers.push_back(offered());
            tapText("BtnReject"_text);
        }
        advance(3000);
        leavePages();
        return offers;
    };
    EXPECT_THAT(offersAfter("TabRates"_text, "marketSellCmd", 1), testing::ElementsAre("Sell, 1K, EUR/USD"));
    for (const bool buy : {true, false})
        ASSERT_TRUE(broker.book().openTrade(accountId(), eurUsd, buy, buy ? 5000 : 3000).ok());
    // Closing everything sends one order for each side, and either offer may come first. The
    // amounts differ, so a text with the sides mixed up can't match.
    EXPECT_THAT(offersAfter("TabSummary"_text, "closeAllCmd", 2),
                testing::UnorderedElementsAre("Buy, 5K, EUR/USD", "Sell, 3K, EUR/USD"));
}

// There an order of the other side closes one of two positions, and is listed as one that opens. A net order closes
// the last one.
TEST_P(OfferedClosing, IsNotCalledAnOpeningWherePositionsNet) {
    begin("fifo");
    // With one position of 5K the offer names its Buy side under the title for closing. With a
    // second one of 5K the same command gives an offer to sell 5K, the side of the order itself,
    // under TitleAcceptOrder.
    for (const bool isLast : {true, false}) {
        position(5000);
        if (!isLast) position(5000);
        open("TabPositions"_text, "closeByOpenCmd");
        broker.dealer().intervene({Answer::Kind::requote, std::chrono::milliseconds(1000)});
        tap(control<ui::FXButton>("FXOKButton"));
        advance(4500);
        EXPECT_EQ(offered(), isLast ? "Buy, 5K, EUR/USD" : "Sell, 5K, EUR/USD");
        EXPECT_TRUE(sees(isLast ? "TitleClosePosition"_text : "TitleAcceptOrder"_text)) << screen();
        tapText("BtnReject"_text);
        advance(3000);
        leavePages();
        clearBook();
    }
}

INSTANTIATE_TEST_SUITE_P(Families, OfferedClosing, testing::ValuesIn(allFamilies));

}  // namespace
}  // namespace mobile
