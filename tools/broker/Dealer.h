// Fills market orders, normally at once. On request it holds, requotes or rejects the next ones. An order whose
// rate the market has left is requoted too.
#pragma once

#include <deque>
#include <map>

#include "broker/WaitingOrders.h"

namespace broker {

struct MarketOrder {
    Order order;                     // whose, what, and which trade it closes
    double rate = 0;                 // the rate that the trader asked for; 0 for any
    double lowest = 0, highest = 0;  // any rate between these is accepted
    bool nowOrNever = false;         // no requote
    Closing stop, limit;
};

class Dealer {
public:
    struct Placed {
        std::string orderId;
        bool held = false;  // the dealer decides later; the order's row shows the outcome
    };
    // What happens to the next orders instead of being filled at once.
    struct Answer {
        enum class Kind { fill, requote, reject };
        Kind kind = Kind::fill;
        base::Loop::Milliseconds after{2000};
        double pips = 1;  // by which the requote is worse for the trader
    };
    static constexpr int requoteLifetime = 10;  // seconds

    Dealer(base::Loop& loop, Market& market, Book& book, WaitingOrders& waiting)
        : mLoop(loop), mMarket(market), mBook(book), mWaiting(waiting) {}

    base::Result<Placed> place(MarketOrder wanted);
    // The trader takes the new rate.
    base::Result<void> accept(std::string_view orderId);

    void intervene(Answer answer, int orders = 1) {
        mAnswers.insert(mAnswers.end(), static_cast<std::size_t>(orders), answer);
    }

private:
    struct Held {
        MarketOrder wanted;
        base::Subscription timer;
    };

    std::optional<double> rateFor(const MarketOrder& wanted) const;
    std::optional<base::Error> refuses(const MarketOrder& wanted) const;
    void hold(const MarketOrder& wanted, const Answer& answer);
    void answerHeld(const std::string& orderId, const Answer& answer);
    void requote(const std::string& orderId, double pips);
    base::Result<void> fill(const MarketOrder& wanted, double rate);

    base::Loop& mLoop;
    Market& mMarket;
    Book& mBook;
    WaitingOrders& mWaiting;
    std::deque<Answer> mAnswers;
    std::map<std::string, Held, std::less<>> mHeld;
};

}  // namespace broker
