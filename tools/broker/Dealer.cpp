/*
 * Decides what becomes of a market order: place checks it, gives it its ids and the current rate,
 * and fills it, holds it or refuses it. A held order lives twice under the same id, in mHeld with
 * its timer and in the book as the row that others see; if the row is gone, the order counts as
 * withdrawn. The timer leads to answerHeld, which fills, rejects or requotes, and a requote ends
 * by accept or by its own timer. All ways to a trade meet in fill.
 */
#include "broker/Dealer.h"

#include <cmath>
#include <utility>

namespace broker {

namespace {

// Rates travel for some seconds: the one that a trader saw is good as long as the market has not left it by more.
constexpr double patienceInPips = 5;

}  // namespace

base::Result<Dealer::Placed> Dealer::place(MarketOrder wanted) {
    if (auto refused = refuses(wanted)) return *refused;
    auto& order = wanted.order;
    order.id = mBook.nextId();
    // The id of the new trade is chosen in advance so that fill can look the trade up and attach
    // the stop and limit.
    if (!order.closing && !order.net) order.tradeId = mBook.nextId();
    order.kind = Order::Kind::market;
    order.state = Order::State::executing;
    order.time = mLoop.wallClock();
    order.rate = mMarket.dealingRate(order.offerId, order.buy);

    const auto rate = rateFor(wanted);
    if (!rate && wanted.nowOrNever) return base::Error{refusal::rate, "The market has left this rate."};
    // A queued answer applies even to an order whose rate is good, and each order uses up one.
    // With none queued, the order is requoted without delay at the plain market rate. A
    // now-or-never order that missed its rate has already returned and uses up no answer.
    if (!rate || !mAnswers.empty()) {
        Answer answer{Answer::Kind::requote, base::Loop::Milliseconds(0), 0};
        if (!mAnswers.empty()) {
            answer = mAnswers.front();
            mAnswers.pop_front();
        }
        hold(wanted, answer);
        return Placed{order.id, true};
    }
    mBook.putOrder(order);
    if (auto filled = fill(wanted, *rate); !filled) return filled.error();
    return Placed{order.id};
}

std::optional<base::Error> Dealer::refuses(const MarketOrder& wanted) const {
    auto& order = wanted.order;
    // Must come first: the next check dereferences the account without testing for null and relies
    // on unknown accounts being refused here.
    if (auto refused = mBook.refuses(order)) return refused;
    if (order.closing && !order.net && mBook.account(order.accountId)->firstInFirstOut)
        return base::Error{refusal::notAllowed, "On this account the oldest position closes first."};
    for (auto& [kind, closing] :
         {std::pair(Order::Kind::stop, &wanted.stop), std::pair(Order::Kind::limit, &wanted.limit)}) {
        // A stop or limit is tested as the order it would become, one that closes the trade from
        // the opposite side, against the rate at which the trade would open now.
        Order sample{{}, {}, order.accountId, order.offerId, !order.buy, order.amount, true};
        sample.kind = kind;
        sample.rate = closing->rate;
        sample.peg = closing->peg;
        if (*closing && !mWaiting.fits(sample, mMarket.dealingRate(order.offerId, order.buy)))
            return base::Error{refusal::rate,
                               "The rate of the stop or limit lies on the wrong side of the market."};
    }
    return std::nullopt;
}

// Returns the rate to fill at, or nothing if the market has left the order. A range yields the
// market rate if that lies inside. For a single rate, a better market is passed on to the trader,
// and a slightly worse one is absorbed: with a pip of 0.0001, a buy asked at 1.1000 is filled at
// 1.1000 while the market is at 1.1004, but not at 1.1006. The tiny margin keeps rounding errors
// from deciding at the limits.
std::optional<double> Dealer::rateFor(const MarketOrder& wanted) const {
    const double market = wanted.order.rate;
    constexpr double tiny = 1e-9;
    if (wanted.highest > 0)
        return market >= wanted.lowest - tiny && market <= wanted.highest + tiny ? std::optional(market)
                                                                                 : std::nullopt;
    if (!(wanted.rate > 0)) return market;
    const double worse = wanted.order.buy ? market - wanted.rate : wanted.rate - market;
    if (worse <= tiny) return market;
    const double patience = wanted.nowOrNever ? 0 : patienceInPips * findInstrument(wanted.order.offerId)->pip;
    return worse <= patience + tiny ? std::optional(wanted.rate) : std::nullopt;
}

void Dealer::hold(const MarketOrder& wanted, const Answer& answer) {
    const auto id = wanted.order.id;
    auto& held = mHeld[id];
    held.wanted = wanted;
    held.wanted.order.state = Order::State::held;
    mBook.putOrder(held.wanted.order);
    // The callback takes copies, because the order and answer belong to place and are gone when it
    // fires.
    held.timer = mLoop.after(answer.after, [this, id, answer] { answerHeld(id, answer); });
}

void Dealer::answerHeld(const std::string& orderId, const Answer& answer) {
    const auto held = mHeld.find(orderId);
    if (held == mHeld.end()) return;
    if (!mBook.order(orderId) || answer.kind == Answer::Kind::reject) {  // the trader may have taken it back
        mBook.eraseOrder(orderId);
        mHeld.erase(held);
    } else if (answer.kind == Answer::Kind::requote) {
        requote(orderId, answer.pips);
    } else {
        // Taken out of mHeld before filling, so the order cannot be answered twice. The rate is
        // that of this moment, not of the placing.
        const auto wanted = std::move(mHeld.extract(held).mapped().wanted);
        (void)fill(wanted, mMarket.dealingRate(wanted.order.offerId, wanted.order.buy));
    }
}

void Dealer::requote(const std::string& orderId, double pips) {
    auto& held = mHeld.at(orderId);
    auto& order = held.wanted.order;
    auto& instrument = *findInstrument(order.offerId);
    const double scale = std::pow(10, instrument.digits);
    // Worse means higher for a buy and lower for a sell. With five digits and a pip of 0.0001, one
    // pip turns a buy at 1.10002 into 1.10012.
    const double rate = mMarket.dealingRate(order.offerId, order.buy) + (order.buy ? pips : -pips) * instrument.pip;
    order.rate = std::round(rate * scale) / scale;
    order.state = Order::State::requoted;
    order.lifetime = requoteLifetime;
    order.time = mLoop.wallClock();
    mBook.putOrder(order);
    // Replaces the timer that led here. If it fires, the offer lapses in the book and in mHeld
    // alike.
    held.timer = mLoop.after(std::chrono::seconds(requoteLifetime), [this, orderId] {
        mBook.eraseOrder(orderId);
        mHeld.erase(orderId);
    });
}

// Only a requoted order can be accepted; one still waiting for the dealer gets the same error as
// an unknown one. It is filled at the offered rate, wherever the market is now.
base::Result<void> Dealer::accept(std::string_view orderId) {
    const auto held = mHeld.find(orderId);
    if (held == mHeld.end() || !mBook.order(orderId) || held->second.wanted.order.state != Order::State::requoted)
        return base::Error{refusal::unknown, "There is no such offer any more."};
    const auto wanted = std::move(mHeld.extract(held).mapped().wanted);
    return fill(wanted, wanted.order.rate);
}

base::Result<void> Dealer::fill(const MarketOrder& wanted, double rate) {
    auto order = wanted.order;
    if (order.state != Order::State::executing) {  // whoever waits for the dealer sees what he decided
        order.state = Order::State::executing;
        order.lifetime = 0;
        mBook.putOrder(order);
    }
    mBook.eraseOrder(order.id);
    if (auto filled = mBook.fill(order, rate); !filled) return filled;
    if (order.closing) return {};
    for (auto& [kind, closing] :
         {std::pair(Order::Kind::stop, &wanted.stop), std::pair(Order::Kind::limit, &wanted.limit)}) {
        // Looked up anew each time: if the stop was already due, the trade has been closed and the
        // limit finds none to protect.
        const auto trade = mBook.trade(order.tradeId);
        // While the dealer thought, the market may have passed it: then it's due.
        if (trade && *closing && !mWaiting.protect(order.tradeId, kind, *closing))
            (void)mBook.closeTrade(order.tradeId, trade->amount);
    }
    return {};
}

}  // namespace broker
