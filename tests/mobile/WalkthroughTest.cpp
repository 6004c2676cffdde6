// The way of a trader through the client, from its first start through a trade to the next login. He only taps,
// drags and types on what he sees, and what he sees is compared with the broker's book.
#include <gtest/gtest.h>

#include <set>

#include "mobile/BookChecks.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/Families.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListItemRenderer.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "mobile/trading/TradingPages.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {
namespace {

constexpr const char* account = "1000101";
constexpr int euro = 1;  // the offer EUR/USD

// The fixture is itself the phone, so its steps can be written with or without `phone.`. Its
// checks hand that phone to the comparisons with the broker's book.
class Walkthrough : public testing::Test, public ClientOnPhone {
protected:
    explicit Walkthrough(int density = 320, base::LayoutKind layout = base::LayoutKind::phone)
        : ClientOnPhone(density, layout) {}

    Texts symbols() const {
        Texts names;
        for (const auto* row : rows()) names.push_back(textOf(*row, RateDetails::Symbol));
        return names;
    }

    // Holds the market until all has arrived.
    void expectTheBrokersFigures(const char* when) {
        SCOPED_TRACE(when);
        // The market stops first, then 2.5 seconds pass, so that no quote is under way when the
        // screen is compared. Afterwards it moves, even if the caller had stopped it.
        phone.broker.market().setMoving(false);
        phone.advance(2500);
        EXPECT_GE(rows().size(), 5u);
        expectRatesOfBroker(phone);
        expectTheBrokersAccount();
        phone.broker.market().setMoving(true);
    }
    void expectTheBrokersAccount() { expectAccountOfBroker(phone, account); }
    void expectTheBrokersPositions() {
        expectPositionsOfBroker(phone);
        expectTheBrokersAccount();
    }
    // The rates of the orders that close a position, in ascending order, so that a test can
    // compare them with a fixed list whatever their order in the book. For a bought position the
    // stop therefore comes before the limit, as in {1.09123, 1.12}.
    std::vector<double> closingRates() {
        std::vector<double> rates;
        for (const auto& order : phone.broker.book().orders()) {
            if (order.closing) rates.push_back(order.rate);
        }
        std::ranges::sort(rates);
        return rates;
    }

