#include <gtest/gtest.h>

#include "base/Convertor.h"
#include "config/options/Options.h"
#include "mobile/tables/ListOnPhone.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {
namespace {

constexpr int eurUsd = 1, usdJpy = 2;  // offers

class TradesListTest : public ListOnPhone {
protected:
    TradesListTest() { phone.broker.market().setMoving(false); }

    std::string open(int offerId, bool buy, int amount) {
        const auto trade = phone.broker.book().openTrade("1000101", offerId, buy, amount);
        phone.advance(2500);
        return *trade;
    }
    void move(int offerId, double way) {
        auto& market = phone.broker.market();
        market.setMiddle(offerId, market.quote(offerId).bid * way);
        phone.advance(2500);
    }
    std::vector<std::string> column(int fieldId) const {
        std::vector<std::string> texts;
        for (std::size_t i = 0; rowAt(i); ++i) texts.push_back(textOf(*rowAt(i), fieldId));
        return texts;
    }
    using Texts = std::vector<std::string>;
};

TEST_F(TradesListTest, ShowsWhatEachPositionBrings) {
    openTab("TabPositions"_text);
    const auto bought = open(eurUsd, true, 150'000), sold = open(usdJpy, false, 100'000);
    move(eurUsd, 1.002);
    move(usdJpy, 1.001);
    const auto& book = phone.broker.book();
    const auto won = book.profit(*book.trade(bought)), lost = book.profit(*book.trade(sold));
    EXPECT_GT(won, 0);
    EXPECT_LT(lost, 0);
    EXPECT_EQ(column(TradeDetails::Symbol), (Texts{"USD/JPY", "EUR/USD"}));  // the latest first
    EXPECT_EQ(column(TradeDetails::Side), (Texts{"LbListSell"_text, "LbListBuy"_text}));
    EXPECT_EQ(column(TradeDetails::Amount), (Texts{"100K", "150K"}));
    EXPECT_EQ(column(TradeDetails::GrossPL), (Texts{money(lost), money(won)}));
    EXPECT_EQ(column(TradeDetails::Close)[1],
              base::Convertor::toPriceString(book.closeRate(*book.trade(bought)), 5));
    EXPECT_EQ(rowAt(0)->getLabel(TradeDetails::GrossPL)->styleName(), "labelTradeGrossPLNeg");
    EXPECT_EQ(rowAt(1)->getLabel(TradeDetails::GrossPL)->styleName(), "labelTradeGrossPLPos");
    EXPECT_EQ(rowAt(1)->getLabel(TradeDetails::Close)->styleName(), "detailsListValuePos");
    EXPECT_EQ(list().footerLabels(), (Texts{"VLbTotal"_text, "250K", money(won + lost)}));
    EXPECT_EQ(list().getFooterLabelStyle(2), won + lost >= 0 ? "listFooterValuePos" : "listFooterValueNeg");
}

TEST_F(TradesListTest, ShowsPipsWhereTheTraderWantsThem) {
    openTab("TabPositions"_text);
    open(eurUsd, true, 100'000);
    move(eurUsd, 1.01);
    const auto inMoney = column(TradeDetails::GrossPL);
    holdHead("CHdrGrossPL"_text);
    phone.tap(phone.visibleText("LbPL"_text));
    phone.advance(1000);
    EXPECT_EQ(config::Options::getString("grossPLMode"), "plModePips");
    const auto inPips = Texts{itemAt(0)->get("visiblePL").toNumber() > 100
                                  ? base::Convertor::toPriceString(itemAt(0)->get("visiblePL").toNumber(), 1)
                                  : "not moved"};
    EXPECT_NE(inPips, inMoney);
    EXPECT_EQ(column(TradeDetails::GrossPL), inPips);
    EXPECT_EQ(list().footerLabels()[2], inPips[0]);
    EXPECT_EQ(list().header()->labels()[2], "LbPL"_text);
    phone.showTab("TabClosedPositions"_text);
    openTab("TabClosedPositions"_text);
    EXPECT_EQ(list().header()->labels()[2], "LbPL"_text);
}

TEST_F(TradesListTest, ShowsAmountsAsMoneyPerPipWhereTheTraderWantsThem) {
    openTab("TabPositions"_text);
    open(eurUsd, true, 100'000);
    config::Options::setValue("amountMode", 1);
    cover(0);
    const auto perPip = list().header()->labels()[1];
    EXPECT_NE(perPip, "CHdrAmt"_text);
    EXPECT_EQ(column(TradeDetails::Amount), Texts{"10.00"});
    EXPECT_EQ(list().footerLabels()[1], "");  // pips of several instruments have no sum

    phone.advance(500);  // what no tap has uncovered takes none before
    holdHead(perPip);
    phone.tap(phone.visibleText("CHdrAmt"_text));
    phone.advance(1000);
    EXPECT_EQ(config::Options::getInt("amountViewMode"), 0);
    EXPECT_EQ(column(TradeDetails::Amount), Texts{"100K"});
    EXPECT_EQ(list().footerLabels()[1], "100K");
    EXPECT_EQ(list().header()->labels()[1], "CHdrAmt"_text);
}

TEST_F(TradesListTest, KeepsTheClosedOnesWithWhatTheyBrought) {
    const auto first = open(eurUsd, true, 50'000), second = open(eurUsd, false, 20'000);
    phone.showTab("TabClosedPositions"_text);
    openTab("TabClosedPositions"_text);
    move(eurUsd, 1.003);
    ASSERT_TRUE(phone.broker.book().closeTrade(second, 20'000));
    phone.advance(2500);
    ASSERT_TRUE(phone.broker.book().closeTrade(first, 50'000));
    phone.advance(2500);
    const auto& closed = phone.broker.book().closedTrades();
    ASSERT_EQ(closed.size(), 2);
    EXPECT_EQ(column(TradeDetails::Side),
              (Texts{"LbListBuy"_text, "LbListSell"_text}));  // the last one closed comes first
    EXPECT_EQ(column(TradeDetails::GrossPL), (Texts{money(closed[1].profit), money(closed[0].profit)}));
    EXPECT_NE(textOf(*rowAt(0), TradeDetails::OpenInfoShort).find(" @1."), std::string::npos);

    tapHead("CHdrAmt"_text);
    tapHead("CHdrAmt"_text);
    EXPECT_EQ(column(TradeDetails::Amount), (Texts{"20K", "50K"}));
    EXPECT_EQ(config::Options::getString("closedSorting"), "amountK;1");
    EXPECT_EQ(config::Options::getString("tradesSorting"), "");
}

TEST_F(TradesListTest, SortsPartsOfOnePositionByTheirOwnAmounts) {
    const auto whole = open(eurUsd, true, 100'000), other = open(eurUsd, true, 40'000);
    phone.showTab("TabClosedPositions"_text);
    openTab("TabClosedPositions"_text);
    for (const int part : {50'000, 20'000, 30'000}) {
        ASSERT_TRUE(phone.broker.book().closeTrade(whole, part));
        phone.advance(2500);
    }
    ASSERT_TRUE(phone.broker.book().closeTrade(other, 40'000));
    phone.advance(5000);
    tapHead("CHdrAmt"_text);
    EXPECT_EQ(column(TradeDetails::Amount), (Texts{"50K", "40K", "30K", "20K"}));
}

}  // namespace
}  // namespace mobile
