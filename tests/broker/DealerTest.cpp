/*
 * Places market orders with a dealer on a market that stands still, so that each fill can be
 * checked as an exact rate. Tests script the dealer's next answers, place orders and advance the
 * simulated loop until those answers are due. What came of it is read from the book that belongs
 * to the same broker.
 */
#include "broker/Dealer.h"

#include <gtest/gtest.h>

#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"

namespace {

using namespace std::chrono_literals;
using broker::Dealer;
using broker::Order;

struct BrokerDealer : testing::Test {
    BrokerDealer() {
        broker.market().setMoving(false);
        broker.market().setMiddle(1, 1.1);  // 1.09994 to 1.10006
    }

    broker::MarketOrder buy(double rate = 0) const {
        broker::MarketOrder wanted{{{}, {}, "1000101", 1, true, 1'000}};
        wanted.rate = rate;
        return wanted;
    }

    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    broker::Book& book = broker.book();
    Dealer& dealer = broker.dealer();
};

TEST_F(BrokerDealer, FillsAtTheRateThatTheTraderSawOrAtABetterOne) {
    struct Case {
        double rate, lowest, highest;
        bool nowOrNever;
        double filled;  // 0 where it isn't, not at once
    };
    // The ask is 1.10006. A seen rate of 1.0999 is 0.00016 below it and still fills, but not with
    // nowOrNever; 1.0990 is 0.00106 below and is accepted without a trade. The last range ends at
    // 1.1, under the ask, so that order fails.
    for (auto& c : {Case{0, 0, 0, false, 1.10006}, Case{1.1003, 0, 0, false, 1.10006},
                    Case{1.0999, 0, 0, false, 1.0999}, Case{1.0999, 0, 0, true, 0}, Case{1.0990, 0, 0, false, 0},
                    Case{0, 1.1, 1.1002, true, 1.10006}, Case{0, 1.09, 1.1, true, 0}}) {
        auto wanted = buy(c.rate);
        wanted.lowest = c.lowest;
        wanted.highest = c.highest;
        wanted.nowOrNever = c.nowOrNever;
        const auto trades = book.trades().size();
        const auto placed = dealer.place(wanted);
        EXPECT_EQ(placed.ok(), !c.nowOrNever || c.filled > 0);
        ASSERT_EQ(book.trades().size(), trades + (c.filled > 0 ? 1 : 0)) << c.rate;
        if (c.filled > 0) EXPECT_DOUBLE_EQ(book.trades().back().open, c.filled);
    }
}

TEST_F(BrokerDealer, ARequoteCanBeAcceptedUntilItsTimeIsOver) {
    dealer.intervene({Dealer::Answer::Kind::requote, 2s, 3}, 2);
    auto wanted = buy();
    wanted.stop.rate = 1.09;
    const auto first = *dealer.place(wanted), second = *dealer.place(buy());
    EXPECT_TRUE(first.held);
    EXPECT_EQ(book.order(first.orderId)->state, Order::State::held);
    EXPECT_FALSE(dealer.accept(first.orderId)) << "there is no offer yet";
    loop.advance(2s);
    EXPECT_EQ(book.order(first.orderId)->state, Order::State::requoted);
    // The offer is the ask moved by the 3 given above: 1.10006 + 3 * 0.0001 = 1.10036.
    EXPECT_DOUBLE_EQ(book.order(first.orderId)->rate, 1.10036);
    ASSERT_TRUE(dealer.accept(first.orderId));
    ASSERT_EQ(book.trades().size(), 1u);
    EXPECT_DOUBLE_EQ(book.trades().front().open, 1.10036);
    loop.advance(std::chrono::seconds(Dealer::requoteLifetime));
    EXPECT_FALSE(dealer.accept(second.orderId));
    // Only the stop of the accepted order is left; the second order is gone with its offer.
    ASSERT_EQ(book.orders().size(), 1u);
    EXPECT_EQ(book.orders().front().kind, Order::Kind::stop);
}

TEST_F(BrokerDealer, FillsRejectsOrForgetsWhatItHolds) {
    for (auto kind : {Dealer::Answer::Kind::fill, Dealer::Answer::Kind::reject, Dealer::Answer::Kind::fill})
        dealer.intervene({kind, 1s});
    ASSERT_TRUE(dealer.place(buy()));
    ASSERT_TRUE(dealer.place(buy()));
    const auto takenBack = *dealer.place(buy());
    // The third order takes the third answer and is withdrawn before it comes; of two fills and a
    // reject one trade remains.
    ASSERT_TRUE(broker.waiting().remove(takenBack.orderId));
    EXPECT_TRUE(book.trades().empty());
    loop.advance(1s);
    EXPECT_EQ(book.trades().size(), 1u);
    EXPECT_TRUE(book.orders().empty());
}

}  // namespace
