// Notices that the device has slept. Its clock goes on meanwhile, but timers stand still, so whoever measures a
// silence has to look at the clock again.
#pragma once

#include <optional>
#include <utility>

#include "base/Loop.h"

namespace base {

class SleepWatch {
public:
    using Milliseconds = Loop::Milliseconds;

    // Calls `woke` within a second. The loop must outlive this object.
    explicit SleepWatch(Loop& loop, Loop::Call woke = {})
        : mLoop(loop),
          mWoke(std::move(woke)),
          mLastTick(loop.now()),
          mTicks(loop.every(PERIOD, [this] { tick(); })) {}
    SleepWatch(const SleepWatch&) = delete;
    SleepWatch& operator=(const SleepWatch&) = delete;

    // Whether it woke up no longer ago than this, even if `woke` was not called yet.
    bool hasWokenWithin(Milliseconds time) const {
        return hasSlept() || (mWokeAt && mLoop.now() - *mWokeAt <= time);
    }

private:
    static constexpr Milliseconds PERIOD{1'000}, LONGEST_STALL{5'000};  // of a busy client

    bool hasSlept() const { return mLoop.now() - mLastTick >= LONGEST_STALL; }
    void tick() {
        const bool slept = hasSlept();
        mLastTick = mLoop.now();
        if (!slept) return;
        mWokeAt = mLastTick;
        if (mWoke) mWoke();
    }

    Loop& mLoop;
    const Loop::Call mWoke;
    Milliseconds mLastTick;
    std::optional<Milliseconds> mWokeAt;
    Subscription mTicks;
};

}  // namespace base
