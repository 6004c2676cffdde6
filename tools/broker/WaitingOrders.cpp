/*
 * Keeps orders in the book until quotes reach their rates, then fills them. New and changed orders
 * are checked against the market and stored; quote events then expire, trail or trigger them, and
 * book events keep stops and limits in step with the trade they close. An entry already carries
 * the id of the trade it is to open, which ties its stop and limit to it while they sleep. Orders
 * live in the book, so methods edit a copy and put it back.
 */
#include "broker/WaitingOrders.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <utility>

namespace broker {

namespace {

const base::Error unknownOrder{refusal::unknown, "There is no such order."};
const base::Error wrongSide{refusal::rate, "The rate lies on the wrong side of the market."};

bool hasReached(const Order& order, double market) {
    return order.waitsAbove() ? market >= order.rate : market <= order.rate;
}

}  // namespace

WaitingOrders::WaitingOrders(base::Loop& loop, Market& market, Book& book)
    : mLoop(loop),
      mMarket(market),
      mBook(book),
      mQuotes(market.subscribe(quotesChanged, [this](QuotesEvent& event) { onQuotes(event); })),
      mChanges(book.subscribe(bookChanged, [this](BookEvent& event) { onBook(event); })) {}

base::Result<std::string> WaitingOrders::enter(Order order, const Closing& stop, const Closing& limit) {
    order.kind = Order::Kind::market;
    if (auto refused = mBook.refuses(order)) return *refused;
    const double market = marketRate(order);
    if (!(order.rate > 0) || order.rate == market)
        return base::Error{refusal::rate, "The rate must lie away from the market."};
    // An order without a date is refused too, since an empty optional is never greater than a
    // time.
    if (order.timeInForce == "GTD" && !(order.expires > mLoop.wallClock()))
        return base::Error{refusal::expiry, "The expiry date must be in the future."};
    // With the market at 1.1000, a buy at 1.1050 is a stop and a sell at 1.1050 a limit; at 1.0950
    // it is the other way round.
    order.kind = (order.rate > market) == order.buy ? Order::Kind::stop : Order::Kind::limit;
    order.rate = rounded(order, order.rate);
    order.trailedFrom = market;
    order.time = mLoop.wallClock();
    order.id = mBook.nextId();
    // The id of the future trade is given out now, so that protect can tie a stop and a limit to
    // it before it exists.
    if (!order.net) order.tradeId = mBook.nextId();
    mBook.putOrder(order);
    for (auto& [kind, closing] : {std::pair(Order::Kind::stop, &stop), std::pair(Order::Kind::limit, &limit)}) {
        if (!*closing) continue;
        // If the limit is refused after the stop was placed, removing the entry takes that stop
        // along, so nothing half entered stays.
        if (auto added = protect(order.tradeId, kind, *closing); !added) {
            (void)remove(order.id);
            return added.error();
        }
    }
    return order.id;
}

base::Result<std::string> WaitingOrders::protect(std::string_view tradeId, Order::Kind kind, const Closing& closing,
                                                 std::string_view primaryId) {
    Order order;
    double open = 0, market = 0;
    if (auto trade = mBook.trade(tradeId)) {
        order = {{}, trade->id, trade->accountId, trade->offerId, !trade->buy, trade->amount};
        open = trade->open;
        market = mBook.closeRate(*trade);
    } else {
        const auto entry = std::ranges::find_if(
            mBook.orders(), [&](auto& each) { return !each.closing && each.tradeId == tradeId; });
        if (tradeId.empty() || entry == mBook.orders().end())
            return base::Error{refusal::unknown, "There is no such trade."};
        order = {{}, entry->tradeId, entry->accountId, entry->offerId, !entry->buy, entry->amount};
        // The entry's rate serves as both opening rate and market: for a buy entry at 1.1000, a
        // stop 20 pips of 0.0001 away rests at 1.0980, wherever the market is now.
        open = market = entry->rate;
    }
    order.closing = true;
    order.kind = kind;
    order.peg = closing.peg;
    order.rate = rounded(order, closing.peg ? peggedRate(order, open) : closing.rate);
    if (!(order.rate > 0) || hasReached(order, market)) return wrongSide;
    order.trailingStep = closing.trailingStep;
    order.trailedFrom = market;
    order.time = mLoop.wallClock();
    if (mBook.trade(tradeId))
        order.peg.reset();  // there is nothing left to wait for
    else
        order.primaryId = primaryId;
    // The old stop or limit goes only after the new one has passed its checks, so a refusal leaves
    // the old one in place.
    for (auto& id : closingOrders(order.tradeId))
        if (mBook.order(id)->kind == kind) mBook.eraseOrder(id);
    order.id = mBook.nextId();
    mBook.putOrder(order);
    return order.id;
}

base::Result<void> WaitingOrders::change(std::string_view orderId, const OrderChange& change) {
    const auto known = mBook.order(orderId);
    if (!known || known->kind == Order::Kind::market) return unknownOrder;
    // The changes are made to a copy that is put back after the last check, so a refused change
    // leaves the book as it was.
    Order order = *known;
    const auto trade = mBook.trade(order.tradeId);
    const auto entry = std::ranges::find_if(
        mBook.orders(), [&](auto& each) { return !each.closing && each.tradeId == order.tradeId; });
    const bool ofEntry = order.closing && !order.net && !trade && entry != mBook.orders().end();
    const double market = ofEntry ? entry->rate : marketRate(order);
    if (change.peg) {
        order.peg = change.peg;
        order.rate = rounded(order, peggedRate(order, trade ? trade->open : market));
        if (trade) order.peg.reset();
    } else if (change.rate > 0) {
        order.peg.reset();
        order.rate = rounded(order, change.rate);
    }
    if (change.amount > 0 && !order.closing) order.amount = change.amount;
    order.trailingStep = change.trailingStep;
    order.trailedFrom = market;
    // An entry may change sides: a stop on the other side of the market is a limit.
    if (!order.closing || order.net)
        order.kind = (order.rate > market) == order.buy ? Order::Kind::stop : Order::Kind::limit;
    if (hasReached(order, market)) return wrongSide;
    if (order.amount % findInstrument(order.offerId)->unit != 0)
        return base::Error{refusal::amount, "The amount is not valid."};
    mBook.putOrder(order);
    // Stops and limits of an entry take over its amount, and pegged ones move with its rate: if a
    // buy entry goes from 1.1000 to 1.1050, its stop 20 pips below goes from 1.0980 to 1.1030.
    if (!order.closing)
        for (auto& id : closingOrders(order.tradeId)) {
            Order closing = *mBook.order(id);
            closing.amount = order.amount;
            if (closing.peg) closing.rate = rounded(closing, peggedRate(closing, order.rate));
            mBook.putOrder(closing);
        }
    return {};
}

base::Result<void> WaitingOrders::remove(std::string_view orderId) {
    const auto found = mBook.order(orderId);
    if (!found) return unknownOrder;
    const Order order = *found;
    mBook.eraseOrder(order.id);
    if (!order.closing && !mBook.trade(order.tradeId))
        for (auto& id : closingOrders(order.tradeId)) mBook.eraseOrder(id);
    dissolve(order.group);
    return {};
}

base::Result<int> WaitingOrders::link(const std::vector<std::string>& orderIds, int group) {
    for (auto& id : orderIds)
        if (auto order = mBook.order(id); !order || order->closing || order->kind == Order::Kind::market)
            return unknownOrder;
    if (group == 0) group = ++mLastGroup;
    std::set<int> left{group};  // it may be no group at all
    for (auto& id : orderIds) {
        Order order = *mBook.order(id);
        // If A and B share a group and A is linked with C, B stays behind alone, so the old group
        // is dissolved and B is free.
        if (const int old = std::exchange(order.group, group); old != group) left.insert(old);
        mBook.putOrder(order);
    }
    for (const int old : left) dissolve(old);
    return group;
}

base::Result<void> WaitingOrders::unlink(std::string_view orderId) {
    const auto known = mBook.order(orderId);
    if (!known) return unknownOrder;
    Order order = *known;
    const int group = std::exchange(order.group, 0);
    mBook.putOrder(order);
    dissolve(group);
    return {};
}

bool WaitingOrders::fits(Order order, double open) const {
    if (order.peg) order.rate = rounded(order, peggedRate(order, open));
    return order.rate > 0 && !hasReached(order, marketRate(order));
}

// One order alone has nothing to cancel.
void WaitingOrders::dissolve(int group) {
    std::vector<std::string> left;
    for (auto& order : mBook.orders())
        if (group != 0 && order.group == group) left.push_back(order.id);
    if (left.size() != 1) return;
    Order last = *mBook.order(left.front());
    last.group = 0;
    mBook.putOrder(last);
}

void WaitingOrders::onQuotes(const QuotesEvent& event) {
    const auto now = mLoop.wallClock();
    std::vector<std::string> due, over, trailing;
    for (auto& order : mBook.orders()) {
        if (order.state != Order::State::waiting) continue;
        // Expiry is looked at before the filter by offer, so quotes of any instrument end an
        // overdue order. One whose rate is also reached is removed first and then no longer found,
        // so it is not filled.
        if (order.expires && now >= *order.expires) over.push_back(order.id);
        if (std::ranges::find(event.offerIds, order.offerId) == event.offerIds.end() || isAsleep(order)) continue;
        if (hasReached(order, marketRate(order)))
            due.push_back(order.id);
        else if (order.trailingStep > 0)
            trailing.push_back(order.id);
    }
    for (auto& id : over) (void)remove(id);
    for (auto& id : trailing) trail(*mBook.order(id));
    // One that triggers may take others with it.
    for (auto& id : due)
        if (auto order = mBook.order(id)) trigger(Order(*order));
}

// It follows the market towards itself, never away.
void WaitingOrders::trail(Order order) {
    auto& instrument = *findInstrument(order.offerId);
    // A trailing step of 1 is one unit of the last digit, other values are pips: with 5 digits and
    // a pip of 0.0001, 1 gives 0.00001 and 10 gives 0.0010.
    const double step =
        order.trailingStep == 1 ? std::pow(10, -instrument.digits) : order.trailingStep * instrument.pip;
    const double market = marketRate(order);
    const double way = order.waitsAbove() ? order.trailedFrom - market : market - order.trailedFrom;
    // Only whole steps count; the rest is kept for later, as trailedFrom moves by the same shift.
    // With a step of 0.0010 and a market risen from 1.1000 to 1.1025, an order that waits below
    // rises by 0.0020 and trailedFrom becomes 1.1020. The small addend keeps floating point from
    // losing a whole step.
    const double steps = std::floor(way / step + 1e-6);
    if (steps < 1) return;
    const double shift = (order.waitsAbove() ? -steps : steps) * step;
    order.rate = rounded(order, order.rate + shift);
    order.trailedFrom = rounded(order, order.trailedFrom + shift);
    mBook.putOrder(std::move(order));
}

// It needs a copy of the order, which it goes on using after the erasure. Erasing comes before the
// fill, so that book events of the fill do not meet the order again.
void WaitingOrders::trigger(const Order& order) {
    mBook.eraseOrder(order.id);
    (void)mBook.fill(order, marketRate(order));
    if (!order.closing && !mBook.trade(order.tradeId))  // no margin, or it only closed others
        for (auto& id : closingOrders(order.tradeId)) mBook.eraseOrder(id);
    if (order.group == 0) return;
    std::vector<std::string> others;
    for (auto& other : mBook.orders())
        if (other.group == order.group) others.push_back(other.id);
    for (auto& id : others) (void)remove(id);
}

void WaitingOrders::onBook(const BookEvent& event) {
    if (event.table != BookTable::trades) return;
    const auto trade = mBook.trade(event.id);
    if (trade && event.change == BookChange::insert) onTradeOpened(Trade(*trade));
    // A trade that is gone takes its stop and limit with it; one that shrank from 10000 to 5000
    // shrinks them to 5000.
    for (auto& id : closingOrders(event.id)) {
        Order order = *mBook.order(id);
        if (!trade) {
            mBook.eraseOrder(id);
        } else if (order.amount != trade->amount) {
            order.amount = trade->amount;
            mBook.putOrder(order);
        }
    }
    if (trade) return;
    std::vector<std::string> idle;  // stops and limits of positions that are no more
    for (auto& order : mBook.orders())
        if (order.net && order.kind != Order::Kind::market && order.accountId == event.accountId &&
            mBook.tradesAgainst(order.accountId, order.offerId, order.buy).empty())
            idle.push_back(order.id);
    for (auto& id : idle) mBook.eraseOrder(id);
}

// Its stop and limit awake: distances become rates, and trailing begins here.
void WaitingOrders::onTradeOpened(const Trade& trade) {
    for (auto& id : closingOrders(trade.id)) {
        Order order = *mBook.order(id);
        // The trade may have opened at another rate than the entry's: a stop 20 pips below a buy
        // entry at 1.1000 that opened at 1.1003 is set to 1.0983.
        if (order.peg) order.rate = rounded(order, peggedRate(order, trade.open));
        order.peg.reset();
        order.primaryId.clear();
        order.trailedFrom = marketRate(order);
        mBook.putOrder(order);
    }
}

bool WaitingOrders::isAsleep(const Order& order) const {
    return order.closing && !order.net && !mBook.trade(order.tradeId);
}

double WaitingOrders::marketRate(const Order& order) const { return mMarket.dealingRate(order.offerId, order.buy); }

// Whatever the sign of the distance, a stop closes with a loss and a limit with a gain.
double WaitingOrders::peggedRate(const Order& order, double open) const {
    // Until the trade is open, even a distance from the market is taken from the rate passed in.
    // The order must have a peg.
    const bool waits = !order.tradeId.empty() && !mBook.trade(order.tradeId);
    const double from = order.peg->from == Peg::From::open || waits ? open : marketRate(order);
    const double distance = std::abs(order.peg->pips) * findInstrument(order.offerId)->pip;
    return order.waitsAbove() ? from + distance : from - distance;
}

double WaitingOrders::rounded(const Order& order, double rate) const {
    const double scale = std::pow(10, findInstrument(order.offerId)->digits);
    return std::round(rate * scale) / scale;
}

// It gives ids, not pointers, so that callers may erase or replace orders while they go through
// them.
std::vector<std::string> WaitingOrders::closingOrders(std::string_view tradeId) const {
    std::vector<std::string> ids;
    for (auto& order : mBook.orders())
        if (order.closing && !order.net && order.kind != Order::Kind::market && order.tradeId == tradeId)
            ids.push_back(order.id);
    return ids;
}

}  // namespace broker
