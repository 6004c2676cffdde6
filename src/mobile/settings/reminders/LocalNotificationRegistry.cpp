/*
 * Keeps the reminder list and the device's own notifications in step: scheduling and cancelling
 * change both and then dispatch CHANGE, on which the list can be saved. Times are compared in UTC,
 * taken from the loop's wall clock.
 */
#include "mobile/settings/reminders/LocalNotificationRegistry.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/TimeZoneManager.h"
#include "base/ports/Tools.h"
#include "config/texts/ViewResourceId.h"

namespace mobile {

base::CivilTime LocalNotificationRegistry::now() const {
    return base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(mLoop.wallClock());
}

const LocalNotification* LocalNotificationRegistry::find(std::string_view id) const {
    const auto found = std::ranges::find(mReminders, id, &LocalNotification::id);
    return found == mReminders.end() ? nullptr : &*found;
}

// Not by id, because an event's id changes with the device's zone.
const LocalNotification* LocalNotificationRegistry::findForEvent(base::CivilTime eventDate,
                                                                 std::string_view description) const {
    const auto found = std::ranges::find_if(mReminders, [&](const LocalNotification& each) {
        // Skips the time before the first space, so "14:30 Rate decision" is compared as "Rate
        // decision". A text without a space is compared whole, since npos + 1 is 0.
        return each.eventDate == eventDate && each.text.substr(each.text.find(' ') + 1) == description;
    });
    return found == mReminders.end() ? nullptr : &*found;
}

bool LocalNotificationRegistry::schedule(LocalNotification reminder) {
    if (reminder.fireDate <= now()) return false;
    // The cancel dispatches its own CHANGE, so a replacement is announced twice, first without the
    // reminder and then with the new one.
    if (find(reminder.id)) cancel(reminder.id);
    constexpr int badgeNumber = 0;
    // Must come before the push_back, which moves the text and the id away.
    mTools.call("scheduleLocalNotification",
                {static_cast<double>(reminder.fireDate.milliseconds()), reminder.text, badgeNumber, reminder.id,
                 base::localizedText(config::ViewResourceId::BtnLaunch)});
    mReminders.push_back(std::move(reminder));
    dispatch(base::Event(CHANGE));
    return true;
}

// Takes the id by value, because callers pass the id of a reminder that this call may erase.
void LocalNotificationRegistry::cancel(std::string id) {
    std::erase_if(mReminders, [&](const LocalNotification& each) { return each.id == id; });
    mTools.call("cancelLocalNotification", {id});
    dispatch(base::Event(CHANGE));
}

void LocalNotificationRegistry::removeExpired() {
    // Walks a copy, since cancel erases from the list itself.
    for (const auto& reminder : std::vector(mReminders)) {
        if (reminder.fireDate <= now()) cancel(reminder.id);
    }
}

}  // namespace mobile
