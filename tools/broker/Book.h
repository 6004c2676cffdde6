// The broker's book of accounts, trades and orders. Money is exact to the cent: a balance is always the deposits
// plus the profit and interest of all closed trades. Other classes decide when an order is filled.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Result.h"
#include "broker/Market.h"
#include "broker/Records.h"

namespace broker {

enum class BookTable { accounts, trades, closedTrades, orders };
enum class BookChange { insert, update, remove };

// One record was added, changed or removed. Events come in order; a removed record can no longer be looked up.
struct BookEvent : base::Event {
    BookEvent(BookTable table, BookChange change, std::string id, std::string accountId);
    BookTable table;
    BookChange change;
    std::string id;
    std::string accountId;
};
inline constexpr base::EventType<BookEvent> bookChanged{"bookChanged"};

// The codes with which orders are refused; protocols turn them into their own.
namespace refusal {
inline constexpr int unknown = 1;     // no such account, instrument, trade or order
inline constexpr int amount = 2;      // none, not a multiple of the instrument's unit, or more than the trade holds
inline constexpr int margin = 3;      // the account has not enough margin
inline constexpr int rate = 4;        // on the wrong side of the market, or the market has left it
inline constexpr int expiry = 5;      // a good-till-date order whose date is missing or has passed
inline constexpr int notAllowed = 6;  // the account may not give such an order
}  // namespace refusal

class Book : public base::EventDispatcher {
public:
    Book(base::Loop& loop, Market& market);

    void addAccount(Account account);
    void deposit(const std::string& accountId, Cents amount);  // it does not count as profit of the day

    // At the current market rate. Returns the id of the new trade.
    base::Result<std::string> openTrade(std::string_view accountId, int offerId, bool buy, int amount);
    base::Result<void> closeTrade(std::string_view tradeId, int amount);

    // Closes all trades of the account for lack of margin.
    void callMargin(std::string_view accountId);

    // Turns an order into trades opened or closed at this rate. Where trades net, it closes those of the other side
    // first and opens the rest.
    base::Result<void> fill(const Order& order, double rate);
    // The reason why a market order cannot be executed, if there is one.
    std::optional<base::Error> refuses(const Order& order) const;

    // Adds an order, or replaces the one with the same id.
    void putOrder(Order order);
    bool eraseOrder(std::string_view orderId);
    std::string nextId() { return std::to_string(++mLastId); }

    const std::vector<Account>& accounts() const { return mAccounts; }
    const std::vector<Trade>& trades() const { return mTrades; }
    const std::vector<ClosedTrade>& closedTrades() const { return mClosed; }
    const std::vector<Order>& orders() const { return mOrders; }
    const Account* account(std::string_view id) const;
    bool closesFirstInFirstOut(std::string_view login) const;  // on any of that user's accounts
    const Trade* trade(std::string_view id) const;
    const Order* order(std::string_view id) const;
    // Of the account's trades in this instrument, those that an order of this side closes; the oldest first.
    std::vector<std::string> tradesAgainst(std::string_view accountId, int offerId, bool buy) const;

    // The rate at which the trade would be closed now, and its profit.
    double closeRate(const Trade& trade) const;
    Cents profit(const Trade& trade) const { return profit(trade, trade.amount, closeRate(trade)); }
    Cents equity(std::string_view accountId) const;
    Cents margin(const Trade& trade) const { return margin(trade.accountId, trade.offerId, trade.amount); }
    Cents usedMargin(std::string_view accountId) const;

private:
    void open(const Order& order, int amount, double rate);
    void close(std::string_view tradeId, int amount, double rate, const std::string& orderId);
    Cents profit(const Trade& trade, int amount, double rate) const;
    Cents margin(std::string_view accountId, int offerId, int amount) const;
    void endDay();
    void tell(BookTable table, BookChange change, std::string id, std::string accountId);

    base::Loop& mLoop;
    Market& mMarket;
    std::vector<Account> mAccounts;
    std::vector<Trade> mTrades;
    std::vector<ClosedTrade> mClosed;
    std::vector<Order> mOrders;
    std::uint64_t mLastId = 20'260'000;
    std::int64_t mDay;
    base::Subscription mQuotes;
};

}  // namespace broker
