// Rates that move believably: every currency and index has a worth of its own that wanders, and the rates
// follow from these, so that crosses always agree with their majors.
#pragma once

#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/ports/Loop.h"
#include "broker/Instrument.h"

namespace broker {

struct Quote {
    int offerId = 0;
    double bid = 0, ask = 0;
    double low = 0, high = 0;  // of the bid and the ask since the day began
    int volume = 0;            // changes in the running minute
    base::Instant time{};
    std::uint64_t id = 0;      // rises with every change in the market
};

// All quotes that changed in one step.
struct QuotesEvent : base::Event {
    explicit QuotesEvent(std::vector<int> offerIds);
    std::vector<int> offerIds;
};
inline constexpr base::EventType<QuotesEvent> quotesChanged{"quotesChanged"};

class Market : public base::EventDispatcher {
public:
    static constexpr base::Loop::Milliseconds step{200};

    explicit Market(base::Loop& loop);

    const Quote& quote(int offerId) const { return mQuotes.at(static_cast<std::size_t>(offerId - 1)); }
    const std::vector<Quote>& quotes() const { return mQuotes; }

    // What one unit of a currency is worth in US dollars, at the middle of its rate.
    double dollars(std::string_view currency) const;

    // For tests and demonstrations: stands still, or puts the middle of one rate where they want it. The
    // currency (or index) that the instrument begins with takes the blame, so its other rates follow.
    void setMoving(bool moving);
    void setMiddle(int offerId, double rate);

private:
    void move();
    void publish();

    base::Loop& mLoop;
    std::vector<double> mWorths;  // in US dollars, of everything that an instrument is made of
    std::vector<Quote> mQuotes;
    std::uint64_t mLastId = 0;
    base::Subscription mTicking;
};

}  // namespace broker
