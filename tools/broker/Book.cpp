#include "broker/Book.h"

#include <algorithm>
#include <cmath>

namespace broker {

namespace {

template <class Records>
auto findRecord(Records& records, std::string_view id) {
    auto found = std::ranges::find(records, id, [](auto& record) -> std::string_view { return record.id; });
    return found == records.end() ? nullptr : &*found;
}

base::Error unknownRecord(std::string_view what) {
    return {refusal::unknown, "There is no such " + std::string(what) + "."};
}

}  // namespace

BookEvent::BookEvent(BookTable table, BookChange change, std::string id, std::string accountId)
    : Event(bookChanged), table(table), change(change), id(std::move(id)), accountId(std::move(accountId)) {}

Book::Book(base::Loop& loop, Market& market)
    : mLoop(loop), mMarket(market), mQuotes(market.subscribe(quotesChanged, this, &Book::onQuotes)) {}

void Book::addAccount(std::string id, std::string name, std::string login, Cents deposit) {
    mAccounts.push_back({id, std::move(name), std::move(login), deposit});
    tell(BookTable::accounts, BookChange::insert, id, id);
}

base::Result<std::string> Book::openTrade(std::string_view accountId, int offerId, bool buy, int amount) {
    return open(accountId, offerId, buy, amount, nextId(), nextId());
}

base::Result<std::string> Book::open(std::string_view accountId, int offerId, bool buy, int amount, std::string orderId,
                                     std::string tradeId) {
    if (auto refused = refuses(accountId, offerId, amount)) return *refused;
    auto& quote = mMarket.quote(offerId);
    mTrades.push_back({tradeId, std::string(accountId), offerId, buy, amount, buy ? quote.ask : quote.bid, mLoop.wallClock(),
                       std::move(orderId)});
    tell(BookTable::trades, BookChange::insert, tradeId, std::string(accountId));
    return tradeId;
}

base::Result<void> Book::closeTrade(std::string_view tradeId, int amount) {
    auto trade = findRecord(mTrades, tradeId);
    if (!trade) return unknownRecord("trade");
    if (amount <= 0 || amount > trade->amount || amount % findInstrument(trade->offerId)->unit != 0)
        return base::Error{refusal::amount, "The trade can't be closed by this amount."};
    close(*trade, amount, nextId());
    return {};
}

void Book::close(Trade& trade, int amount, std::string orderId) {
    ClosedTrade closed{trade};
    closed.amount = amount;
    closed.close = closeRate(trade);
    closed.closeTime = mLoop.wallClock();
    closed.closeOrderId = std::move(orderId);
    closed.profit = profit(trade, amount, closed.close);
    const bool whole = amount == trade.amount;
    if (!whole) closed.id = nextId();  // the rest stays open under its old id

    findRecord(mAccounts, trade.accountId)->balance += closed.profit;
    mClosed.push_back(closed);
    if (whole) {
        const auto id = trade.id;
        std::erase_if(mTrades, [&](auto& each) { return each.id == id; });
        tell(BookTable::trades, BookChange::remove, id, closed.accountId);
        removeClosingOrders(id);
    } else {
        trade.amount -= amount;
        for (auto& order : mOrders)
            if (order.closing && order.tradeId == trade.id) order.amount = trade.amount;
        tell(BookTable::trades, BookChange::update, trade.id, closed.accountId);
    }
    tell(BookTable::closedTrades, BookChange::insert, closed.id, closed.accountId);
    tell(BookTable::accounts, BookChange::update, closed.accountId, closed.accountId);
}

base::Result<std::string> Book::createEntry(std::string_view accountId, int offerId, bool buy, int amount, double rate) {
    if (auto refused = refuses(accountId, offerId, amount)) return *refused;
    auto& quote = mMarket.quote(offerId);
    const double market = buy ? quote.ask : quote.bid;
    if (!(rate > 0) || rate == market) return base::Error{refusal::rate, "The rate must lie away from the market."};
    Order order{nextId(), nextId(), std::string(accountId), offerId, buy, amount};
    order.kind = (rate > market) == buy ? Order::Kind::stop : Order::Kind::limit;
    order.rate = rate;
    order.time = mLoop.wallClock();
    mOrders.push_back(order);
    tell(BookTable::orders, BookChange::insert, order.id, order.accountId);
    return order.id;
}

base::Result<std::string> Book::setClosingOrder(std::string_view tradeId, Order::Kind kind, double rate, int trailingStep) {
    Order order;
    double market = 0;
    if (auto trade = findRecord(mTrades, tradeId)) {
        order = {nextId(), trade->id, trade->accountId, trade->offerId, !trade->buy, trade->amount};
        market = closeRate(*trade);
    } else {
        auto entry = std::ranges::find_if(mOrders, [&](auto& each) { return !each.closing && each.tradeId == tradeId; });
        if (entry == mOrders.end()) return unknownRecord("trade");
        order = {nextId(), entry->tradeId, entry->accountId, entry->offerId, !entry->buy, entry->amount};
        market = entry->rate;
    }
    // Selling out with a loss is a lower rate, buying back with a loss is a higher one.
    if (!(rate > 0) || rate == market || (rate > market) != (order.buy == (kind == Order::Kind::stop)))
        return base::Error{refusal::rate, "The rate lies on the wrong side of the market."};
    std::vector<std::string> old;
    for (auto& each : mOrders)
        if (each.closing && each.tradeId == order.tradeId && each.kind == kind) old.push_back(each.id);
    for (auto& id : old) (void)removeOrder(id);
    order.closing = true;
    order.kind = kind;
    order.rate = rate;
    order.trailingStep = trailingStep;
    order.trailedFrom = market;
    order.time = mLoop.wallClock();
    mOrders.push_back(order);
    tell(BookTable::orders, BookChange::insert, order.id, order.accountId);
    return order.id;
}

base::Result<void> Book::changeOrder(std::string_view orderId, double rate, int amount, int trailingStep) {
    auto order = findRecord(mOrders, orderId);
    if (!order) return unknownRecord("order");
    Order changed = *order;
    if (rate > 0) changed.rate = rate;
    if (amount > 0 && !order->closing) changed.amount = amount;
    changed.trailingStep = trailingStep;
    auto& quote = mMarket.quote(order->offerId);
    changed.trailedFrom = order->buy ? quote.ask : quote.bid;
    if (reached(changed)) return base::Error{refusal::rate, "The rate lies on the wrong side of the market."};
    if (changed.amount % findInstrument(order->offerId)->unit != 0) return base::Error{refusal::amount, "The amount is not valid."};
    *order = changed;
    tell(BookTable::orders, BookChange::update, changed.id, changed.accountId);
    return {};
}

base::Result<void> Book::removeOrder(std::string_view orderId) {
    auto found = findRecord(mOrders, orderId);
    if (!found) return unknownRecord("order");
    const Order order = *found;
    std::erase_if(mOrders, [&](auto& each) { return each.id == order.id; });
    tell(BookTable::orders, BookChange::remove, order.id, order.accountId);
    if (!order.closing) removeClosingOrders(order.tradeId);
    return {};
}

void Book::removeClosingOrders(std::string_view tradeId) {
    const std::string id(tradeId);
    while (true) {
        auto next = std::ranges::find_if(mOrders, [&](auto& each) { return each.closing && each.tradeId == id; });
        if (next == mOrders.end()) return;
        (void)removeOrder(std::string(next->id));
    }
}

void Book::onQuotes(QuotesEvent& event) {
    std::vector<std::string> due;
    for (auto& order : mOrders) {
        if (std::ranges::find(event.offerIds, order.offerId) == event.offerIds.end()) continue;
        if (order.closing && !trade(order.tradeId)) continue;  // waits for the entry order
        if (order.trailingStep > 0) trail(order);
        if (reached(order)) due.push_back(order.id);
    }
    // One that triggers may take others with it.
    for (auto& id : due)
        if (auto found = order(id)) trigger(*found);
}

void Book::trail(Order& order) {
    auto& quote = mMarket.quote(order.offerId);
    const double market = order.buy ? quote.ask : quote.bid;
    const double step = order.trailingStep * findInstrument(order.offerId)->pip / 10;
    const double way = order.buy ? order.trailedFrom - market : market - order.trailedFrom;
    const double steps = std::floor(way / step + 1e-6);
    if (steps < 1) return;
    const double shift = (order.buy ? -steps : steps) * step;
    const double scale = std::pow(10, findInstrument(order.offerId)->digits);
    order.rate = std::round((order.rate + shift) * scale) / scale;
    order.trailedFrom += shift;
    tell(BookTable::orders, BookChange::update, order.id, order.accountId);
}

void Book::trigger(Order order) {
    std::erase_if(mOrders, [&](auto& each) { return each.id == order.id; });
    tell(BookTable::orders, BookChange::remove, order.id, order.accountId);
    if (order.closing) {
        if (auto trade = findRecord(mTrades, order.tradeId)) close(*trade, trade->amount, order.id);
    } else if (!open(order.accountId, order.offerId, order.buy, order.amount, order.id, order.tradeId)) {
        removeClosingOrders(order.tradeId);  // refused for want of margin
    }
}

bool Book::reached(const Order& order) const {
    auto& quote = mMarket.quote(order.offerId);
    const double market = order.buy ? quote.ask : quote.bid;
    const bool waitsForHigher = order.buy == (order.kind == Order::Kind::stop);
    return waitsForHigher ? market >= order.rate : market <= order.rate;
}

double Book::closeRate(const Trade& trade) const {
    auto& quote = mMarket.quote(trade.offerId);
    return trade.buy ? quote.bid : quote.ask;
}

Cents Book::profit(const Trade& trade, int amount, double rate) const {
    const double gain = (trade.buy ? rate - trade.open : trade.open - rate) * amount;
    return std::llround(gain * mMarket.dollars(findInstrument(trade.offerId)->contract) * 100);
}

Cents Book::equity(std::string_view accountId) const {
    Cents result = account(accountId) ? account(accountId)->balance : 0;
    for (auto& trade : mTrades)
        if (trade.accountId == accountId) result += profit(trade);
    return result;
}

Cents Book::usedMargin(std::string_view accountId) const {
    Cents result = 0;
    for (auto& trade : mTrades) {
        auto& instrument = *findInstrument(trade.offerId);
        if (trade.accountId == accountId) result += std::llround(instrument.margin * 100 * trade.amount / instrument.unit);
    }
    return result;
}

std::optional<base::Error> Book::refuses(std::string_view accountId, int offerId, int amount) const {
    auto instrument = findInstrument(offerId);
    if (!account(accountId) || !instrument) return unknownRecord(instrument ? "account" : "instrument");
    if (amount <= 0 || amount % instrument->unit != 0) return base::Error{refusal::amount, "The amount is not valid."};
    const auto needed = std::llround(instrument->margin * 100 * amount / instrument->unit);
    if (equity(accountId) < usedMargin(accountId) + needed)
        return base::Error{refusal::margin, "The account has not enough margin for this trade."};
    return std::nullopt;
}

const Account* Book::account(std::string_view id) const {
    return findRecord(mAccounts, id);
}

const Trade* Book::trade(std::string_view id) const {
    return findRecord(mTrades, id);
}

const Order* Book::order(std::string_view id) const {
    return findRecord(mOrders, id);
}

void Book::tell(BookTable table, BookChange change, std::string id, std::string accountId) {
    dispatch(BookEvent(table, change, std::move(id), std::move(accountId)));
}

}  // namespace broker
