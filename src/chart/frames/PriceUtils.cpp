#include "chart/frames/PriceUtils.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "base/AsciiCase.h"
#include "base/TimeZoneManager.h"
#include "chart/frames/MathUtils.h"
#include "prices/history/IHistoryBar.h"
#include "prices/history/IHistoryPrice.h"

namespace chart {
namespace {

using base::CivilTime;
using prices::IHistory;

double millisecondsBetween(CivilTime from, CivilTime to) { return static_cast<double>((to - from).count()); }

// Stops some thousand years away, so that no index makes a date overflow.
CivilTime periodsLater(CivilTime date, double periods, double duration) {
    constexpr double limit = 1e14;
    return date +
           std::chrono::milliseconds(static_cast<std::int64_t>(std::clamp(periods * duration, -limit, limit)));
}

// Months and years have no fixed duration. A single bar takes the calendar's average.
double meanSpacing(const IHistory& history, int first, int last) {
    const double span = millisecondsBetween(history.getDate(first), history.getDate(last));
    if (last > first && span > 0) return span / (last - first);
    constexpr double year = 365.25 * 24 * 3600 * 1000;
    const auto period = history.getGrouping();
    return period.getLength() * (period.getUnit() == prices::PeriodUnit::YEAR ? year : year / 12);
}

int firstAvailable(const IHistory& history) {
    return std::clamp(history.getFirstAvailable(), 0, history.getLength() - 1);
}

// Of two that are equally near, the later one.
std::optional<int> nearestWithData(const IHistory& history, int index) {
    const int length = history.getLength();
    index = std::min(index, length - 1);
    for (int distance = 0; index + distance < length || index - distance >= 0; ++distance) {
        if (history.hasData(index + distance)) return index + distance;
        if (history.hasData(index - distance)) return index - distance;
    }
    return std::nullopt;
}

CivilTime presentServerTime() {
    const auto& zones = base::TimeZoneManager::instance();
    return prices::Period::dateConverter().convertUTCToServer(zones.convertDeviceTimeToUTC(zones.deviceTime()));
}

}  // namespace

double PriceUtils::getLatestPrice(const IHistory& history) {
    const int last = history.getLength() - 1;
    if (last < 0) return 0;
    if (const auto* bars = dynamic_cast<const prices::IHistoryBar*>(&history)) return bars->getClose(last);
    const auto* bothSides = dynamic_cast<const prices::IHistoryPrice*>(&history);
    if (bothSides && history.getPriceType() == prices::PriceType::BOTH)
        return bothSides->bidHistory()->getTick(last);
    const auto* ticks = dynamic_cast<const prices::IHistoryTick*>(&history);
    return ticks ? ticks->getTick(last) : 0;
}

int PriceUtils::getPeriod(const IHistory& history, CivilTime date) {
    const int last = history.getLength() - 1;
    if (last < 0) return -1;
    const auto firstDate = history.getDate(0), lastDate = history.getDate(last);
    if (date >= firstDate && date <= lastDate) return history.getPeriod(date);

    if (const auto duration = static_cast<double>(history.getGrouping().duration()); duration != 0) {
        if (date > lastDate) return last + wholePart(millisecondsBetween(lastDate, date) / duration);
        return wholePart(std::floor(millisecondsBetween(firstDate, date) / duration));
    }
    const int first = firstAvailable(history);
    const double periods = millisecondsBetween(history.getDate(first), date) / meanSpacing(history, first, last);
    return wholePart(roundHalfUp(first + periods));
}

CivilTime PriceUtils::getDate(const IHistory& history, int period) {
    if (history.hasData(period)) return history.getDate(period);
    if (history.getLength() <= 0) return presentServerTime();

    const auto duration = static_cast<double>(history.getGrouping().duration());
    if (duration == 0) {
        const int first = firstAvailable(history);
        const double spacing = std::ceil(meanSpacing(history, first, history.getLength() - 1));
        return periodsLater(history.getDate(first), static_cast<double>(period) - first, spacing);
    }
    if (period <= 0) return periodsLater(history.getDate(0), period, duration);
    const auto known = nearestWithData(history, period);
    return known ? periodsLater(history.getDate(*known), period - *known, duration) : presentServerTime();
}

prices::PeriodUnit PriceUtils::getPeriodUnit(std::string_view text) {
    return base::toUpper(text) == "HOUR" ? prices::PeriodUnit::HOUR : prices::PeriodUnit::TICK;
}

}  // namespace chart
