// Passwords that only this device can read, with the help of its key ring. Without a key ring `available` is false
// and nothing is stored.
//
// The owner of the key ring may have to unlock it first: at once, minutes later or never. So reading and writing
// call back. He is not asked before something was saved.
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
    virtual bool isKnown() const = 0;  // false in the first moments, in which the device looks for its key ring
    bool mayBeAvailable() const { return available() || !isKnown(); }
    virtual bool contains(const std::string& key) const = 0;  // also while the key ring is locked
    // Calls when the key ring can be read, but never inside this call.
    [[nodiscard]] virtual Subscription read(std::string key, Read answer) = 0;
    virtual void write(std::string key, std::string secret, Done done = {}) = 0;
    virtual void remove(std::string key, Done done = {}) = 0;
    virtual void removeAll(std::string prefix, std::string suffix, Done done = {}) = 0;  // of keys with both
    virtual void checkReadable(Done done) = 0;  // false when the store is damaged, not when it is empty or locked
};

}  // namespace base
