/*
 * Checks how events reach their listeners: by priority, then in the order of subscription, and
 * only while the Subscription object lives. A small event type and a listening class serve as
 * examples. The last test lets listeners end, add and destroy things in the middle of a dispatch.
 */
#include "base/EventDispatcher.h"

#include <gtest/gtest.h>

#include <string>

using namespace std::string_literals;

namespace {

struct PriceEvent : base::Event {
    // Only declared here, because its body needs priceChanged, and that constant in turn needs the
    // name of this type.
    explicit PriceEvent(double price);
    double price;
};
inline constexpr base::EventType<PriceEvent> priceChanged{"priceChanged"};
PriceEvent::PriceEvent(double price) : Event(priceChanged, false, true), price(price) {}

// How a class listens: a method and a member that ends with it.
struct PriceLabel {
    explicit PriceLabel(base::EventDispatcher& source)
        : mChanged(source.subscribe(priceChanged, this, &PriceLabel::onPrice)) {}
    void onPrice(PriceEvent& event) { shown = event.price; }

    double shown = 0;

private:
    // Declared last, so it is destroyed first: the subscription ends while the members that
    // onPrice() writes to still exist.
    base::Subscription mChanged;
};

TEST(EventDispatcher, ListenersReceiveTheirEventsUntilTheSubscriptionEnds) {
    base::EventDispatcher source;
    {
        PriceLabel label(source);
        source.dispatch(PriceEvent(1.25));
        EXPECT_EQ(label.shown, 1.25);
    }
    // The label is gone by now. A listener left behind would make the next dispatch call a
    // destroyed object.
    EXPECT_FALSE(source.hasListeners("priceChanged"));
    source.dispatch(PriceEvent(2));
}

TEST(EventDispatcher, CallsByPriorityThenInOrderAndCanBeStopped) {
    base::EventDispatcher source;
    std::string calls;
    // The name is captured by value because the parameter is gone when the returned listener runs.
    auto note = [&](const char* name) { return [&calls, name](PriceEvent&) { calls += name; }; };
    auto a = source.subscribe(priceChanged, note("a"));
    auto b = source.subscribe(priceChanged, note("b"));
    auto first = source.subscribe(priceChanged, note("!"), {.priority = 1});
    source.dispatch(PriceEvent(1));
    EXPECT_EQ(calls, "!ab");

    // Priority 2 puts this listener in front of "!", and stopping at once keeps the others silent,
    // so the text stays "!ab". preventDefault() is what makes dispatch() return false.
    a = source.subscribe(priceChanged,
                         [](PriceEvent& event) {
                             event.preventDefault();
                             event.stopAtOnce();
                         },
                         {.priority = 2});
    EXPECT_FALSE(source.dispatch(PriceEvent(1)));
    EXPECT_EQ(calls, "!ab");
}

TEST(EventDispatcher, ListenersMayChangeEverythingDuringADispatch) {
    auto source = std::make_unique<base::EventDispatcher>();
    std::string calls;
    // Declared before the listeners that capture them. They also outlive the source, so a
    // subscription must be able to end after its source has gone.
    base::Subscription second, late;
    auto first = source->subscribe(priceChanged, [&](PriceEvent&) {
        calls += "1";
        second.end();                                                                   // not called any more
        late = source->subscribe(priceChanged, [&](PriceEvent&) { calls += "late"; });  // waits for the next event
    });
    second = source->subscribe(priceChanged, [&](PriceEvent&) { calls += "2"; });
    source->dispatch(PriceEvent(1));
    EXPECT_EQ(calls, "1");

    // The higher priority lets this listener destroy the source before "late", which is still
    // subscribed, has its turn.
    first = source->subscribe(priceChanged, [&](PriceEvent&) { source.reset(); }, {.priority = 1});
    source->dispatch(PriceEvent(1));
    EXPECT_EQ(calls, "1") << "a listener was called after its source had gone";
}

}  // namespace
