// Reports reminders up to a minute before they are due, and removes them from the registry. A reminder that became
// due while it was stopped is reported at the next start; one that expired before it was created is not.
#pragma once

#include <functional>

#include "mobile/settings/reminders/LocalNotificationRegistry.h"

namespace mobile {

class LocalNotificationScheduler {
public:
    using Trigger = std::function<void(const LocalNotification&)>;

    LocalNotificationScheduler(base::Loop& loop, LocalNotificationRegistry& registry, Trigger trigger)
        : mLoop(loop), mRegistry(registry), mTrigger(std::move(trigger)), mCreated(registry.now()) {}

    void start();  // the first check is in the next turn of the loop
    void stop() { mTimer.end(); }

private:
    void check();

    base::Loop& mLoop;
    LocalNotificationRegistry& mRegistry;
    const Trigger mTrigger;
    const base::CivilTime mCreated;  // UTC
    base::Subscription mTimer;
};

}  // namespace mobile
