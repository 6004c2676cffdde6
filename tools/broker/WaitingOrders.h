// Orders that wait for the market to reach their rate: entries, stops and limits of trades and entries, and net
// stops and limits. They trail, expire, cancel each other, and are removed with the trade that they close.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "broker/Book.h"

namespace broker {

// A stop or limit to attach: a rate, or a distance that becomes one.
struct Closing {
    double rate = 0;
    std::optional<Peg> peg;
    int trailingStep = 0;

    explicit operator bool() const { return rate > 0 || peg; }
};

// The changes to an order; unset fields stay as they are.
struct OrderChange {
    double rate = 0;
    std::optional<Peg> peg;
    int amount = 0;
    int trailingStep = 0;
};

class WaitingOrders {
public:
    WaitingOrders(base::Loop& loop, Market& market, Book& book);

    // Places an entry order or a net order. Whether it is a stop or a limit follows from the market rate. Returns
    // its id.
    base::Result<std::string> enter(Order order, const Closing& stop = {}, const Closing& limit = {});

    // For an open trade, or for the one that a waiting entry order will open. It replaces the one there was.
    base::Result<std::string> protect(std::string_view tradeId, Order::Kind kind, const Closing& closing,
                                      std::string_view primaryId = {});

    base::Result<void> change(std::string_view orderId, const OrderChange& change);
    base::Result<void> remove(std::string_view orderId);

    // From now on, the first of them that is filled cancels the others. Group 0 makes a new one.
    base::Result<int> link(const std::vector<std::string>& orderIds, int group = 0);
    base::Result<void> unlink(std::string_view orderId);

    // Whether such an order would have to wait, for a trade that opens at this rate.
    bool fits(Order order, double open) const;

private:
    void onQuotes(const QuotesEvent& event);
    void onBook(const BookEvent& event);
    void trail(Order order);
    void trigger(const Order& order);
    void onTradeOpened(const Trade& trade);
    void dissolve(int group);
    bool isAsleep(const Order& order) const;
    double marketRate(const Order& order) const;
    double peggedRate(const Order& order, double open) const;
    double rounded(const Order& order, double rate) const;
    std::vector<std::string> closingOrders(std::string_view tradeId) const;

    base::Loop& mLoop;
    Market& mMarket;
    Book& mBook;
    int mLastGroup = 0;
    base::Subscription mQuotes, mChanges;
};

}  // namespace broker
