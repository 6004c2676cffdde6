/*
 * Answers by name the two fields that a list shows. The time becomes text at each request, so a
 * date converter that was replaced in the view configuration takes effect at the next read.
 */
#include "mobile/shell/NotificationRecord.h"

#include "base/Convertor.h"
#include "base/TimeZoneManager.h"
#include "mobile/shell/ViewConfig.h"
#include "ui/format/DateViewFormatter.h"

namespace mobile {

std::string NotificationRecord::timeText() const {
    const auto& zones = base::TimeZoneManager::instance();
    // The stored time is local and both conversions below start from UTC. Until a date converter
    // exists, the device's own time is shown.
    const auto utc = zones.convertLocalTimeZoneToUTC(mTime);
    const auto& converter = mViewConfig.dateConverter;
    return base::Convertor::toDateTimeString(converter ? converter->convertUTCToView(utc)
                                                       : zones.convertUTCToDeviceTime(utc));
}

base::Value NotificationRecord::get(std::string_view name) const {
    if (name == "text") return mText;
    return name == "timeText" ? base::Value(timeText()) : base::Value();
}

}  // namespace mobile
