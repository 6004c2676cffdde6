#include <gmock/gmock.h>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "config/options/Options.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/ListOnPhone.h"
#include "mobile/tables/summary/SummaryDetails.h"
#include "mobile/tables/summary/SummaryListLabelFormatter.h"
#include "ui/format/AmountFormatter.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace mobile {
namespace {

constexpr int summaryEuro = 1, summaryYen = 2;  // offers

class SummaryListTest : public ListOnPhone {
protected:
    SummaryListTest() {
        phone.broker.market().setMoving(false);
        openTab("TabSummary"_text);
    }

    std::string open(int offerId, bool buy, int amount) {
        const auto trade = phone.broker.book().openTrade("1000101", offerId, buy, amount);
        phone.advance(2500);
        return *trade;
    }
    void close(const std::string& id) {
        ASSERT_TRUE(phone.broker.book().closeTrade(id, phone.broker.book().trade(id)->amount));
        phone.advance(4000);
    }
    static std::string rate(double value) { return base::Convertor::toPriceString(value, 5); }
    static std::string shown(std::size_t row, int fieldId) { return textOf(*rowAt(row), fieldId); }
    static double lineOf(int fieldId) { return rowAt(0)->getLabel(fieldId)->y(); }
    // Of all positions, or those in one instrument.
    std::string profit(int offerId = 0, bool net = false) {
        const auto& book = phone.broker.book();
        broker::Cents sum = 0;
        for (const auto& trade : book.trades()) {
            if (offerId == 0 || trade.offerId == offerId) sum += book.profit(trade) + (net ? trade.roll : 0);
        }
        return money(sum);
    }
};

TEST_F(SummaryListTest, SumsUpWhatTheBrokerHas) {
    auto& market = phone.broker.market();
    EXPECT_NE(phone.findText("MsgTradesEmpty"_text), nullptr);
    market.setMiddle(summaryEuro, 1.1);
    const auto first = open(summaryEuro, true, 30'000);
    market.setMiddle(summaryEuro, 1.104);
    open(summaryEuro, true, 10'000);
    const auto sold = open(summaryEuro, false, 60'000);
    open(summaryYen, true, 10'000);
    phone.loop.setWallClock(phone.loop.wallClock() + std::chrono::hours(24));  // interest parts net from gross
    market.setMiddle(summaryEuro, 1.107);
    phone.advance(2500);

    const auto& book = phone.broker.book();
    ASSERT_EQ(list().dataProvider()->length(), 2u);
    EXPECT_EQ(shown(0, SummaryDetails::Symbol), "EUR/USD");
    EXPECT_EQ(shown(0, SummaryDetails::NetAmount), "-20K");
    EXPECT_EQ(shown(0, SummaryDetails::NetPL), profit(summaryEuro, true));
    EXPECT_EQ(shown(0, SummaryDetails::BuyAverageOpen),
              rate((3 * book.trades()[0].open + book.trades()[1].open) / 4));
    EXPECT_EQ(shown(0, SummaryDetails::SellAverageOpen), rate(book.trade(sold)->open));
    EXPECT_EQ(shown(0, SummaryDetails::BuyClose), rate(book.closeRate(*book.trade(first))));
    EXPECT_EQ(shown(0, SummaryDetails::SellClose), rate(book.closeRate(*book.trade(sold))));
    EXPECT_EQ(list().footerLabels()[2], profit(0, true));

    ASSERT_NE(profit(0, true), profit());
    holdHead("CHdrNetPL"_text);
    phone.tap(phone.visibleText("LbGrossPL"_text));
    phone.advance(1000);
    EXPECT_EQ(config::Options::getString("summaryPLMode"), "plModeGross");
    EXPECT_EQ(shown(0, SummaryDetails::NetPL), profit(summaryEuro));
    EXPECT_EQ(list().footerLabels()[2], profit());
    EXPECT_EQ(list().header()->labels()[2], "LbGrossPL"_text);
}

TEST_F(SummaryListTest, TheCaptionOfASidesAmountFollowsItsUnit) {
    open(summaryEuro, true, 10'000);
    const auto summary = rowAt(0)->data();
    SummaryListLabelFormatter formatter(true);
    formatter.cacheValues(summary);
    const auto caption = [&] {
        return formatter.formatCaption({SummaryDetails::BuyAmount, "amountKBuy", "FldAmountK"}, "10");
    };
    EXPECT_EQ(caption(), "FldAmountK"_text);
    const auto& amounts = TradingApplication::instance().viewConfig().amountViewFormatter;
    amounts->forexFormatter()->setAmountMode(ui::AmountMode::PointTrade);
    EXPECT_EQ(caption(), "USD per pip ");
}

// The lines of both sides never lie on each other, whichever comes and goes while the row is shown.
TEST_F(SummaryListTest, HasALineForEachSide) {
    const auto sold = open(summaryEuro, false, 10'000);
    const double firstLine = lineOf(SummaryDetails::SellShort);
    EXPECT_EQ(shown(0, SummaryDetails::BuyShort), "");
    const auto bought = open(summaryEuro, true, 10'000);
    EXPECT_EQ(shown(0, SummaryDetails::NetAmount), "0");
    EXPECT_EQ(lineOf(SummaryDetails::BuyShort), firstLine);
    EXPECT_GT(lineOf(SummaryDetails::SellShort), firstLine);
    close(bought);
    EXPECT_EQ(lineOf(SummaryDetails::SellShort), firstLine);
    close(sold);
    EXPECT_NE(phone.findText("MsgTradesEmpty"_text), nullptr);
}

TEST_F(SummaryListTest, ALongCaptionOfTheDetailsLeavesTheFiguresReadable) {
    base::ResourceManager::instance().setText("en_US", base::mainTextBundle, "FldGrossPL",
                                              "Profit or loss before all costs ");
    open(summaryEuro, true, 10'000);
    phone.tapText("EUR/USD");
    phone.advance(2000);
    EXPECT_THAT(phone.overlappingTexts(), testing::IsEmpty());
    EXPECT_TRUE(phone.sees(profit()));
}

}  // namespace
}  // namespace mobile
