// Notifies those who show dates when the texts that they have written may be wrong from now on.
#pragma once

#include <chrono>
#include <optional>

#include "base/EventDispatcher.h"
#include "base/Instant.h"

namespace base {

class DateTexts final : public EventDispatcher {
public:
    static constexpr EventType<Event> ZONE_CHANGED{"deviceZoneChanged"};
    // After a change of the zone, and every quarter of an hour, because a text can say "Today" or "2 hours ago":
    // the midnights of all clocks that can be shown are at such a time.
    static constexpr EventType<Event> OUTDATED{"dateTextsOutdated"};

    static DateTexts& current();

    // Reads the device's time zone again. Called once a minute, and when the trader returns to the client.
    void update(Instant now);

private:
    using Quarters = std::chrono::duration<std::int64_t, std::ratio<900>>;

    std::optional<std::chrono::sys_time<Quarters>> mLatest;
};

}  // namespace base
