#include <string>

#include "mobile/trading/close/WholePositions.h"

namespace mobile {
namespace {

using testing::HasSubstr, testing::Not;

class CloseAll : public WholePositions {
protected:
    CloseAll() : firstBuy(hold(true, 3000)), secondBuy(hold(true, 2000)), sell(hold(false, 1000)) {
        openRow("TabSummary"_text);
    }
    const std::string firstBuy, secondBuy, sell;
};

TEST_F(CloseAll, ClosesBothSidesOfThisAccountAndNothingElse) {
    const auto other = broker.book().openTrade("1000102", eurUsd, true, 1000).value();
    tapControl("closeAllCmd");
    submit();
    ASSERT_EQ(broker.book().trades().size(), 1u);
    EXPECT_EQ(broker.book().trades()[0].id, other);
    EXPECT_EQ(broker.book().closedTrades()[0].closeOrderId, broker.book().closedTrades()[1].closeOrderId)
        << "one net order";
    EXPECT_FALSE(sees("BtnSubmit"_text));
    expectTablesEqualTheBook();
}

TEST_F(CloseAll, OneSideIsClosedAloneAndItsButtonIsThenDisabled) {
    tapControl("closeBuyCmd");
    EXPECT_TRUE(sees("LbCloseAllBuyForSymbol"_text));
    submit();
    ASSERT_EQ(broker.book().trades().size(), 1u);
    EXPECT_EQ(broker.book().trades()[0].id, sell);
    EXPECT_FALSE(control("closeBuyCmd").enabled());
    EXPECT_TRUE(control("closeSellCmd").enabled());
    expectTablesEqualTheBook();
}

TEST_F(CloseAll, NamesThePositionsWhoseClosingFailed) {
    tapControl("closeBuyCmd");
    ASSERT_TRUE(broker.book().closeTrade(secondBuy, 1000));  // the client still asks for 2000
    submit();
    EXPECT_FALSE(broker.book().trade(firstBuy));
    EXPECT_THAT(screen(), HasSubstr("these positions are closed: " + secondBuy + "."));
}

TEST_F(CloseAll, NamesThemAlsoAfterThePageWasLeft) {
    tapControl("closeBuyCmd");
    ASSERT_TRUE(broker.book().closeTrade(secondBuy, 1000));
    broker.faults().next(broker::Faults::Kind::late, 2);
    tap(visibleText("BtnSubmit"_text));
    advance(100);  // it leaves
    tap(visibleText("BtnCancel"_text));
    advance(1000);
    tapText("BtnOk"_text);
    advance(15'000);
    EXPECT_THAT(screen(), HasSubstr("from an earlier page"));
    EXPECT_THAT(screen(), HasSubstr("these positions are closed: " + secondBuy + "."));
}

TEST_F(CloseAll, ThePageClosesWhenItsSideWasClosedElsewhere) {
    tapControl("closeSellCmd");
    ASSERT_TRUE(broker.book().closeTrade(sell, 1000));
    advance(5000);  // the next poll, and the page sliding away
    EXPECT_FALSE(sees("BtnSubmit"_text));
    EXPECT_EQ(broker.book().trades().size(), 2u);
}

TEST_F(CloseAll, ThePageClosesWhenAnotherAccountIsSelected) {
    tapControl("closeAllCmd");
    TradingApplication::instance().viewConfig().setSelectedAccountId("1000102");
    advance(3000);
    EXPECT_FALSE(sees("BtnSubmit"_text));
}

TEST_F(WholePositions, MarkupsGiveTheTraderTheRatesAtWhichTheBrokerDeals) {
    for (const int offerId : {12, 17}) {
        const auto offer = session().dataModel().offers()->findRow("offerId", offerId);
        const auto ticket = broker.book().openTrade(accountId(), offerId, true, 10'000).value();
        advance(5000);
        const auto& trade = *broker.book().trade(ticket);
        EXPECT_NE(trade.open, broker.market().quote(offerId).ask);
        EXPECT_DOUBLE_EQ(offer->getNumber("buy"), trade.open);
        const auto position = session().dataModel().openPositions()->findRow("tradeId", ticket);
        EXPECT_DOUBLE_EQ(position->getNumber("close"), broker.book().closeRate(trade));
        EXPECT_NEAR(position->getNumber("grossPL") * 100, static_cast<double>(broker.book().profit(trade)), 1);
    }
}

}  // namespace
}  // namespace mobile
