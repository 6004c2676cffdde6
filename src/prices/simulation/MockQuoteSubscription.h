// One simulated stream of quotes. Every two seconds it asks for ticks until it has one, and from then on sends a
// quote.
#pragma once

#include <memory>
#include <optional>

#include "base/Timer.h"
#include "prices/transport/IQuoteListener.h"
#include "prices/transport/ITransport.h"

namespace prices {

class MockQuoteSubscription final : public ITransportListener,
                                    public std::enable_shared_from_this<MockQuoteSubscription> {
public:
    // The transport and the listener must stay alive until `cancel`.
    MockQuoteSubscription(base::Loop& loop, ITransport& transport, HistoryRequest ticks, IQuoteListener& listener);

    const std::string& getInstrument() const { return mTicks.instrument->getName(); }
    const IQuoteListener& getListener() const { return mListener; }
    void cancel() { mTimer.stop(); }

    void onPrice(const PriceRecord& price) override;
    void updateLastBarVolume(base::CivilTime, double) override {}
    void onFinish() override { mWaitForResult = false; }
    void onError(const std::string&) override { mWaitForResult = false; }

private:
    struct Tick {
        base::CivilTime utc;
        double bid, ask;
    };

    void onTimer();
    void walk(base::Loop::Milliseconds elapsed);

    base::Loop& mLoop;
    ITransport& mTransport;
    HistoryRequest mTicks;
    IQuoteListener& mListener;
    base::Timer mTimer;
    bool mWaitForResult = false;
    std::optional<Tick> mLastTick;
    base::Loop::Milliseconds mPriorTimerCall{};
    double mSpread = 0;  // bid minus ask of the last real tick, so usually negative
    int mTendency = 0;
};

}  // namespace prices