    ClientOnPhone& phone = *this;
};

class RoadOfEachFamily : public Walkthrough, public testing::WithParamInterface<Family> {};
// Each TEST_P of this class runs once for each of the three families, also the one that stands
// further down, after the tablet's walk.
INSTANTIATE_TEST_SUITE_P(, RoadOfEachFamily, testing::Values(quilFamily, vornFamily, vorn2Family));

// One phone goes through all stages, and each builds on the last: the rows remembered after
// sorting are expected again after the reconnection and after the second login.
TEST_P(RoadOfEachFamily, RunsFromTheFirstStartThroughASessionToTheNextLogin) {
    phone.start();
    EXPECT_FALSE(sees("BtnLogin"_text));
    phone.acceptAgreement();
    ASSERT_TRUE(sees("Practice"));
    // The connection has to be chosen before `logIn`, while the login form is in view.
    chooseConnection(GetParam().connection);
    phone.logIn();
    phone.advance(3000);
    expectTheBrokersFigures("after the login");

    // The market moves.
    std::set<Texts> moments;
    for (int i = 0; i < 5; ++i) {
        phone.advance(1000);
        moments.insert(everything());
    }
    EXPECT_GE(moments.size(), 4u);
    expectTheBrokersFigures("moving");
    phone.drag(*rows()[4], {0, -500});
    phone.advance(2000);
    expectTheBrokersFigures("scrolled");

    // The trader sorts the symbols.
    const auto own = symbols();
    tapText("CHdrSymbol"_text);
    EXPECT_NE(symbols(), own);
    phone.drag(*rows()[4], {0, 700});
    phone.settle();
    // These are the rows in view after the list was dragged back, further than it had been dragged
    // away (700 against 500). Later checks compare with them, so nothing in between may scroll or
    // sort.
    const auto sorted = symbols();
    EXPECT_TRUE(std::ranges::is_sorted(sorted, std::greater<>())) << testing::PrintToString(sorted);
    expectTheBrokersFigures("sorted");

    // The network goes and comes back.
    phone.http.server = [](const auto& exchange) { exchange->fail("No route"); };
    phone.sockets.server = [](const auto& line) { line->close(base::Error{0, "No route"}); };
    // The servers were replaced first, so that an attempt to reconnect after this meets a refusal.
    phone.broker.dropLines();
    phone.advance(8000);
    EXPECT_TRUE(sees("AWReconnecting"_text)) << testing::PrintToString(everything());
    phone.http.server = phone.broker.server();
    phone.sockets.server = phone.broker.sockets();
    phone.advance(8000);
    EXPECT_FALSE(sees("AWReconnecting"_text));
    EXPECT_EQ(symbols(), sorted);
    expectTheBrokersFigures("healed");

    // Another application comes to the front, first for a while.
    phone->activate(false);
    phone.advance(60'000);
    phone->activate(true);
    phone.advance(1000);
    expectTheBrokersFigures("back from the background");

    const auto sessions = phone.broker.sessions();  // the lost one among them
    logOut();
    EXPECT_EQ(phone.broker.sessions(), sessions - 1);
    phone.logIn();
    phone.advance(3000);
    EXPECT_EQ(symbols(), sorted);
    expectTheBrokersFigures("after the second login");

    // ... then for so long that the session ends.
    phone.broker.market().setMoving(false);
    phone->activate(false);
    phone.advance(400'000);
    phone->activate(true);
    phone.settle();
    // For quil the session lost with the network is still counted: with two at first, the numbers
    // go 2, 1, 2, 1. For the others it is gone by now, and as the current session has ended as
    // well, none is left.
    EXPECT_EQ(phone.broker.sessions(), GetParam().isQuil() ? sessions - 1 : 0);  // the others drop a lost session
    ASSERT_TRUE(sees("LbIdleLogoutWarning"_text));
    phone.key(stage::Key::enter);
    phone.advance(500);
    EXPECT_FALSE(sees("LbIdleLogoutWarning"_text));
    phone.broker.market().setMoving(true);
    phone.logIn();
    phone.advance(3000);
    expectTheBrokersFigures("after the third login");
}

TEST_P(RoadOfEachFamily, ContinuesThroughATrade) {
    phone.startWithSession(GetParam().connection);
    auto& market = phone.broker.market();
    const auto& book = phone.broker.book();
    market.setMoving(false);
    // A fixed middle makes the numbers below predictable: the stop of 1.09123 lies below it and
    // the limit of 1.12 above it, as a bought position needs.
    market.setMiddle(euro, 1.1);
    phone.advance(2500);

    // Takes the first row to be EUR/USD, the offer whose rate was just set.
    tapAt(*rows()[0]->getLabel(RateDetails::BuyLargeRate));
    ASSERT_TRUE(sees("BtnCreateMarketOrder"_text));
    typeNumber("amountCombo", "25K");
    // 25K is 25 times 1,000 units at 450 each, so `money` gets 11,250. One pip of 0.0001 on 25,000
    // units is worth 2.50, as the next check expects.
    EXPECT_TRUE(sees("Margin " + money(25 * 450))) << testing::PrintToString(everything());
    EXPECT_TRUE(sees("2.50 per pip"));
    check("stopCheck");
    typeNumber("stopRateEdit", "1.09123");
    check("limitCheck");
    typeNumber("limitRateEdit", "1.12");
    tapText("BtnSubmit"_text);
    phone.advance(2000);
    ASSERT_EQ(sees("TitleOrderConfirmation"_text), GetParam().isQuil());  // only its answers name the order
    ASSERT_EQ(book.trades().size(), 1u);
    const auto trade = book.trades()[0];
    EXPECT_EQ(trade.amount, 25'000);
    EXPECT_TRUE(trade.buy);
    EXPECT_EQ(closingRates(), (std::vector<double>{1.09123, 1.12}));

    // The position wins and loses under his eyes.
    tapText("TabPositions"_text);
    // Both rates stay between stop and limit, so the position lives on. Leaving the spread aside,
    // it gains 25,000 * 0.005 = 125 at the first and loses 25,000 * 0.0013 = 32.50 at the second.
    for (const double rate : {1.105, 1.0987}) {
        market.setMiddle(euro, rate);
        phone.advance(2500);
        expectTheBrokersPositions();
    }
    tapAt(*rows()[0]->getLabel(TradeDetails::Symbol));
    ASSERT_TRUE(sees("FldTicket"_text + trade.id));
    tapText("Stop 1.09123");
    typeNumber("rateEdit", "1.09511");
    tapText("BtnSubmit"_text);
    phone.advance(2500);
    // Still two rates: the new stop has replaced the old one instead of joining it, and the limit
    // is untouched.
    EXPECT_EQ(closingRates(), (std::vector<double>{1.09511, 1.12}));
    EXPECT_TRUE(sees("Stop 1.09511")) << testing::PrintToString(everything());

    tapText("BtnCloseTrade"_text);
    tapText("BtnSubmit"_text);
    phone.advance(2500);
    EXPECT_EQ(sees("TitleOrderConfirmation"_text), GetParam().isQuil());
    EXPECT_TRUE(book.trades().empty());
    // Stop and limit must go with the position they belong to.
    EXPECT_TRUE(book.orders().empty());
    ASSERT_EQ(book.closedTrades().size(), 1u);
    if (!GetParam().isQuil()) showTab("TabClosedPositions"_text);
    tapText("TabClosedPositions"_text);
    expectTheBrokersAccount();
    EXPECT_EQ(textOf(*rows()[0], TradeDetails::GrossPL), money(book.closedTrades()[0].profit));
    // The position was bought around 1.1 and closed around 1.0987, so its loss must have changed
    // the balance.
    EXPECT_NE(book.account(account)->balance, 50'000'00);
}

class WalkOnATablet : public Walkthrough, public testing::WithParamInterface<Family> {
protected:
    WalkOnATablet() : Walkthrough(160, base::LayoutKind::tablet) {}

    void submit() {
        tapText("BtnSubmit"_text);
        advance(2500);
        // Each submission has to close its own dialog; one left open would stand in the way of the
        // steps that follow.
        EXPECT_TRUE((*this)->popups().popups().empty()) << testing::PrintToString(everything());
    }
};
INSTANTIATE_TEST_SUITE_P(, WalkOnATablet, testing::Values(quilFamily, vornFamily, vorn2Family));

TEST_P(WalkOnATablet, OpensChangesAndClosesPositionsWithTurnsInBetween) {
    startWithSession(GetParam().connection);
    const auto& book = broker.book();
    turn();
    expectTheBrokersFigures("in portrait");
    // Needed again, because the check before it set the market moving.
    broker.market().setMoving(false);
    broker.market().setMiddle(euro, 1.1);
    advance(2500);

    // One position from the list, one from the pane's dialog, which is turned while it is open.
    tap(dynamic_cast<RateListItemRenderer&>(*rows()[1]).sellButton());
    advance(1000);
    typeNumber("quickAmount", "10K");
    submit();
    tapControl("marketBuyCmd");
    typeNumber("amountCombo", "25K");
    turn();
    check("stopCheck");
    typeNumber("stopRateEdit", "1.09123");
    submit();
    ASSERT_EQ(book.trades().size(), 2u);
    // Two positions but one stop: only the second order was given one, and it was typed after the
    // dialog had been turned.
    EXPECT_EQ(closingRates(), std::vector<double>{1.09123});

    tapText("TabPositions"_text);
    tapText("Stop 1.09123");
    typeNumber("rateEdit", "1.09511");
    submit();
    EXPECT_EQ(closingRates(), std::vector<double>{1.09511});
    turn();
    broker.market().setMiddle(euro, 1.105);
    advance(2500);
    expectTheBrokersPositions();

    // The pane moves on to the position that is left.
    tapControl("closeCmd");
    submit();
    ASSERT_EQ(book.trades().size(), 1u);
    // The 25K position with the stop is the one that was closed; the first order's position
    // remains.
    EXPECT_EQ(book.trades()[0].amount, 10'000);
    expectTheBrokersPositions();
    turn();
    tapText("TabSummary"_text);
    tapControl("closeAllCmd");
    submit();
    EXPECT_TRUE(book.trades().empty());
    EXPECT_TRUE(book.orders().empty());
    EXPECT_TRUE(sees("MsgTradesEmpty"_text));

    tapText("TabClosedPositions"_text);
    turn();
    EXPECT_EQ(rows().size(), 2u);
    expectTheBrokersAccount();
    logOut();
    EXPECT_TRUE(sees("BtnLogin"_text));
}

// Of the three families only quil is expected to offer a date. For the others the entry must be
// absent from the list.
TEST_P(RoadOfEachFamily, OffersAnExpiryDateOnlyWhereItCanBeSent) {
    phone.startWithSession(GetParam().connection);
    TradingPages::openEntryOrder("EUR/USD", model::MarketSide::BUY);
    phone.advance(1000);
    tapControl("timeInForceCombo");
    EXPECT_EQ(sees("CBGoodTillDate"_text), GetParam().isQuil());
}

TEST_F(Walkthrough, WaitsForTheDealerAndTakesOrRefusesHisRate) {
    using Answer = broker::Dealer::Answer;
    phone.startWithSession();
    phone.broker.market().setMoving(false);
    phone.advance(2500);
    const struct {
        Answer::Kind kind;
        std::string button;  // on what the dealer offers
        std::size_t trades;  // in the book afterwards
    } cases[] = {{Answer::Kind::fill, "", 1},
                 {Answer::Kind::requote, "BtnAccept"_text, 2},
                 {Answer::Kind::requote, "BtnReject"_text, 2},
                 {Answer::Kind::reject, "BtnOk"_text, 2}};
    // The cases share one phone and one book, so `trades` is a running total: the fill makes one,
    // the accepted requote two, and the refused rate and the rejection add none. Reordering the
    // cases would need new numbers.
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << static_cast<int>(each.kind) << " " << each.button);
        phone.broker.dealer().intervene({each.kind, std::chrono::seconds(3)});
        tapText("TabRates"_text);
        tapAt(*rows()[1]->getLabel(RateDetails::SellLargeRate));
        tapText("BtnSubmit"_text);
        // The dealer takes three seconds. After 1.5 the notice must be in view, and after 4.5 his
        // answer has come.
        phone.advance(1500);
        EXPECT_TRUE(sees("LbWaitingDealer"_text));
        phone.advance(3000);
        if (!each.button.empty()) tapText(each.button);
        phone.advance(2500);
        EXPECT_EQ(phone.broker.book().trades().size(), each.trades);
        // The page on which the case ended is left here, so that the checks below and the next
        // case find the tabs.
        if (sees("TitleOrderConfirmation"_text))
            tapText("TabPositions"_text);
        else if (sees("BtnCancel"_text))
            tapText("BtnCancel"_text);
        tapText("TabPositions"_text);
        expectTheBrokersPositions();
    }
}

}  // namespace
}  // namespace mobile
