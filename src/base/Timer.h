// A repeating timer that its owner starts, stops and restarts. Its tick may stop it or destroy its owner.
#pragma once

#include "base/Loop.h"

namespace base {

class Timer {
public:
    Timer(Loop& loop, Loop::Milliseconds period, Loop::Call tick)
        : mLoop(loop), mPeriod(period), mTick(std::move(tick)) {}

    void start() {  // does nothing if it is running
        if (!running()) restart();
    }
    void restart() { mRunning = mLoop.every(mPeriod, mTick); }  // a full period from now
    void stop() { mRunning.end(); }
    bool running() const { return static_cast<bool>(mRunning); }

    Loop::Milliseconds period() const { return mPeriod; }
    void setPeriod(Loop::Milliseconds period) {  // counts from now on, also for a running one
        mPeriod = period;
        if (running()) restart();
    }

private:
    Loop& mLoop;
    Loop::Milliseconds mPeriod;
    Loop::Call mTick;
    Subscription mRunning;
};

}  // namespace base
