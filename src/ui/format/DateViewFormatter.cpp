/*
 * Moves dates between UTC, the server's clock and the chosen view. UTC is the hub: `viewFromUTC`
 * and `viewToUTC` handle the chosen clock, two further conversions handle the server's time zone,
 * and the public methods combine them. Which combination applies depends on `isServerTimeUTC()`,
 * read from the model's properties on each call. When it is false, the chosen format has no effect
 * on the result of the public methods.
 */
#include "ui/format/DateViewFormatter.h"

#include "base/Convertor.h"
#include "base/TimeZoneManager.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"

namespace ui {

using base::CivilTime;
using base::TimeZoneManager;

CivilTime DateViewFormatter::viewFromUTC(CivilTime utc) const {
    const auto& zones = TimeZoneManager::instance();
    switch (mFormat) {
        case DateViewFormat::UTC:
            return utc;
        case DateViewFormat::Local:
            return zones.convertUTCToDeviceTime(utc);
        case DateViewFormat::Financial:
            return zones.convertUTCToFinancialTime(utc, mModel.properties().tradingDayEnd());
        case DateViewFormat::NewYork:
            return zones.convertUTCToTimeZone(utc, TimeZoneManager::ZONE_EST);
        // `Server` lands here; `viewToUTC` must treat it the same way to remain the reverse.
        default:
            return convertUTCToServer(utc);
    }
}

// Each case undoes the one in `viewFromUTC`, so a new format has to be added to both. The
// financial case also needs the same end of the trading day in both directions.
CivilTime DateViewFormatter::viewToUTC(CivilTime viewTime) const {
    const auto& zones = TimeZoneManager::instance();
    switch (mFormat) {
        case DateViewFormat::UTC:
            return viewTime;
        case DateViewFormat::Local:
            return zones.convertDeviceTimeToUTC(viewTime);
        case DateViewFormat::Financial:
            return zones.convertFinancialTimeToUTC(viewTime, mModel.properties().tradingDayEnd());
        case DateViewFormat::NewYork:
            return zones.convertTimeZoneToUTC(viewTime, TimeZoneManager::ZONE_EST);
        default:
            return convertServerToUTC(viewTime);
    }
}

CivilTime DateViewFormatter::getDateView(CivilTime date) const {
    // With the flag off, the row's date is already on the server's clock, and a conversion would
    // shift it a second time.
    return mModel.properties().isServerTimeUTC() ? viewFromUTC(date) : date;
}

CivilTime DateViewFormatter::convertUTCToView(CivilTime utc) const {
    // Unlike a row's date, the argument is UTC in either case, so it needs a shift to the server's
    // clock even when the flag is off.
    return mModel.properties().isServerTimeUTC() ? viewFromUTC(utc) : convertUTCToServer(utc);
}

CivilTime DateViewFormatter::convertViewToUTC(CivilTime viewTime) const {
    return mModel.properties().isServerTimeUTC() ? viewToUTC(viewTime) : convertServerToUTC(viewTime);
}

std::string DateViewFormatter::formatDateTime(std::optional<CivilTime> date, model::RowDataType type) const {
    if (!date) return {};
    const auto shown = getDateView(*date);
    // Any type other than `DATETIME` loses its date part and shows the time alone.
    return type == model::RowDataType::DATETIME ? base::Convertor::toDateTimeString(shown)
                                                : base::Convertor::toDateTimeString(shown, "JJ:NN:SS");
}

// A reading that the server's clock shows twice would not come back as it was, so one that needs no shift has none.
CivilTime DateViewFormatter::convertFromServer(CivilTime serverTime) const {
    const bool isSame = mFormat == DateViewFormat::Server || !mModel.properties().isServerTimeUTC();
    // With a server two hours ahead of UTC and the UTC view, 14:00 becomes 12:00.
    return isSame ? serverTime : viewFromUTC(convertServerToUTC(serverTime));
}

CivilTime DateViewFormatter::convertToServer(CivilTime viewTime) const {
    // Must be the same condition as in `convertFromServer`; otherwise a date would be shifted one
    // way and not back.
    const bool isSame = mFormat == DateViewFormat::Server || !mModel.properties().isServerTimeUTC();
    return isSame ? viewTime : convertUTCToServer(viewToUTC(viewTime));
}

CivilTime DateViewFormatter::convertUTCToServer(CivilTime utc) const {
    return TimeZoneManager::instance().convertUTCToTimeZone(utc, mModel.properties().serverTimeZone());
}

CivilTime DateViewFormatter::convertServerToUTC(CivilTime serverTime) const {
    return TimeZoneManager::instance().convertTimeZoneToUTC(serverTime, mModel.properties().serverTimeZone());
}

}  // namespace ui
