#include "mobile/shell/NotificationRecord.h"

#include "base/Convertor.h"
#include "base/Loop.h"
#include "base/TimeZoneManager.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "ui/format/DateViewFormatter.h"

namespace mobile {

NotificationRecord::NotificationRecord(std::string text)
    : mText(std::move(text)), mTime(TradingApplication::instance().ports().loop.wallClock()) {}

std::string NotificationRecord::timeText() const {
    const auto& zones = base::TimeZoneManager::instance();
    const auto utc = zones.convertLocalTimeZoneToUTC(mTime);
    const auto& converter = TradingApplication::instance().viewConfig().dateConverter;
    return base::Convertor::toDateTimeString(
        converter ? converter->convertUTCToView(utc) : zones.convertUTCToDeviceTime(utc), "M/DD/YYYY JJ:NN");
}

base::Value NotificationRecord::get(std::string_view name) const {
    if (name == "text") return mText;
    return name == "timeText" ? base::Value(timeText()) : base::Value();
}

}  // namespace mobile
