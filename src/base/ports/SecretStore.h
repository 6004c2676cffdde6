// Passwords in the device's key ring. Without a key ring `available` is false and nothing is stored.
//
// Key rings answer late, so every result comes in a callback. The device may even have to look for its key ring
// first. Until that is known, `available` is false, and reads, writes and removals wait in their order.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "base/EventDispatcher.h"

namespace base {

inline constexpr EventType<Event> secretStoreChange{"secretStoreChange"};  // `isKnown` or `available` has changed

class SecretStore : public EventDispatcher {
public:
    using Read = std::function<void(std::optional<std::string>)>;
    using Done = std::function<void(bool)>;

    virtual bool available() const = 0;
    virtual bool isKnown() const = 0;
    bool mayBeAvailable() const { return available() || !isKnown(); }
    // The callback never runs inside this call.
    [[nodiscard]] virtual Subscription read(std::string key, Read answer) = 0;
    virtual void write(std::string key, std::string secret, Done done = {}) = 0;
    virtual void remove(std::string key, Done done = {}) = 0;
    virtual void removeAll(std::string prefix, std::string suffix, Done done = {}) = 0;  // of keys with both
    virtual void checkReadable(Done done) = 0;  // false when the store is damaged, not when it is empty or locked
};

}  // namespace base
