/*
 * Checks the registry on a repeating timer, reports each reminder that is near and then cancels it
 * there.
 */
#include "mobile/settings/reminders/LocalNotificationScheduler.h"

#include "base/Loop.h"

namespace mobile {
namespace {

constexpr std::chrono::milliseconds SCHEDULE_PERIOD{50'000}, SCHEDULE_ALPHA{10'000};

}  // namespace

void LocalNotificationScheduler::start() {
    mTimer = mLoop.after({}, [this] { check(); });
}

void LocalNotificationScheduler::check() {
    // Reaches 60 seconds ahead with 50 between checks; the 10 seconds of overlap cover a late
    // timer.
    const auto horizon = mRegistry.now() + SCHEDULE_PERIOD + SCHEDULE_ALPHA;
    for (const auto& reminder : std::vector(mRegistry.scheduledNotifications())) {
        if (reminder.fireDate <= mCreated || reminder.fireDate > horizon) continue;
        mTrigger(reminder);
        mRegistry.cancel(reminder.id);
    }
    mTimer = mLoop.after(SCHEDULE_PERIOD, [this] { check(); });
}

}  // namespace mobile
