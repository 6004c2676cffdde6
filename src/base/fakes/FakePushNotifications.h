// A push service that hands out a fixed token and delivers nothing: for tests and for the practice broker.
#pragma once

#include "base/ports/PushNotifications.h"

namespace base {

class FakePushNotifications final : public PushNotifications {
public:
    bool isEnabled() const override { return !token.empty(); }
    void registerDevice(std::string_view) override {
        ++registrations;
        if (isEnabled() && onToken) onToken(token);
    }

    std::string token;  // empty: the user does not allow notifications
    int registrations = 0;
};

}  // namespace base
