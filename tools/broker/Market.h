// Simulates believable rates. Every currency and index has a value that follows a random walk, and the rates are
// derived from these, so crosses always agree with their majors. It never closes.
#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Loop.h"
#include "broker/Instrument.h"
#include "broker/TradingDay.h"
#include "broker/WorthPath.h"
#include "broker/history/Tape.h"

namespace broker {

struct Quote {
    int offerId = 0;
    double bid = 0, ask = 0;
    double low = 0, high = 0;  // of the bid and the ask since the trading day began
    int volume = 0;            // changes in the running minute
    base::Instant time{};
    std::uint64_t id = 0;  // rises with every change in the market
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
    double dealingRate(int offerId, bool buy) const;  // the quoted ask or bid with the instrument's markup
    const std::vector<Quote>& quotes() const { return mQuotes; }
    const Tape& tape(int offerId) const { return mTapes.at(static_cast<std::size_t>(offerId - 1)); }
    base::Instant now() const { return mLoop.wallClock(); }

    // What one unit of a currency is worth in US dollars, at the middle of its rate as it is quoted.
    double dollars(std::string_view currency) const;

    // One instrument's rates at any moment before the market's start. Cheapest in order of time.
    class Past {
    public:
        double bid(base::Instant time);

    private:
        friend class Market;
        Past(WorthPath base, WorthPath contract, double scale, const Instrument& instrument)
            : mBase(base), mContract(contract), mScale(scale), mInstrument(instrument) {}
        WorthPath mBase, mContract;
        double mScale;
        const Instrument& mInstrument;
    };
    Past past(int offerId) const;

    // For tests and demonstrations: stops the market, or sets the mid rate of one instrument. That changes the
    // value of its first currency (or index), so the other rates of that currency move too.
    void setMoving(bool moving);
    void setMiddle(int offerId, double rate);

private:
    struct Worth {
        WorthPath path;
        double scale;  // scales the path so that it starts at the initial value
        double dollars;
        double startingScale = scale;  // `setMiddle` does not rewrite the past
    };

    void move();
    void publish(std::uint32_t movedWorths);
    void lookBackOnToday();

    base::Loop& mLoop;
    std::vector<Worth> mWorths;  // of everything that an instrument is made of
    std::vector<Quote> mQuotes;
    std::vector<Tape> mTapes;
    base::Loop::Milliseconds mTime;  // since 1970, as far as the market has moved
    base::Loop::Milliseconds mLastMove{};
    std::uint64_t mChance;
    std::uint64_t mLastId = 0;
    base::Subscription mTicking;
};

}  // namespace broker
