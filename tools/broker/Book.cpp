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

Book::Book(base::Loop& loop, Market& market) : mLoop(loop), mMarket(market), mDay(tradingDay(loop.wallClock())) {
    mQuotes = market.subscribe(quotesChanged, [this](QuotesEvent&) {
        if (tradingDay(mLoop.wallClock()) > mDay) endDay();
    });
}

void Book::addAccount(Account account) {
    account.dayBegin = account.balance;
    mAccounts.push_back(account);
    tell(BookTable::accounts, BookChange::insert, account.id, account.id);
}

void Book::deposit(const std::string& accountId, Cents amount) {
    auto& account = *findRecord(mAccounts, accountId);
    account.balance += amount;
    account.dayBegin += amount;
    tell(BookTable::accounts, BookChange::update, accountId, accountId);
}

base::Result<std::string> Book::openTrade(std::string_view accountId, int offerId, bool buy, int amount) {
    const Order order{nextId(), nextId(), std::string(accountId), offerId, buy, amount};
    if (auto refused = refuses(order)) return *refused;
    if (auto filled = fill(order, mMarket.dealingRate(offerId, buy)); !filled) return filled.error();
    return order.tradeId;
}

base::Result<void> Book::closeTrade(std::string_view tradeId, int amount) {
    const auto trade = this->trade(tradeId);
    if (!trade) return unknownRecord("trade");
    Order order{nextId(), trade->id, trade->accountId, trade->offerId, !trade->buy, amount};
    order.closing = true;
    if (auto refused = refuses(order)) return *refused;
    return fill(order, closeRate(*trade));
}

void Book::callMargin(std::string_view accountId) {
    findRecord(mAccounts, accountId)->marginCall = true;
    tell(BookTable::accounts, BookChange::update, std::string(accountId), std::string(accountId));
    std::vector<std::string> ids;
    for (auto& trade : mTrades)
        if (trade.accountId == accountId) ids.push_back(trade.id);
    for (auto& id : ids)
        if (auto open = trade(id)) (void)closeTrade(id, open->amount);
}

std::optional<base::Error> Book::refuses(const Order& order) const {
    const auto instrument = findInstrument(order.offerId);
    const auto account = this->account(order.accountId);
    if (!account || !instrument) return unknownRecord(instrument ? "account" : "instrument");
    const auto against = tradesAgainst(order.accountId, order.offerId, order.buy);
    if (order.net) return against.empty() ? std::optional(unknownRecord("position")) : std::nullopt;
    if (order.amount <= 0 || order.amount % instrument->unit != 0)
        return base::Error{refusal::amount, "The amount is not valid."};
    if (order.closing) {
        const auto trade = this->trade(order.tradeId);
        if (!trade || trade->accountId != order.accountId || trade->offerId != order.offerId ||
            trade->buy == order.buy)
            return unknownRecord("trade");
        if (order.amount > trade->amount)
            return base::Error{refusal::amount, "The trade can't be closed by this amount."};
        return std::nullopt;
    }
    std::int64_t more = order.amount;
    if (account->hedging == '0')
        for (auto& id : against) more -= trade(id)->amount;
    if (more > 0 &&
        equity(account->id) < usedMargin(account->id) + margin(account->id, order.offerId, static_cast<int>(more)))
        return base::Error{refusal::margin, "The account has not enough margin for this trade."};
    return std::nullopt;
}

base::Result<void> Book::fill(const Order& order, double rate) {
    if (auto refused = refuses(order)) return *refused;
    if (order.closing && !order.net) {
        close(order.tradeId, order.amount, rate, order.id);
        return {};
    }
    int left = order.amount;
    if (order.net || account(order.accountId)->hedging == '0') {
        for (auto& id : tradesAgainst(order.accountId, order.offerId, order.buy)) {
            const int amount = order.net ? trade(id)->amount : std::min(left, trade(id)->amount);
            if (amount <= 0) break;
            close(id, amount, rate, order.id);
            left -= amount;
        }
    }
    if (!order.net && left > 0) open(order, left, rate);
    return {};
}

void Book::open(const Order& order, int amount, double rate) {
    mTrades.push_back(
        {order.tradeId, order.accountId, order.offerId, order.buy, amount, rate, mLoop.wallClock(), order.id});
    findRecord(mAccounts, order.accountId)->marginCall = false;
    tell(BookTable::trades, BookChange::insert, order.tradeId, order.accountId);
    tell(BookTable::accounts, BookChange::update, order.accountId, order.accountId);
}

