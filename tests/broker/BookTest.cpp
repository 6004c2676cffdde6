#include "broker/Book.h"

#include <gtest/gtest.h>

#include <cmath>
#include <numeric>

#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"

namespace {

using namespace std::chrono_literals;
using broker::Order;

struct BrokerBook : testing::Test {
    BrokerBook() {
        broker.market().setMoving(false);
        broker.market().setMiddle(1, 1.1);
    }

    static constexpr const char* account = "1000101";
    static constexpr int eurUsd = 1;
    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    broker::Book& book = broker.book();
};

TEST_F(BrokerBook, ClosesInPartsAndKeepsMoneyRight) {
    const auto id = *book.openTrade(account, eurUsd, true, 10'000);
    EXPECT_DOUBLE_EQ(book.trade(id)->open, 1.10006);
    broker.market().setMiddle(eurUsd, 1.102);
    ASSERT_TRUE(book.closeTrade(id, 4'000));  // at 1.10194: 18.8 pips of 0.4 dollars
    EXPECT_EQ(book.account(account)->balance, 50'000'00 + 752);
    EXPECT_EQ(book.equity(account), 50'000'00 + 752 + 1128);
    ASSERT_TRUE(book.closeTrade(id, 6'000));
    EXPECT_EQ(book.account(account)->balance, 50'000'00 + 1880);
    EXPECT_EQ(book.usedMargin(account), 0);
    EXPECT_EQ(book.closedTrades().size(), 2u);
}

TEST_F(BrokerBook, RefusesWhatItCannotCarry) {
    struct Case {
        const char* account;
        int offer, amount, code;
    };
    for (auto& c : {Case{"nobody", 1, 1000, broker::refusal::unknown}, Case{account, 99, 1000, broker::refusal::unknown},
                    Case{account, 1, 1500, broker::refusal::amount}, Case{account, 1, 0, broker::refusal::amount},
                    Case{account, 1, 20'000'000, broker::refusal::margin}}) {
        const auto answer = book.openTrade(c.account, c.offer, true, c.amount);
        ASSERT_FALSE(answer);
        EXPECT_EQ(answer.error().code, c.code);
    }
    EXPECT_TRUE(book.trades().empty());
}

TEST_F(BrokerBook, AnEntryOrderBecomesATradeWithItsStopAndLimit) {
    const auto order = *book.createEntry(account, eurUsd, true, 1'000, 1.09);
    const auto trade = book.order(order)->tradeId;
    EXPECT_EQ(book.order(order)->kind, Order::Kind::limit);
    EXPECT_FALSE(book.setClosingOrder(trade, Order::Kind::stop, 1.095)) << "a stop above the entry rate of a buy";
    const auto stop = *book.setClosingOrder(trade, Order::Kind::stop, 1.08);
    ASSERT_TRUE(book.setClosingOrder(trade, Order::Kind::limit, 1.12));

    broker.market().setMiddle(eurUsd, 1.0899);
    ASSERT_TRUE(book.trade(trade));
    EXPECT_EQ(book.orders().size(), 2u);
    broker.market().setMiddle(eurUsd, 1.07);
    EXPECT_FALSE(book.trade(trade));
    EXPECT_TRUE(book.orders().empty()) << "the limit goes with the trade that the stop closed";
    EXPECT_EQ(book.closedTrades().back().closeOrderId, stop);
    EXPECT_LT(book.account(account)->balance, 50'000'00);
}

TEST_F(BrokerBook, ATrailingStopFollowsAndNeverTurnsBack) {
    const auto trade = *book.openTrade(account, eurUsd, true, 1'000);
    const auto stop = *book.setClosingOrder(trade, Order::Kind::stop, 1.095, 100);  // steps of 10 pips
    for (double rate : {1.1005, 1.1035, 1.1012}) broker.market().setMiddle(eurUsd, rate);
    EXPECT_DOUBLE_EQ(book.order(stop)->rate, 1.098);
}

TEST_F(BrokerBook, BalanceIsTheDepositAndAllProfitAfterHoursOfTrading) {
    broker.market().setMoving(true);
    for (int i = 0; i < 2'000; ++i) {
        loop.advance(5s);
        const auto offer = 1 + static_cast<int>(loop.random() * 40);
        const auto unit = broker::findInstrument(offer)->unit;
        if (book.trades().size() < 12) {
            if (auto trade = book.openTrade(account, offer, loop.random() < 0.5, unit * 3)) {
                const double open = book.trade(*trade)->open;
                (void)book.setClosingOrder(*trade, Order::Kind::stop, open * (book.trade(*trade)->buy ? 0.9995 : 1.0005), i % 3 * 5);
            }
        } else {
            const auto first = book.trades().front();
            ASSERT_TRUE(book.closeTrade(first.id, first.amount));
        }
    }
    const auto profit = std::accumulate(book.closedTrades().begin(), book.closedTrades().end(), broker::Cents{0},
                                        [](auto sum, auto& trade) { return sum + trade.profit; });
    EXPECT_EQ(book.account(account)->balance, 50'000'00 + profit);
    EXPECT_GT(book.closedTrades().size(), 900u);
    for (auto& order : book.orders()) EXPECT_TRUE(book.trade(order.tradeId)) << "an order outlived its trade";
}

TEST(BrokerMarket, TwoRunsOfOneSeedAreEqualAndCrossesAgree) {
    base::SimulatedLoop first(7), second(7), other(8);
    broker::Market a(first), b(second), c(other);
    for (auto loop : {&first, &second, &other}) loop->advance(1h);
    int same = 0;
    for (auto& instrument : broker::instruments()) {
        auto& quote = a.quote(instrument.offerId);
        EXPECT_EQ(quote.bid, b.quote(instrument.offerId).bid);
        EXPECT_LT(quote.bid, quote.ask);
        EXPECT_LE(quote.low, quote.bid);
        EXPECT_GE(quote.high, quote.ask);
        same += quote.bid == c.quote(instrument.offerId).bid;
    }
    EXPECT_LT(same, 10);
    auto middle = [&](const char* symbol) {
        auto& quote = a.quote(broker::findInstrument(symbol)->offerId);
        return (quote.bid + quote.ask) / 2;
    };
    EXPECT_NEAR(middle("EUR/USD") * middle("USD/JPY"), middle("EUR/JPY"), 0.01);
    EXPECT_GT(std::abs(middle("EUR/USD") - 1.0842), 0.00005) << "an hour passed and nothing moved";
    EXPECT_NEAR(middle("EUR/USD"), 1.0842, 0.02);
}

}  // namespace
