// A reminder of an event in the economic calendar.
#pragma once

#include <chrono>
#include <string>
#include <string_view>

#include "base/CivilTime.h"

namespace ui {
class DateViewFormatter;
}

namespace mobile {

struct LocalNotification {
    // Its text is the event's time on the trader's clock, then the description. `eventDate` is UTC.
    static LocalNotification forEvent(base::CivilTime eventDate, std::string_view description,
                                      std::chrono::milliseconds leadTime, const ui::DateViewFormatter& dates);
    static std::string generateId(base::CivilTime eventDate, std::string_view description);

    LocalNotification withLeadTime(std::chrono::milliseconds leadTime) const;

    std::string id;
    base::CivilTime fireDate, eventDate;  // UTC
    std::string text;
};

// The number by which ids and the stored form name a UTC reading: the moment at which the device's clock shows it.
double reminderTimeValue(base::CivilTime utc);

}  // namespace mobile
