#include "prices/archive/HistorySliceDate.h"

#include <chrono>

#include "base/NumberText.h"
#include "prices/archive/ISOWeekDate.h"

namespace prices {

using std::chrono::days;

HistorySliceDate::HistorySliceDate(bool weekly, base::CivilTime date)
    : mWeekly(weekly),
      mFirstDay(weekly ? date.startOfDay() - days((date.weekday() + 6) % 7)
                       : base::CivilTime::of(date.fields().year, 1, 1)) {}

std::optional<HistorySliceDate> HistorySliceDate::create(const Period& period, base::CivilTime date) {
    if (period == Period(1, PeriodUnit::MINUTE)) return HistorySliceDate(true, date);
    if (period == Period(1, PeriodUnit::HOUR)) return HistorySliceDate(false, date);
    return std::nullopt;
}

std::optional<HistorySliceDate> HistorySliceDate::createPrevious(const Period& period, base::CivilTime date) {
    const auto fields = date.fields();
    if (period.getUnit() != PeriodUnit::MINUTE)
        return create(period, base::CivilTime::of(fields.month == 12 ? fields.year : fields.year - 1, 1, 1));

    const bool isNextTradingDay = date.weekday() == 0 && fields.hour >= 17;
    return create(period, date - days(isNextTradingDay ? 3 : 7));
}

std::optional<HistorySliceDate> HistorySliceDate::createCurrent(const Period& period, base::CivilTime utcNow) {
    const bool weekIsRunning =
        period.getUnit() == PeriodUnit::MINUTE && utcNow.weekday() >= 1 && utcNow.weekday() <= 5;
    return create(period, utcNow - days(weekIsRunning ? 7 : 0));
}

HistorySliceDate HistorySliceDate::next() const { return {mWeekly, mFirstDay + days(mWeekly ? 7 : 366)}; }
HistorySliceDate HistorySliceDate::previous() const { return {mWeekly, mFirstDay - days(1)}; }

std::string HistorySliceDate::serverPath() const {
    if (!mWeekly) return "/" + base::toText(mFirstDay.fields().year) + ".7z";
    const auto [year, weekNumber] = ISOWeekDate::getWeekDate(mFirstDay);
    return "/" + base::toText(year) + "/" + base::toText(weekNumber) + ".7z";
}

}  // namespace prices
