/*
 * Creates reminders and derives their ids. An id is the hex MD5 of the event's time number and its
 * description, so the same event yields the same id as long as the device's zone stays the same.
 */
#include "mobile/settings/reminders/LocalNotification.h"

#include <bit>
#include <cstdint>

#include "base/Convertor.h"
#include "base/Digests.h"
#include "base/TimeZoneManager.h"
#include "ui/format/DateViewFormatter.h"

namespace mobile {

double reminderTimeValue(base::CivilTime utc) {
    // Reads the UTC clock time as if it were device time: two hours ahead of UTC, 12:00 becomes
    // the number for 10:00 UTC.
    return static_cast<double>(base::TimeZoneManager::instance().convertDeviceTimeToUTC(utc).milliseconds());
}

std::string LocalNotification::generateId(base::CivilTime eventDate, std::string_view description) {
    const auto bits = std::bit_cast<std::uint64_t>(reminderTimeValue(eventDate));
    std::string bytes;
    // Most significant byte first: 1.0, with the bits 3FF0000000000000, starts with the bytes 3F
    // and F0.
    for (int shift = 56; shift >= 0; shift -= 8) bytes += static_cast<char>(bits >> shift);
    return base::toHex(base::md5(bytes.append(description)));
}

LocalNotification LocalNotification::forEvent(base::CivilTime eventDate, std::string_view description,
                                              std::chrono::milliseconds leadTime,
                                              const ui::DateViewFormatter& dates) {
    const auto time = base::Convertor::toDateTimeString(dates.convertUTCToView(eventDate), "JJ:NN");
    return {generateId(eventDate, description), eventDate - leadTime, eventDate,
            time + " " + std::string(description)};
}

LocalNotification LocalNotification::withLeadTime(std::chrono::milliseconds leadTime) const {
    // The id is kept, so scheduling the copy replaces the earlier reminder.
    return {id, eventDate - leadTime, eventDate, text};
}

}  // namespace mobile