void Book::close(std::string_view tradeId, int amount, double rate, const std::string& orderId) {
    auto& trade = *findRecord(mTrades, tradeId);
    ClosedTrade closed{trade};
    closed.amount = amount;
    closed.close = rate;
    closed.closeTime = mLoop.wallClock();
    closed.closeOrderId = orderId;
    closed.profit = profit(trade, amount, rate);
    closed.roll = trade.roll * amount / trade.amount;
    const bool whole = amount == trade.amount;
    const auto id = trade.id;
    if (whole) {
        std::erase_if(mTrades, [&](auto& each) { return each.id == id; });
    } else {
        closed.id = nextId();  // the rest stays open under its old id
        trade.amount -= amount;
        trade.roll -= closed.roll;
    }
    findRecord(mAccounts, closed.accountId)->balance += closed.profit + closed.roll;
    mClosed.push_back(closed);
    tell(BookTable::trades, whole ? BookChange::remove : BookChange::update, id, closed.accountId);
    tell(BookTable::closedTrades, BookChange::insert, closed.id, closed.accountId);
    tell(BookTable::accounts, BookChange::update, closed.accountId, closed.accountId);
}

// Interest for the night, once for each day that has ended.
void Book::endDay() {
    const auto day = tradingDay(mLoop.wallClock());
    const auto nights = day - std::exchange(mDay, day);
    for (std::size_t i = 0; i < mTrades.size(); ++i) {
        auto& trade = mTrades[i];
        auto& instrument = *findInstrument(trade.offerId);
        trade.roll += nights * std::llround(rollover(instrument, trade.buy) * 100 * trade.amount / instrument.unit);
        tell(BookTable::trades, BookChange::update, std::string(trade.id), std::string(trade.accountId));
    }
    for (std::size_t i = 0; i < mAccounts.size(); ++i) {
        mAccounts[i].dayBegin = equity(mAccounts[i].id);
        tell(BookTable::accounts, BookChange::update, std::string(mAccounts[i].id), std::string(mAccounts[i].id));
    }
}

void Book::putOrder(Order order) {
    const auto id = order.id, accountId = order.accountId;
    auto known = findRecord(mOrders, id);
    if (known)
        *known = std::move(order);
    else
        mOrders.push_back(std::move(order));
    tell(BookTable::orders, known ? BookChange::update : BookChange::insert, id, accountId);
}

bool Book::eraseOrder(std::string_view orderId) {
    const auto order = findRecord(mOrders, orderId);
    if (!order) return false;
    const auto id = order->id, accountId = order->accountId;
    std::erase_if(mOrders, [&](auto& each) { return each.id == id; });
    tell(BookTable::orders, BookChange::remove, id, accountId);
    return true;
}

std::vector<std::string> Book::tradesAgainst(std::string_view accountId, int offerId, bool buy) const {
    std::vector<std::string> ids;
    for (auto& trade : mTrades)
        if (trade.accountId == accountId && trade.offerId == offerId && trade.buy != buy) ids.push_back(trade.id);
    return ids;
}

double Book::closeRate(const Trade& trade) const { return mMarket.dealingRate(trade.offerId, !trade.buy); }

// A gain in dollars' own counter currency is changed at the rate of the trade, all others at the middle of theirs.
Cents Book::profit(const Trade& trade, int amount, double rate) const {
    auto& instrument = *findInstrument(trade.offerId);
    const double gain = (trade.buy ? rate - trade.open : trade.open - rate) * amount * instrument.contractSize;
    return std::llround(gain * (instrument.base == "USD" ? 1 / rate : mMarket.dollars(instrument.contract)) * 100);
}

Cents Book::equity(std::string_view accountId) const {
    Cents result = account(accountId) ? account(accountId)->balance : 0;
    for (auto& trade : mTrades)
        if (trade.accountId == accountId) result += profit(trade);
    return result;
}

Cents Book::margin(std::string_view accountId, int offerId, int amount) const {
    auto& instrument = *findInstrument(offerId);
    return std::llround(instrument.margin * account(accountId)->marginPercent * amount / instrument.unit);
}

Cents Book::usedMargin(std::string_view accountId) const {
    Cents result = 0;
    for (auto& trade : mTrades)
        if (trade.accountId == accountId) result += margin(trade);
    return result;
}

const Account* Book::account(std::string_view id) const { return findRecord(mAccounts, id); }

bool Book::closesFirstInFirstOut(std::string_view login) const {
    return std::ranges::any_of(mAccounts, [&](auto& each) { return each.login == login && each.firstInFirstOut; });
}
const Trade* Book::trade(std::string_view id) const { return findRecord(mTrades, id); }

const Order* Book::order(std::string_view id) const { return findRecord(mOrders, id); }

void Book::tell(BookTable table, BookChange change, std::string id, std::string accountId) {
    dispatch(BookEvent(table, change, std::move(id), std::move(accountId)));
}

}  // namespace broker
