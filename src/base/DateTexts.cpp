#include "base/DateTexts.h"

#include "base/Context.h"
#include "base/TimeZoneManager.h"

namespace base {

DateTexts& DateTexts::current() { return Context::current().get<DateTexts>(); }

void DateTexts::update(Instant now) {
    const auto quarter = std::chrono::floor<Quarters>(now);
    const bool isOther = std::exchange(mLatest, quarter) != quarter;
    const bool hasMoved = TimeZoneManager::instance().updateDeviceZone();
    if (hasMoved) dispatch(Event(ZONE_CHANGED));
    if (hasMoved || isOther) dispatch(Event(OUTDATED));
}

}  // namespace base
