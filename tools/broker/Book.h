// The broker's book: it fills orders at the market's rates, triggers those that wait, and keeps money right to the
// cent. Balance is always the deposit plus the profit of all closed trades.
#pragma once

#include <map>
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

// One record came, changed or went. Told in the order in which it happened; a removed record is gone already.
struct BookEvent : base::Event {
    BookEvent(BookTable table, BookChange change, std::string id, std::string accountId);
    BookTable table;
    BookChange change;
    std::string id;
    std::string accountId;
};
inline constexpr base::EventType<BookEvent> bookChanged{"bookChanged"};

// The codes with which the book refuses; protocols turn them into their own.
namespace refusal {
inline constexpr int unknown = 1;      // no such account, instrument, trade or order
inline constexpr int amount = 2;       // none, not a multiple of the instrument's unit, or more than the trade holds
inline constexpr int margin = 3;       // the account can't carry it
inline constexpr int rate = 4;         // on the wrong side of the market
}  // namespace refusal

class Book : public base::EventDispatcher {
public:
    Book(base::Loop& loop, Market& market);

    void addAccount(std::string id, std::string name, std::string login, Cents deposit);

    // At the market's present rate, whatever it is. Answers the id of the new trade.
    base::Result<std::string> openTrade(std::string_view accountId, int offerId, bool buy, int amount);
    base::Result<void> closeTrade(std::string_view tradeId, int amount);

    // Stop or limit follows from where the market stands. Answers the order's id.
    base::Result<std::string> createEntry(std::string_view accountId, int offerId, bool buy, int amount, double rate);
    // For an open trade, or for the one that a waiting entry order will open. It replaces the one there was.
    base::Result<std::string> setClosingOrder(std::string_view tradeId, Order::Kind kind, double rate, int trailingStep = 0);
    base::Result<void> changeOrder(std::string_view orderId, double rate, int amount, int trailingStep = 0);
    base::Result<void> removeOrder(std::string_view orderId);

    const std::vector<Account>& accounts() const { return mAccounts; }
    const std::vector<Trade>& trades() const { return mTrades; }
    const std::vector<ClosedTrade>& closedTrades() const { return mClosed; }
    const std::vector<Order>& orders() const { return mOrders; }
    const Account* account(std::string_view id) const;
    const Trade* trade(std::string_view id) const;
    const Order* order(std::string_view id) const;

    // What a trade would bring if it were closed now.
    Cents profit(const Trade& trade) const { return profit(trade, trade.amount, closeRate(trade)); }
    Cents equity(std::string_view accountId) const;
    Cents usedMargin(std::string_view accountId) const;

private:
    void onQuotes(QuotesEvent& event);
    void trail(Order& order);
    void trigger(Order order);
    void close(Trade& trade, int amount, std::string orderId);
    void removeClosingOrders(std::string_view tradeId);
    bool reached(const Order& order) const;
    double closeRate(const Trade& trade) const;
    Cents profit(const Trade& trade, int amount, double rate) const;
    std::optional<base::Error> refuses(std::string_view accountId, int offerId, int amount) const;
    base::Result<std::string> open(std::string_view accountId, int offerId, bool buy, int amount, std::string orderId,
                                   std::string tradeId);
    std::string nextId() { return std::to_string(++mLastId); }
    void tell(BookTable table, BookChange change, std::string id, std::string accountId);

    base::Loop& mLoop;
    Market& mMarket;
    std::vector<Account> mAccounts;
    std::vector<Trade> mTrades;
    std::vector<ClosedTrade> mClosed;
    std::vector<Order> mOrders;
    std::uint64_t mLastId = 20'260'000;
    base::Subscription mQuotes;
};

}  // namespace broker
