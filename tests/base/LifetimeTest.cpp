/*
 * Checks which callbacks still run once their owner is destroyed, cancelled or dropped in the
 * middle of a call. Sums and counters record the calls that got through, and a weak watch shows
 * when an object really ends.
 */
#include "base/Lifetime.h"

#include <gtest/gtest.h>

#include "base/EventDispatcher.h"
#include "base/Subscriptions.h"
#include "base/fakes/SimulatedLoop.h"

namespace base {
namespace {

TEST(Lifetime, GuardedCallbacksStopWhenCancelledOrWhenTheOwnerIsDestroyed) {
    int sum = 0;
    auto lifetime = std::make_unique<Lifetime>();
    auto first = lifetime->guard([&](int value) { sum += value; });
    first(1);
    lifetime->cancelCallbacks();
    auto second = lifetime->guard([&](int value) { sum += value; });
    // The amounts tell the calls apart: 1 ran before the cancel, 10 was stopped by it, 100 came
    // from a guard made afterwards, and 1000 followed the owner's end, which leaves 101.
    first(10);
    second(100);
    lifetime.reset();
    second(1000);
    EXPECT_EQ(sum, 101);
}

TEST(Lifetime, ASharedObjectOutlivesTheCallbackThatDropsIt) {
    struct Counter : std::enable_shared_from_this<Counter> {
        int calls = 0;
    };
    auto counter = std::make_shared<Counter>();
    int seen = 0;
    auto callback = guarded(counter.get(), [&, raw = counter.get()] {
        // This drops the last outside reference, so raw stays valid only because the guard holds
        // the object for the length of the call. The second call finds it gone and adds nothing.
        counter.reset();
        seen += ++raw->calls;
    });
    callback();
    callback();
    EXPECT_EQ(seen, 1);
}

TEST(Lifetime, DestroyLaterWaitsForTheNextTurn) {
    SimulatedLoop loop;
    auto object = std::make_unique<Lifetime>();
    const auto watch = object->watch();
    destroyLater(loop, object);
    EXPECT_FALSE(object);
    EXPECT_FALSE(watch.expired());
    loop.advance(std::chrono::milliseconds(1));
    EXPECT_TRUE(watch.expired());
}

TEST(Subscriptions, AListenerMayClearItsOwnBag) {
    constexpr EventType<Event> ping{"ping"};
    EventDispatcher source;
    Subscriptions bag;
    int calls = 0;
    for (int i = 0; i < 2; ++i) {
        bag += source.subscribe(ping, [&](Event&) {
            ++calls;
            // Clearing ends both subscriptions during the dispatch, so the second listener is not
            // reached.
            bag.clear();
        });
    }
    source.dispatch(Event(ping));
    EXPECT_EQ(calls, 1);
}

}  // namespace
}  // namespace base
