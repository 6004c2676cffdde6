#include "prices/simulation/MockQuoteSubscription.h"

#include <chrono>
#include <cmath>
#include <utility>

namespace prices {

MockQuoteSubscription::MockQuoteSubscription(base::Loop& loop, ITransport& transport, HistoryRequest ticks,
                                             IQuoteListener& listener)
    : mLoop(loop),
      mTransport(transport),
      mTicks(std::move(ticks)),
      mListener(listener),
      mTimer(loop, std::chrono::seconds(2), [this] { onTimer(); }) {
    mTimer.start();
}

void MockQuoteSubscription::onPrice(const PriceRecord& price) {
    if (mLastTick) mTendency = mLastTick->bid > price.bid.open ? -1 : 1;
    mLastTick = {price.date, price.bid.open, price.ask.open};
    mSpread = price.bid.open - price.ask.open;
}

void MockQuoteSubscription::onTimer() {
    const auto keepAlive = shared_from_this();
    const auto elapsed = mLoop.now() - std::exchange(mPriorTimerCall, mLoop.now());
    if (mWaitForResult) return;

    if (!mLastTick) {
        mWaitForResult = true;
        return mTransport.getHistory(keepAlive, mTicks);
    }
    walk(elapsed);
    mListener.quote(getInstrument(), mLastTick->utc, mLastTick->bid, mLastTick->ask, 0);
}

void MockQuoteSubscription::walk(base::Loop::Milliseconds elapsed) {
    if (mLoop.random() > 0.85) mTendency = mLoop.random() > 0.5 ? -1 : 1;
    const double step = mLoop.random() * mSpread / 10 * mTendency;
    const double scale = std::pow(10.0, mTicks.instrument->getPrecision());
    const auto moved = [&](double price) { return std::floor((price + step) * scale + 0.5) / scale; };
    mLastTick = {mLastTick->utc + elapsed, moved(mLastTick->bid), moved(mLastTick->ask)};
}

}  // namespace prices
