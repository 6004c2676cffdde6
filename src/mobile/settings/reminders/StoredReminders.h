// The XML text in which the option "calendarReminders" keeps the reminders.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "mobile/settings/reminders/LocalNotification.h"

namespace mobile {

std::string writeReminders(const std::vector<LocalNotification>& reminders);
std::vector<LocalNotification> readReminders(std::string_view text);  // skips what it cannot read

}  // namespace mobile
