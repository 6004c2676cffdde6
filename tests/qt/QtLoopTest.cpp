#include "qt/QtLoop.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <string>

#include "Waiting.h"

namespace {

using std::chrono::milliseconds;

TEST(QtLoop, CallsInOrderAndNeverInsideTheAsking) {
    qt::QtLoop loop;
    std::string order;
    const auto late = loop.after(milliseconds(20), [&] { order += 'd'; });
    const auto now = loop.after(milliseconds(0), [&] { order += 'a'; });
    loop.defer([&] { order += 'b'; });
    loop.defer([&] { order += 'c'; });
    EXPECT_EQ(order, "");
    EXPECT_TRUE(happens([&] { return order.size() == 4; }));
    EXPECT_EQ(order, "abcd");
}

TEST(QtLoop, EndsTimersWithTheirSubscription) {
    qt::QtLoop loop;
    int ticks = 0, dropped = 0;
    auto ended = loop.after(milliseconds(0), [&] { ++dropped; });
    ended.end();
    static_cast<void>(loop.after(milliseconds(0), [&] { ++dropped; }));
    base::Subscription ticking = loop.every(milliseconds(1), [&] {
        if (++ticks == 3) ticking.end();  // inside its own tick
    });
    bool passed = false;
    EXPECT_TRUE(happens([&] { return ticks == 3; }));
    const auto later = loop.after(milliseconds(10), [&] { passed = true; });
    EXPECT_TRUE(happens([&] { return passed; }));
    EXPECT_EQ(ticks, 3);
    EXPECT_EQ(dropped, 0);
}

TEST(QtLoop, AsksForFramesAgainInsideAFrame) {
    qt::QtLoop loop;
    int frames = 0;
    base::Subscription next;
    const std::function<void()> draw = [&] {
        if (++frames < 3) next = loop.nextFrame(draw);
    };
    const auto start = loop.now();
    next = loop.nextFrame(draw);
    EXPECT_TRUE(happens([&] { return frames == 3; }));
    EXPECT_GE(loop.now() - start, milliseconds(30));  // a frame each, not all at once
}

TEST(QtLoop, ReportsEscapedErrorsAndContinues) {
    qt::QtLoop loop;
    std::string error;
    loop.onError = [&](std::exception_ptr thrown) {
        try {
            std::rethrow_exception(thrown);
        } catch (const std::exception& exception) {
            error = exception.what();
        }
    };
    bool after = false;
    loop.defer([] { throw std::runtime_error("broken"); });
    loop.defer([&] { after = true; });
    EXPECT_TRUE(happens([&] { return after; }));
    EXPECT_EQ(error, "broken");
}

}  // namespace
