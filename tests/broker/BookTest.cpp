/*
 * Drives the broker's book and its waiting orders without any client. The tests set the middle
 * rate by hand, let simulated time pass where the broker needs it, and then read trades, orders
 * and balances from the book. Trades are opened directly or by entry orders that a rate reaches,
 * and stops, limits and groups must disappear together with what they belong to. The last test
 * mixes random actions under a moving market and checks after each round that the book is still
 * consistent. Money is counted in whole cents.
 */
#include "broker/Book.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"

namespace {

using namespace std::chrono_literals;
using broker::Order;

constexpr const char* account = "1000101";
constexpr int eurUsd = 1, usdJpy = 2;

// The market stands still unless a test moves it, so rates can be calculated exactly. The members
// are built in the order declared: the broker needs the loop, and both references need the broker.
struct BrokerBook : testing::Test {
    BrokerBook() {
        broker.market().setMoving(false);
        move(1.1);
    }

    void move(double rate) { broker.market().setMiddle(eurUsd, rate); }
    Order entry(bool buy, int amount, double rate) const {
        Order order{{}, {}, account, eurUsd, buy, amount};
        order.rate = rate;
        return order;
    }

    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    broker::Book& book = broker.book();
    broker::WaitingOrders& waiting = broker.waiting();
};

TEST_F(BrokerBook, ClosesInPartsAndKeepsMoneyRight) {
    // A buy opens 0.6 pips above the middle and closes 0.6 pips below it, hence 1.10006 here and
    // 1.10194 after the move.
    const auto id = *book.openTrade(account, eurUsd, true, 10'000);
    EXPECT_DOUBLE_EQ(book.trade(id)->open, 1.10006);
    move(1.102);
    ASSERT_TRUE(book.closeTrade(id, 4'000));  // at 1.10194: 18.8 pips of 0.4 dollars
    EXPECT_EQ(book.account(account)->balance, 50'000'00 + 752);
    // Equity adds the profit of what is still open: 6,000 at 18.8 pips of 0.6 dollars is 11.28
    // dollars, or 1128 cents.
    EXPECT_EQ(book.equity(account), 50'000'00 + 752 + 1128);
    ASSERT_TRUE(book.closeTrade(id, 6'000));
    EXPECT_EQ(book.account(account)->balance, 50'000'00 + 1880);
    EXPECT_EQ(book.usedMargin(account), 0);
    // Each partial close leaves its own entry among the closed trades.
    EXPECT_EQ(book.closedTrades().size(), 2u);
}

TEST_F(BrokerBook, PaysInterestForTheNight) {
    const auto id = *book.openTrade(account, usdJpy, true, 10'000);
    loop.setWallClock(loop.wallClock() + 24h);
    move(1.1001);
    EXPECT_EQ(book.trade(id)->roll, 130);
    ASSERT_TRUE(book.closeTrade(id, 10'000));
    // The interest is kept apart from the trade's profit, so both have to be added to the deposit.
    EXPECT_EQ(book.account(account)->balance, 50'000'00 + book.closedTrades().back().profit + 130);
}

TEST_F(BrokerBook, RefusesWhatItCannotCarry) {
    struct Case {
        const char* account;
        int offer, amount, code;
    };
    // The rows are an unknown account, an unknown offer, an amount that is not in whole thousands,
    // an empty amount, and one far too large for a deposit of 50,000 dollars.
    for (auto& c :
         {Case{"nobody", 1, 1000, broker::refusal::unknown}, Case{account, 99, 1000, broker::refusal::unknown},
          Case{account, 1, 1500, broker::refusal::amount}, Case{account, 1, 0, broker::refusal::amount},
          Case{account, 1, 20'000'000, broker::refusal::margin}}) {
        const auto answer = book.openTrade(c.account, c.offer, true, c.amount);
        ASSERT_FALSE(answer);
        EXPECT_EQ(answer.error().code, c.code);
    }
    EXPECT_TRUE(book.trades().empty());
}

TEST_F(BrokerBook, ClosesWhatAnAccountCannotCarryAnyMore) {
    // The account holds 5,000 dollars, and a pip on 500,000 is worth 50. At 1.095 the big trade
    // has lost 51.2 pips, or 2,560 dollars, and is still carried; at 1.0945 it is 56.2 pips, or
    // 2,810, and that is too much.
    const auto first = *book.openTrade("1000102", eurUsd, true, 500'000),
               second = *book.openTrade("1000102", usdJpy, true, 1'000);
    // This trade belongs to another account and has to survive the margin call.
    ASSERT_TRUE(book.openTrade(account, eurUsd, true, 1'000));
    move(1.095);
    loop.advance(2s);
    EXPECT_TRUE(book.trade(first) && book.trade(second));
    move(1.0945);
    loop.advance(2s);
    EXPECT_EQ(book.trades().size(), 1u);
    EXPECT_TRUE(book.account("1000102")->marginCall);
    EXPECT_GT(book.account("1000102")->balance, 0);
    // A new trade that the remaining balance can carry clears the mark again.
    ASSERT_TRUE(book.openTrade("1000102", eurUsd, true, 1'000));
    EXPECT_FALSE(book.account("1000102")->marginCall);
}

TEST_F(BrokerBook, WhereTradesNetTheOldestIsClosedFirst) {
    const char* netting = "1000302";
    const auto first = *book.openTrade(netting, eurUsd, true, 3'000);
    const auto second = *book.openTrade(netting, eurUsd, true, 3'000);
    // Selling 4,000 uses up the first 3,000 and takes 1,000 from the second trade, which keeps
    // 2,000.
    ASSERT_TRUE(book.openTrade(netting, eurUsd, false, 4'000));
    EXPECT_FALSE(book.trade(first));
    EXPECT_EQ(book.trade(second)->amount, 2'000);
    // Selling 5,000 closes the remaining 2,000, and the other 3,000 open a trade in the opposite
    // direction.
    ASSERT_TRUE(book.openTrade(netting, eurUsd, false, 5'000));
    ASSERT_EQ(book.trades().size(), 1u);
    EXPECT_FALSE(book.trades().front().buy);
    EXPECT_EQ(book.trades().front().amount, 3'000);
}

TEST_F(BrokerBook, AnEntryOrderBecomesATradeWithItsStopAndLimit) {
    const auto order = *waiting.enter(entry(true, 1'000, 1.09));
    // The order already carries the id of its future trade, so stop and limit can be attached
    // before that trade exists.
    const auto trade = book.order(order)->tradeId;
    EXPECT_EQ(book.order(order)->kind, Order::Kind::limit);
    EXPECT_FALSE(waiting.protect(trade, Order::Kind::stop, {1.095})) << "a stop above the entry rate of a buy";
    // A peg is a distance in pips: 100 below the entry rate of 1.09 is 1.08.
    const auto stop = *waiting.protect(trade, Order::Kind::stop, {0, broker::Peg{-100}});
    EXPECT_DOUBLE_EQ(book.order(stop)->rate, 1.08);
    ASSERT_TRUE(waiting.protect(trade, Order::Kind::limit, {1.12}));

    // The buy rate is now 1.08996, just under the order's 1.09. The trade opens there, and the
    // pegged stop shifts with it to 1.07996.
    move(1.0899);
    ASSERT_TRUE(book.trade(trade));
    EXPECT_EQ(book.orders().size(), 2u);
    EXPECT_DOUBLE_EQ(book.order(stop)->rate, 1.07996) << "its distance counts from where the trade opened";
    move(1.07);
    EXPECT_FALSE(book.trade(trade));
    EXPECT_TRUE(book.orders().empty()) << "the limit goes with the trade that the stop closed";
    EXPECT_EQ(book.closedTrades().back().closeOrderId, stop);
    EXPECT_LT(book.account(account)->balance, 50'000'00);
}

TEST_F(BrokerBook, TrailingOrdersFollowAndNeverTurnBack) {
    struct Case {
        bool buy;  // the trade
        int step;
        double from, stop, expected;
        std::vector<double> rates;
    };
    // A stop follows in whole steps from where the market stood. With a step of 10, a rise of 35
    // pips moves it by 30, from 1.095 to 1.098, and a fall of 22 pips moves that of a sell by 20.
    // With a step of 1 it follows fractions too: 12.3 pips give 1.09623. The last rate in each row
    // turns back and must change nothing.
    for (auto& c : {Case{true, 10, 1.1, 1.095, 1.098, {1.1005, 1.1035, 1.1012}},
                    Case{false, 10, 1.1, 1.105, 1.103, {1.0978, 1.0995}},
                    Case{true, 1, 1.1, 1.095, 1.09623, {1.10123, 1.1003}}}) {
        // Every row starts again from 1.1, because the steps are counted from the rate at which
        // the stop was placed.
        move(c.from);
        const auto trade = *book.openTrade(account, eurUsd, c.buy, 1'000);
        const auto stop = *waiting.protect(trade, Order::Kind::stop, {c.stop, {}, c.step});
        for (double rate : c.rates) move(rate);
        EXPECT_DOUBLE_EQ(book.order(stop)->rate, c.expected);
    }
}

TEST_F(BrokerBook, OneOrderCancelsTheOther) {
    const auto low = *waiting.enter(entry(true, 1'000, 1.09)), high = *waiting.enter(entry(true, 1'000, 1.11));
    const auto third = *waiting.enter(entry(true, 1'000, 1.12));
    ASSERT_TRUE(waiting.link({low, high, third}));
    // Two orders remain, so the group has to live on; with one left there would be nothing to
    // cancel.
    ASSERT_TRUE(waiting.remove(third));
    EXPECT_NE(book.order(low)->group, 0);
    move(1.1101);
    EXPECT_EQ(book.trades().size(), 1u);
    EXPECT_TRUE(book.orders().empty());
}

TEST_F(BrokerBook, AStopForThePositionClosesAllOfIt) {
    for (int i = 0; i < 3; ++i) ASSERT_TRUE(book.openTrade(account, eurUsd, true, 1'000));
    // The amount is 0 because a net order takes in the whole position, however many trades it
    // consists of.
    Order stop = entry(false, 0, 1.09);
    stop.closing = stop.net = true;
    ASSERT_TRUE(waiting.enter(stop));
    stop.rate = 1.15;
    ASSERT_TRUE(waiting.enter(stop));
    move(1.0899);
    EXPECT_TRUE(book.trades().empty());
    EXPECT_TRUE(book.orders().empty()) << "there is no position left for the limit";
}

TEST_F(BrokerBook, ADayOrderExpiresAtTheEndOfTheDay) {
    Order order = entry(true, 1'000, 1.09);
    order.expires = loop.wallClock() + 1h;
    ASSERT_TRUE(waiting.enter(order));
    loop.setWallClock(loop.wallClock() + 2h);
    // At 1.05 the buy at 1.09 would be filled, so this fails if expiry is not looked at before the
    // rate.
    move(1.05);
    EXPECT_TRUE(book.orders().empty());
    EXPECT_TRUE(book.trades().empty());
}

TEST_F(BrokerBook, RefusesAnExpiryDateThatHasPassed) {
    Order order = entry(true, 1'000, 1.09);
    order.timeInForce = "GTD";
    order.expires = loop.wallClock() - 1h;
    EXPECT_FALSE(waiting.enter(order));
    EXPECT_TRUE(book.orders().empty());
}

// Everything that there is, by chance.
struct BrokerBookByChance : BrokerBook {
    // Gives an index from 0 to count - 1, provided that random() stays below 1. A count of 0 gives
    // no valid index, so callers check for empty lists first.
    std::size_t chance(std::size_t count) {
        return static_cast<std::size_t>(loop.random() * static_cast<double>(count));
    }
    // Stays within 0.05 percent of the closing rate, about 5.5 pips at 1.1, so that the moving
    // market reaches many of these orders soon.
    double rateNear(int offer) { return book.closeRate({{}, {}, offer}) * (1 + (loop.random() - 0.5) * 0.001); }

    // Draws all ingredients first and then carries out one of nine actions. Results are ignored
    // because many attempts are rightly refused, for example those with an empty id; what counts
    // is that the book stays consistent. A new action needs a larger count in the draw of "what".
    void act() {
        const int offer = 1 + static_cast<int>(chance(6));
        Order order{
            {}, {}, deposits[chance(3)].first, offer, chance(2) == 0, 1'000 * (1 + static_cast<int>(chance(4)))};
        order.rate = rateNear(offer);
        const auto trade = book.trades().empty() ? std::string() : book.trades()[chance(book.trades().size())].id;
        // This is a copy, so it stays valid when the action below changes the list of orders.
        const auto any = book.orders().empty() ? Order() : book.orders()[chance(book.orders().size())];
        const broker::Closing closing{rateNear(any.offerId ? any.offerId : 1), {}, static_cast<int>(chance(3)) * 5};
        const auto kind = chance(2) ? Order::Kind::stop : Order::Kind::limit;
        const broker::Dealer::Answer answer{static_cast<broker::Dealer::Answer::Kind>(chance(3)), 4s};
        const auto what = chance(9);
        if (what == 0) (void)waiting.enter(order, {0, broker::Peg{-20}}, {0, broker::Peg{20}});
        if (what == 1) (void)waiting.protect(trade, kind, closing);
        if (what == 2) (void)waiting.change(any.id, {closing.rate, {}, order.amount, closing.trailingStep});
        if (what == 3) (void)waiting.remove(any.id);
        if (what == 4) (void)waiting.link({any.id, any.id.empty() ? "" : book.orders().front().id});
        if (what == 5) (void)book.closeTrade(trade, 1'000);
        if (what == 6) broker.dealer().intervene(answer);
        if (what == 7) (void)broker.dealer().place({order, 0, 0, 0, false, {0, broker::Peg{-30}}});
        // Only the last action wants a net order; the actions above that use this order must see
        // it unchanged.
        order.closing = order.net = true;
        if (what == 8) (void)waiting.enter(order);
    }

    // Tells whether an entry order still waits that would open the trade with this id.
    bool isEntered(const std::string& tradeId) const {
        return std::ranges::any_of(book.orders(),
                                   [&](auto& each) { return !each.closing && each.tradeId == tradeId; });
    }
    // States what must hold for a waiting order. A net order needs trades to close, and an entry
    // order must not have its trade yet. A closing order matches its trade's amount, or belongs to
    // an entry that still waits. Market orders are skipped.
    void check(const Order& order) {
        if (order.kind == Order::Kind::market) return;
        const auto trade = book.trade(order.tradeId);
        if (order.net)
            EXPECT_FALSE(book.tradesAgainst(order.accountId, order.offerId, order.buy).empty());
        else if (!order.closing)
            EXPECT_FALSE(trade) << "it was filled";
        else if (trade)
            EXPECT_EQ(order.amount, trade->amount);
        else
            EXPECT_TRUE(isEntered(order.tradeId)) << "it outlived its trade";
        // The count includes the order itself, so a group needs at least two.
        const auto others = std::ranges::count(book.orders(), order.group, &Order::group);
        EXPECT_TRUE(order.group == 0 || others > 1) << "nobody is left to cancel";
    }

    // Opening balances in cents; act() also picks its accounts from here.
    const std::vector<std::pair<std::string, broker::Cents>> deposits{
        {"1000101", 50'000'00}, {"1000102", 5'000'00}, {"1000302", 20'000'00}};
};

TEST_F(BrokerBookByChance, StaysInOrderAndRightToTheCent) {
    broker.market().setMoving(true);
    // Stops at the first failure, since later rounds would only repeat the broken state.
    for (int round = 0; round < 700 && !HasFailure(); ++round) {
        if (round % 3 == 0) loop.advance(3s);
        act();
        for (auto& order : book.orders()) check(order);
    }
    // Each pair is copied, so sum can grow from the deposit by the profit and interest of every
    // closed trade. Open trades do not touch the balance.
    for (auto [account, sum] : deposits) {
        for (auto& trade : book.closedTrades())
            if (trade.accountId == account) sum += trade.profit + trade.roll;
        EXPECT_EQ(book.account(account)->balance, sum);
    }
    // Guards against a run in which nearly everything was refused and the checks above proved
    // little.
    EXPECT_GT(book.closedTrades().size(), 50u);
}

}  // namespace
