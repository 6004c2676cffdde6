// The source of events: listeners subscribe to typed constants and are called synchronously,
// by priority, then in order of subscribing.
//
// During a dispatch listeners may subscribe, end subscriptions, dispatch further events or destroy the
// dispatcher. A listener added meanwhile waits for the next event; one that ended is not called any more.
#pragma once

#include <functional>
#include <memory>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "base/Event.h"
#include "base/Subscription.h"

namespace base {

struct When {
    int priority = 0;  // higher ones first
    // Listen in the capture phase, from the root to the target; only display objects have that phase.
    bool capture = false;
};

class EventDispatcher {
public:
    EventDispatcher() = default;
    EventDispatcher(const EventDispatcher&) = delete;
    EventDispatcher& operator=(const EventDispatcher&) = delete;
    virtual ~EventDispatcher();

    // The listener must outlive the subscription: usually the subscription is its member.
    template <class E, class L, class Base, class Arg>
    [[nodiscard]] Subscription subscribe(EventType<E> type, L* listener, void (Base::*method)(Arg&),
                                         When when = {}) {
        static_assert(std::is_base_of_v<Arg, E>, "the listener takes another kind of event");
        return subscribe(type, [listener, method](E& event) { (listener->*method)(event); }, when);
    }

    template <class E>
    [[nodiscard]] Subscription subscribe(EventType<E> type, std::type_identity_t<std::function<void(E&)>> listener,
                                         When when = {}) {
        if constexpr (std::is_same_v<E, Event>) {
            return add(type.name, std::move(listener), when);
        } else {
            return add(
                type.name,
                [listener = std::move(listener)](Event& event) {
                    if (typeid(event) == typeid(E))
                        listener(static_cast<E&>(event));
                    else if (auto* derived = dynamic_cast<E*>(&event))
                        listener(*derived);
                },
                when);
        }
    }

    // Keeps a subscription as long as this object lives; its closure may hold the listener.
    void keep(Subscription subscription) { mKept.push_back(std::move(subscription)); }

    bool hasListeners(std::string_view type) const;

    // False when a listener prevented the default action of a cancelable event.
    virtual bool dispatch(Event& event);
    bool dispatch(Event&& event) { return dispatch(event); }

protected:
    enum class Phase { capture, bubble, all };

    // For dispatchers that propagate events: set the target once, then call `deliver` on each object in turn.
    static void setTarget(Event& event, EventDispatcher* target) { event.mTarget = target; }
    // Calls the listeners of this object for one phase. `this` may have been destroyed when it returns.
    void deliver(Event& event, Phase phase);

private:
    struct Listener;
    struct Registry;

    Subscription add(const char* type, std::function<void(Event&)> call, When when);

    std::shared_ptr<Registry> mRegistry;  // made by the first subscription
    std::vector<Subscription> mKept;
};

}  // namespace base
