/*
 * Converts reminders to XML text and back. Each date is written in two forms, one that depends on
 * the device's zone and one in plain UTC milliseconds; reading takes the second where it exists.
 * Text that can't be parsed gives an empty list, and a single unusable entry is skipped without
 * losing the others.
 */
#include "mobile/settings/reminders/StoredReminders.h"

#include <cmath>
#include <optional>

#include "base/NumberText.h"
#include "base/TimeZoneManager.h"
#include "base/XmlNode.h"

namespace mobile {
namespace {

// "date" and "eventDate" depend on the device's zone, so each has a twin with "UTC" appended, which is preferred.
std::optional<base::CivilTime> readReminderDate(const base::XmlNode& element, const std::string& name) {
    constexpr double year3000 = 32'503'680'000'000;
    const bool isUTC = element.hasAttribute(name + "UTC");
    const double value = base::toNumber(element.attribute(isUTC ? name + "UTC" : name));
    // Written as a negated range so that NaN, for which each comparison is false, is rejected
    // along with zero, negative and far-off values.
    if (!(value > 0 && value < year3000)) return std::nullopt;
    const base::CivilTime time(std::llround(value));
    // Undoes reminderTimeValue for an entry that has only the zone-dependent form: two hours ahead
    // of UTC, the number for 10:00 becomes 12:00 again.
    return isUTC ? time : base::TimeZoneManager::instance().convertUTCToDeviceTime(time);
}

}  // namespace

std::string writeReminders(const std::vector<LocalNotification>& reminders) {
    const auto root = base::XmlNode::element("local-notifications");
    for (const auto& reminder : reminders) {
        auto& element = *root->add("notification");
        element.setAttribute("notificationId", reminder.id);
        element.setAttribute("date", base::toText(reminderTimeValue(reminder.fireDate)));
        element.setAttribute("eventDate", base::toText(reminderTimeValue(reminder.eventDate)));
        element.setAttribute("text", reminder.text);
        element.setAttribute("dateUTC", std::to_string(reminder.fireDate.milliseconds()));
        element.setAttribute("eventDateUTC", std::to_string(reminder.eventDate.milliseconds()));
    }
    return root->toText();
}

std::vector<LocalNotification> readReminders(std::string_view text) {
    std::vector<LocalNotification> reminders;
    const auto root = base::XmlNode::parse(text);
    if (!root.ok()) return reminders;
    for (const auto& element : root.value()->elements("notification")) {
        const auto& id = element->attribute("notificationId");
        const auto fireDate = readReminderDate(*element, "date"),
                   eventDate = readReminderDate(*element, "eventDate");
        // An id and both dates are required, as cancelling needs the one and the scheduler and
        // findForEvent the others; the text may be empty.
        if (!id.empty() && fireDate && eventDate)
            reminders.push_back({id, *fireDate, *eventDate, element->attribute("text")});
    }
    return reminders;
}

}  // namespace mobile
