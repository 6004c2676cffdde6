#include "base/EventDispatcher.h"

#include <algorithm>
#include <string_view>

namespace base {

struct EventDispatcher::Listener final : Subscription::Link {
    std::string_view type;
    std::function<void(Event&)> call;
    When when;
    bool active = true;
    std::weak_ptr<Registry> registry;

    void end() noexcept override;
};

// The list is copied when it changes while a dispatch walks it, so that the walk needs no care.
struct EventDispatcher::Registry {
    using Listeners = std::vector<std::shared_ptr<Listener>>;
    std::shared_ptr<Listeners> listeners = std::make_shared<Listeners>();

    Listeners& writable() {
        if (listeners.use_count() > 1) listeners = std::make_shared<Listeners>(*listeners);
        return *listeners;
    }
};

void EventDispatcher::Listener::end() noexcept {
    if (!std::exchange(active, false)) return;
    if (auto owner = registry.lock())
        std::erase_if(owner->writable(), [this](auto& each) { return each.get() == this; });
}

EventDispatcher::~EventDispatcher() {
    if (!mRegistry) return;
    for (auto& each : *mRegistry->listeners) each->active = false;
}

Subscription EventDispatcher::add(const char* type, std::function<void(Event&)> call, When when) {
    if (!mRegistry) mRegistry = std::make_shared<Registry>();
    auto listener = std::make_shared<Listener>();
    listener->type = type;
    listener->call = std::move(call);
    listener->when = when;
    listener->registry = mRegistry;
    auto& all = mRegistry->writable();
    auto place =
        std::find_if(all.begin(), all.end(), [&](auto& each) { return each->when.priority < when.priority; });
    all.insert(place, listener);
    return Subscription(std::move(listener));
}

bool EventDispatcher::hasListeners(std::string_view type) const {
    return mRegistry && std::ranges::any_of(*mRegistry->listeners, [&](auto& each) { return each->type == type; });
}

bool EventDispatcher::dispatch(Event& event) {
    setTarget(event, this);
    deliver(event, Phase::all);
    return !event.defaultPrevented();
}

void EventDispatcher::deliver(Event& event, Phase phase) {
    if (!mRegistry) return;
    event.mCurrentTarget = this;
    auto listeners = mRegistry->listeners;
    for (auto& each : *listeners) {
        if (event.mStoppedAtOnce) break;
        if (!each->active || each->type != event.type()) continue;
        if (phase != Phase::all && each->when.capture != (phase == Phase::capture)) continue;
        auto running = each;  // lives until its call returns, whatever it ends
        running->call(event);
    }
}

}  // namespace base
