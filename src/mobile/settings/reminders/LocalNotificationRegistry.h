// The scheduled reminders, at most one for each id, in the order of their adding. Each is also handed to the
// device's tools, which can show it while the application is not running.
#pragma once

#include <vector>

#include "base/EventDispatcher.h"
#include "mobile/settings/reminders/LocalNotification.h"

namespace base {
class Loop;
class Tools;
}  // namespace base

namespace mobile {

class LocalNotificationRegistry final : public base::EventDispatcher {
public:
    static constexpr base::EventType<base::Event> CHANGE{"change"};

    LocalNotificationRegistry(base::Loop& loop, base::Tools& tools, std::vector<LocalNotification> restored)
        : mLoop(loop), mTools(tools), mReminders(std::move(restored)) {}

    const std::vector<LocalNotification>& scheduledNotifications() const { return mReminders; }
    // Null for none; valid until the next change.
    const LocalNotification* find(std::string_view id) const;
    const LocalNotification* findForEvent(base::CivilTime eventDate, std::string_view description) const;

    // Replaces a reminder with the same id. False, and nothing changes, when its time is not in the future.
    bool schedule(LocalNotification reminder);
    void cancel(std::string id);
    void removeExpired();

    base::CivilTime now() const;  // UTC

private:
    base::Loop& mLoop;
    base::Tools& mTools;
    std::vector<LocalNotification> mReminders;
};

}  // namespace mobile
