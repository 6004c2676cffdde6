// Tools for objects that can be destroyed by a callback, or before a callback arrives. The README of this folder
// says which one to use when.
#pragma once

#include <functional>
#include <memory>
#include <utility>

#include "base/Loop.h"

namespace base {

// A member that lets callbacks and running methods find out whether its owner still exists.
class Lifetime {
public:
    using Watch = std::weak_ptr<const void>;

    Lifetime() = default;
    Lifetime(const Lifetime&) = delete;
    Lifetime& operator=(const Lifetime&) = delete;

    // Take it before calling listeners; `expired()` is true afterwards if one of them destroyed the owner.
    Watch watch() const { return mToken; }

    // Wraps a callback so that it does nothing once the owner is destroyed or `cancelCallbacks` was called.
    template <class Callback>
    auto guard(Callback callback) const {
        return [watch = watch(), callback = std::move(callback)](auto&&... arguments) mutable {
            if (!watch.expired()) callback(std::forward<decltype(arguments)>(arguments)...);
        };
    }

    // Disables the callbacks guarded so far and expires the watches taken so far.
    void cancelCallbacks() { mToken = std::make_shared<char>(); }

private:
    std::shared_ptr<const void> mToken = std::make_shared<char>();
};

// For objects owned by a shared_ptr: wraps a callback so that it does nothing once the object is destroyed, and
// keeps the object alive while it runs. The callback may therefore capture `this`.
template <class Owner, class Callback>
auto guarded(Owner* owner, Callback callback) {
    return [weak = owner->weak_from_this(), callback = std::move(callback)](auto&&... arguments) mutable {
        if (const auto keepAlive = weak.lock()) callback(std::forward<decltype(arguments)>(arguments)...);
    };
}

// Empties the pointer now and destroys the object in the next turn of the event loop, because one of its methods
// may still be on the call stack.
template <class Pointer>
void destroyLater(Loop& loop, Pointer& object) {
    if (object) loop.defer([last = std::shared_ptr<const void>(std::move(object))] {});
}

}  // namespace base
