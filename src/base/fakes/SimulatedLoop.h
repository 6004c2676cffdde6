// The event loop of tests, benchmarks and simulations: time passes only in `advance` and `stall`.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <random>
#include <vector>

#include "base/Loop.h"

namespace base {

class SimulatedLoop final : public Loop {
public:
    // Readings begin at 2026-01-05 12:00 UTC, a Monday, unless the test says otherwise.
    explicit SimulatedLoop(std::uint64_t seed = 1, Instant start = Instant(Milliseconds(1'767'614'400'000)));
    ~SimulatedLoop() override;

    [[nodiscard]] Subscription after(Milliseconds delay, Call call) override;
    [[nodiscard]] Subscription every(Milliseconds period, Call call) override;
    [[nodiscard]] Subscription nextFrame(Call call) override;
    void defer(Call call) override;
    Milliseconds now() const override { return mNow; }
    Instant wallClock() const override { return mStart + mNow; }
    double random() override;

    // Runs all timers that become due, in order of time and then of creation. It does not run frames.
    void advance(Milliseconds time);
    // Lets time pass without running timers, as when something blocks the loop: each due timer fires once at the
    // next advance.
    void stall(Milliseconds time) { mNow += time; }
    // The device sleeps: its clocks go on, but timers stand still, and fire as much later.
    void sleep(Milliseconds time);
    // Runs the calls that wait for the next frame; true if there were any.
    bool frame();
    bool wantsFrame() const;

    // Moves only the wall clock, as when the trader sets the device's.
    void setWallClock(Instant time) { mStart = time - mNow; }

private:
    struct Job;
    Subscription schedule(Milliseconds delay, Milliseconds period, Call call);
    void run(Job& job);

    std::multimap<Milliseconds, std::shared_ptr<Job>> mJobs;
    std::vector<std::shared_ptr<Job>> mFrames;
    Milliseconds mNow{1};
    Instant mStart;
    std::mt19937_64 mRandom;
};

}  // namespace base
