#include "broker/Book.h"

#include <gtest/gtest.h>

#include <numeric>

#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"

namespace {

using namespace std::chrono_literals;
using broker::Order;

constexpr const char* account = "1000101";
constexpr int eurUsd = 1, usdJpy = 2;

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
    const auto id = *book.openTrade(account, eurUsd, true, 10'000);
    EXPECT_DOUBLE_EQ(book.trade(id)->open, 1.10006);
    move(1.102);
    ASSERT_TRUE(book.closeTrade(id, 4'000));  // at 1.10194: 18.8 pips of 0.4 dollars
    EXPECT_EQ(book.account(account)->balance, 50'000'00 + 752);
    EXPECT_EQ(book.equity(account), 50'000'00 + 752 + 1128);
    ASSERT_TRUE(book.closeTrade(id, 6'000));
    EXPECT_EQ(book.account(account)->balance, 50'000'00 + 1880);
    EXPECT_EQ(book.usedMargin(account), 0);
    EXPECT_EQ(book.closedTrades().size(), 2u);
}

TEST_F(BrokerBook, PaysInterestForTheNight) {
    const auto id = *book.openTrade(account, usdJpy, true, 10'000);
    loop.setWallClock(loop.wallClock() + 24h);
    move(1.1001);
    EXPECT_EQ(book.trade(id)->roll, 130);
    ASSERT_TRUE(book.closeTrade(id, 10'000));
    EXPECT_EQ(book.account(account)->balance, 50'000'00 + book.closedTrades().back().profit + 130);
}

TEST_F(BrokerBook, RefusesWhatItCannotCarry) {
    struct Case {
        const char* account;
        int offer, amount, code;
    };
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
    const auto first = *book.openTrade("1000102", eurUsd, true, 500'000),
               second = *book.openTrade("1000102", usdJpy, true, 1'000);
    ASSERT_TRUE(book.openTrade(account, eurUsd, true, 1'000));
    move(1.095);
    loop.advance(2s);
    EXPECT_TRUE(book.trade(first) && book.trade(second));
    move(1.0945);
    loop.advance(2s);
    EXPECT_EQ(book.trades().size(), 1u);
    EXPECT_TRUE(book.account("1000102")->marginCall);
    EXPECT_GT(book.account("1000102")->balance, 0);
    ASSERT_TRUE(book.openTrade("1000102", eurUsd, true, 1'000));
    EXPECT_FALSE(book.account("1000102")->marginCall);
}

TEST_F(BrokerBook, WhereTradesNetTheOldestIsClosedFirst) {
    const char* netting = "1000302";
    const auto first = *book.openTrade(netting, eurUsd, true, 3'000);
    const auto second = *book.openTrade(netting, eurUsd, true, 3'000);
    ASSERT_TRUE(book.openTrade(netting, eurUsd, false, 4'000));
    EXPECT_FALSE(book.trade(first));
    EXPECT_EQ(book.trade(second)->amount, 2'000);
    ASSERT_TRUE(book.openTrade(netting, eurUsd, false, 5'000));
    ASSERT_EQ(book.trades().size(), 1u);
    EXPECT_FALSE(book.trades().front().buy);
    EXPECT_EQ(book.trades().front().amount, 3'000);
}

TEST_F(BrokerBook, AnEntryOrderBecomesATradeWithItsStopAndLimit) {
    const auto order = *waiting.enter(entry(true, 1'000, 1.09));
    const auto trade = book.order(order)->tradeId;
    EXPECT_EQ(book.order(order)->kind, Order::Kind::limit);
    EXPECT_FALSE(waiting.protect(trade, Order::Kind::stop, {1.095})) << "a stop above the entry rate of a buy";
    const auto stop = *waiting.protect(trade, Order::Kind::stop, {0, broker::Peg{-100}});
    EXPECT_DOUBLE_EQ(book.order(stop)->rate, 1.08);
    ASSERT_TRUE(waiting.protect(trade, Order::Kind::limit, {1.12}));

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
    for (auto& c : {Case{true, 10, 1.1, 1.095, 1.098, {1.1005, 1.1035, 1.1012}},
                    Case{false, 10, 1.1, 1.105, 1.103, {1.0978, 1.0995}},
                    Case{true, 1, 1.1, 1.095, 1.09623, {1.10123, 1.1003}}}) {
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
    ASSERT_TRUE(waiting.remove(third));
    EXPECT_NE(book.order(low)->group, 0);
    move(1.1101);
    EXPECT_EQ(book.trades().size(), 1u);
    EXPECT_TRUE(book.orders().empty());
}

TEST_F(BrokerBook, AStopForThePositionClosesAllOfIt) {
    for (int i = 0; i < 3; ++i) ASSERT_TRUE(book.openTrade(account, eurUsd, true, 1'000));
    Order stop = entry(false, 0, 1.09);
    stop.closing = stop.net = true;
    ASSERT_TRUE(waiting.enter(stop));
    stop.rate = 1.15;
    ASSERT_TRUE(waiting.enter(stop));
    move(1.0899);
    EXPECT_TRUE(book.trades().empty());
    EXPECT_TRUE(book.orders().empty()) << "there is no position left for the limit";
}

TEST_F(BrokerBook, AnOrderForADayGoesWithIt) {
    Order order = entry(true, 1'000, 1.09);
    order.expires = loop.wallClock() + 1h;
    ASSERT_TRUE(waiting.enter(order));
    loop.setWallClock(loop.wallClock() + 2h);
    move(1.05);
    EXPECT_TRUE(book.orders().empty());
    EXPECT_TRUE(book.trades().empty());
}

TEST_F(BrokerBook, BalanceIsTheDepositAndAllProfitAfterHoursOfTrading) {
    broker.market().setMoving(true);
    for (int i = 0; i < 600; ++i) {
        loop.advance(3s);
        const auto offer = 1 + static_cast<int>(loop.random() * 40);
        const auto unit = broker::findInstrument(offer)->unit;
        if (book.trades().size() < 12) {
            if (auto trade = book.openTrade(account, offer, loop.random() < 0.5, unit * 3)) {
                const double open = book.trade(*trade)->open;
                (void)waiting.protect(*trade, Order::Kind::stop,
                                      {open * (book.trade(*trade)->buy ? 0.9995 : 1.0005), {}, i % 3 * 5});
            }
        } else {
            const auto first = book.trades().front();
            ASSERT_TRUE(book.closeTrade(first.id, first.amount));
        }
    }
    const auto profit = std::accumulate(book.closedTrades().begin(), book.closedTrades().end(), broker::Cents{0},
                                        [](auto sum, auto& trade) { return sum + trade.profit + trade.roll; });
    EXPECT_EQ(book.account(account)->balance, 50'000'00 + profit);
    EXPECT_GT(book.closedTrades().size(), 250u);
    for (auto& order : book.orders()) EXPECT_TRUE(book.trade(order.tradeId)) << "an order outlived its trade";
}

}  // namespace
