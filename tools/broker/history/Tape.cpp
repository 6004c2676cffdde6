/*
 * Folds quotes into minute candles and keeps recent ticks beside them. Both lists stay sorted by
 * time, which the binary searches of the readers rely on.
 */
#include "broker/history/Tape.h"

#include <algorithm>
#include <chrono>

namespace broker {

using namespace std::chrono_literals;

void Tape::record(base::Instant time, double bid, double spread, int volume) {
    if (!mTicks.empty()) time = std::max(time, mTicks.back().time);
    mTicks.push_back({time, bid, volume});

    const base::Instant minute = std::chrono::floor<std::chrono::minutes>(time);
    if (mMinutes.empty() || mMinutes.back().time < minute) {
        // After a close of 1.1000, a first bid of 1.1003 gives a candle that opens at 1.1000 and
        // rises, so there are no gaps between minutes.
        const double open = mMinutes.empty() ? bid : mMinutes.back().close;
        mMinutes.push_back({minute, open, open, open, open, spread});
        while (mTicks.front().time < minute - 30min) mTicks.pop_front();
    }
    mMinutes.back().append({minute, bid, bid, bid, bid});
    // Replaces instead of adding, because the given volume is already the minute's total.
    mMinutes.back().volume = volume;
}

// Includes `begin` but not `end`. The span points into the tape, so a later record may invalidate
// it.
std::span<const Candle> Tape::minutes(base::Instant begin, base::Instant end) const {
    return {std::ranges::lower_bound(mMinutes, begin, {}, &Candle::time),
            std::ranges::lower_bound(mMinutes, end, {}, &Candle::time)};
}

std::vector<Candle> Tape::ticksOf(const Candle& minute) const {
    std::vector<Candle> ticks;
    for (auto tick = std::ranges::lower_bound(mTicks, minute.time, {}, &Tick::time);
         tick != mTicks.end() && tick->time < minute.time + 1min; ++tick)
        ticks.push_back({tick->time, tick->bid, tick->bid, tick->bid, tick->bid, minute.spread, tick->volume});
    return ticks;
}

}  // namespace broker
