// The device's service for notifications that a server sends. This class itself is the device without one.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace base {

class PushNotifications {
public:
    using Parameters = std::map<std::string, std::string, std::less<>>;

    virtual ~PushNotifications() = default;

    virtual bool isEnabled() const { return false; }               // whether the user allows them
    virtual void registerDevice(std::string_view /*senderId*/) {}  // `onToken` follows if it succeeds
    virtual void cancelAll() {}                                    // removes the delivered ones

    std::function<void(std::string_view token)> onToken;
    std::function<void(const Parameters&)> onLaunch;  // a notification has started the application
};

}  // namespace base
