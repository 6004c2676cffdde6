// Another machine's view of a loop: the same timers, and a wall clock that can differ. With it, a test gives the
// device and its server different times.
#pragma once

#include "base/Loop.h"

namespace base {

class OtherClock final : public Loop {
public:
    explicit OtherClock(Loop& loop) : mLoop(loop) {}

    void setAhead(Milliseconds time) { mAhead = time; }  // of the loop's own clock

    [[nodiscard]] Subscription after(Milliseconds delay, Call call) override {
        return mLoop.after(delay, std::move(call));
    }
    [[nodiscard]] Subscription every(Milliseconds period, Call call) override {
        return mLoop.every(period, std::move(call));
    }
    [[nodiscard]] Subscription nextFrame(Call call) override { return mLoop.nextFrame(std::move(call)); }
    void defer(Call call) override { mLoop.defer(std::move(call)); }
    Milliseconds now() const override { return mLoop.now(); }
    Instant wallClock() const override { return mLoop.wallClock() + mAhead; }
    double random() override { return mLoop.random(); }

private:
    Loop& mLoop;
    Milliseconds mAhead{0};
};

}  // namespace base
