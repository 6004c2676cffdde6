// The reminders of the application, from its start on and across sessions: it restores them, saves each change,
// and shows each one in a message box when it is due or when a launch URL names it.
//
//     CalendarReminders::instance().registry().schedule(LocalNotification::forEvent(...));
#pragma once

#include "base/Subscriptions.h"
#include "mobile/settings/reminders/LocalNotificationScheduler.h"

namespace mobile {

class TradingApplication;
struct Registries;

class CalendarReminders {
public:
    explicit CalendarReminders(TradingApplication& application);

    static CalendarReminders& instance();
    static void registerSteps(const Registries& registries);

    LocalNotificationRegistry& registry() { return mRegistry; }

private:
    void presentAndCancel(std::string_view id);

    LocalNotificationRegistry mRegistry;
    LocalNotificationScheduler mScheduler;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
