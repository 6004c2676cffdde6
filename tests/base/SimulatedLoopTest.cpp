/*
 * Checks the hand-driven clock that other tests use in place of a real event loop, and the Timer
 * that runs on it. Nothing runs until advance is called, not even deferred work.
 */
#include "base/fakes/SimulatedLoop.h"

#include <gtest/gtest.h>

#include <string>

#include "base/Timer.h"

namespace {

using namespace std::chrono_literals;

TEST(SimulatedLoop, RunsWhatFallsDueInOrderOfTime) {
    base::SimulatedLoop loop;
    std::string calls;
    auto late = loop.after(200ms, [&] { calls += "late "; });
    auto every = loop.every(80ms, [&] { calls += "tick "; });
    auto dropped = loop.after(10ms, [&] { calls += "never "; });
    dropped.end();
    loop.defer([&] { calls += "now "; });
    EXPECT_EQ(calls, "");
    loop.advance(250ms);
    // The ticks fall at 80, 160 and 240 ms, with the late call between them at 200.
    EXPECT_EQ(calls, "now tick tick late tick ");

    calls.clear();
    loop.stall(10s);
    loop.advance(0ms);
    EXPECT_EQ(calls, "tick ") << "a stall is followed by one tick, not by a burst";
}

TEST(Timer, MayBeStoppedAndDestroyedInsideItsOwnTick) {
    base::SimulatedLoop loop;
    int ticks = 0;
    std::unique_ptr<base::Timer> timer;
    timer = std::make_unique<base::Timer>(loop, 100ms, [&] {
        // The timer destroys itself, and with it the owner of this callback, so nothing may touch
        // it afterwards. A full second would otherwise bring ten more ticks.
        if (++ticks == 2) timer.reset();
    });
    timer->start();
    loop.advance(60ms);
    // A restart would move the first tick from 100 to 160 ms, and the count after the next 40 ms
    // would be 0.
    timer->start();  // changes nothing
    loop.advance(40ms);
    EXPECT_EQ(ticks, 1);
    loop.advance(1s);
    EXPECT_EQ(ticks, 2);
}

TEST(SimulatedLoop, ReportsErrorsAndContinues) {
    base::SimulatedLoop loop;
    int errors = 0, calls = 0;
    loop.onError = [&](std::exception_ptr) { ++errors; };
    loop.defer([] { throw std::runtime_error("a mistake"); });
    loop.defer([&] { ++calls; });
    loop.advance(0ms);
    EXPECT_EQ(errors, 1);
    EXPECT_EQ(calls, 1);
}

}  // namespace
