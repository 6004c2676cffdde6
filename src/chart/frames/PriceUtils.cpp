/*
 * Answers questions about a history by probing its type at run time, and continues its time axis
 * where no bars are loaded. `getPeriod` and `getDate` share one model: periods of fixed length are
 * counted by their duration, while months and years, whose duration is 0, use the mean spacing of
 * the loaded bars. The two must change together, or an index turned into a date would not come
 * back. The other methods choose the view of a history that a source id refers to.
 */
#include "chart/frames/PriceUtils.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "base/AsciiCase.h"
#include "base/StringUtils.h"
#include "base/TimeZoneManager.h"
#include "chart/frames/MathUtils.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/fields/HistoryTickWrapper.h"
#include "indicators/fields/HistoryVolumeTickWrapper.h"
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
    // Monthly bars on January 1, February 1 and March 1 of a common year span 59 days over 2
    // steps, which gives 29.5 days. A span of 0 would lead to a division by zero in `getPeriod`,
    // so it takes the average below.
    if (last > first && span > 0) return span / (last - first);
    constexpr double year = 365.25 * 24 * 3600 * 1000;
    const auto period = history.getGrouping();
    return period.getLength() * (period.getUnit() == prices::PeriodUnit::YEAR ? year : year / 12);
}

int firstAvailable(const IHistory& history) {
    // The history must not be empty, since the clamp would get an upper bound of -1; both callers
    // return earlier in that case.
    return std::clamp(history.getFirstAvailable(), 0, history.getLength() - 1);
}

// Of two that are equally near, the later one.
std::optional<int> nearestWithData(const IHistory& history, int index) {
    const int length = history.getLength();
    index = std::min(index, length - 1);
    for (int distance = 0; index + distance < length || index - distance >= 0; ++distance) {
        // Searches outward on both sides at once. One side can run past its end while the other
        // goes on, so `hasData` must accept indexes outside the history.
        if (history.hasData(index + distance)) return index + distance;
        if (history.hasData(index - distance)) return index - distance;
    }
    return std::nullopt;
}

CivilTime presentServerTime() {
    const auto& zones = base::TimeZoneManager::instance();
    // Bar dates are readings of the server's clock, so the device's time goes through UTC to reach
    // it.
    return prices::Period::dateConverter().convertUTCToServer(zones.convertDeviceTimeToUTC(zones.deviceTime()));
}

}  // namespace

double PriceUtils::getLatestPrice(const IHistory& history) {
    const int last = history.getLength() - 1;
    if (last < 0) return 0;
    // The order of the tests matters: bars give their close, then a history with both sides gives
    // its bid, and only what is left is read as plain ticks. An unknown kind gives 0.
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
    // Within the loaded range the history's own lookup decides, as it knows the gaps.
    if (date >= firstDate && date <= lastDate) return history.getPeriod(date);

    if (const auto duration = static_cast<double>(history.getGrouping().duration()); duration != 0) {
        // Cuts to the bar that contains the time: with hourly bars and bar 99 at 10:00, 12:30 is
        // 2.5 hours later and gives 101.
        if (date > lastDate) return last + wholePart(millisecondsBetween(lastDate, date) / duration);
        // Needs the floor, because a cut toward zero would put times just before the first bar
        // into bar 0: with hourly bars from 10:00, 9:30 gives -0.5 and so -1.
        return wholePart(std::floor(millisecondsBetween(firstDate, date) / duration));
    }
    const int first = firstAvailable(history);
    const double periods = millisecondsBetween(history.getDate(first), date) / meanSpacing(history, first, last);
    // Rounds to the nearest bar because real months differ from the mean. With bars 0 to 12 from
    // February 1 to the next and 365 days between, March 1 lies at 393 / 30.42 = 12.92; a floor
    // would give 12 instead of 13.
    return wholePart(roundHalfUp(first + periods));
}

CivilTime PriceUtils::getDate(const IHistory& history, int period) {
    if (history.hasData(period)) return history.getDate(period);
    if (history.getLength() <= 0) return presentServerTime();

    const auto duration = static_cast<double>(history.getGrouping().duration());
    if (duration == 0) {
        const int first = firstAvailable(history);
        // Whole milliseconds keep the product in `periodsLater` whole, so its cast drops nothing.
        const double spacing = std::ceil(meanSpacing(history, first, history.getLength() - 1));
        return periodsLater(history.getDate(first), static_cast<double>(period) - first, spacing);
    }
    if (period <= 0) return periodsLater(history.getDate(0), period, duration);
    // Covers gaps as well as indexes past the end: with 100 hourly bars that all have data, index
    // 105 is dated 6 hours after bar 99.
    const auto known = nearestWithData(history, period);
    return known ? periodsLater(history.getDate(*known), period - *known, duration) : presentServerTime();
}

PriceUtils::HistoryRef PriceUtils::convertHistory(const HistoryRef& history, const prices::HistoryInfo& source) {
    if (source.sourceType() != prices::HistorySourceType::PRICE) return nullptr;
    // A bar history bound to one field becomes a single series. `SOURCE_BAR` asks for the bars
    // themselves and falls through to the same pointer.
    if (history->getType() == prices::HistoryType::BAR && source.sourceId() != prices::HistoryInfo::SOURCE_BAR)
        return createHistoryWrapper(history, source.sourceId());
    const auto* bothSides = dynamic_cast<const prices::IHistoryPrice*>(history.get());
    return bothSides && history->getPriceType() == prices::PriceType::BOTH ? bothSides->bidHistory() : history;
}

PriceUtils::HistoryRef PriceUtils::createHistoryWrapper(const HistoryRef& history, std::string_view sourceId) {
    // Tested before the cast to bars, so volume is available for any kind of history.
    if (sourceId == prices::HistoryInfo::SOURCE_VOLUME)
        return std::make_shared<indicators::HistoryVolumeTickWrapper>(history);
    auto bars = std::dynamic_pointer_cast<prices::IHistoryBar>(history);
    // Without bars there are no fields to choose from, so the history itself is returned rather
    // than a new view.
    if (!bars) return history;
    const auto field = indicators::priceFieldFromId(sourceId).value_or(indicators::PriceField::close);
    return std::make_shared<indicators::HistoryTickWrapper>(std::move(bars), field);
}

PriceUtils::HistoryRef PriceUtils::lookupOutputHistory(const indicators::IIndicatorInstance& instance,
                                                       prices::HistorySourceType sourceType,
                                                       std::string_view subId) {
    if (sourceType == prices::HistorySourceType::INDIOUTPUT) {
        for (int i = 0; i < instance.getOutputCount(); ++i) {
            if (auto output = instance.getOutput(i); output->getID() == subId) return output;
        }
    } else if (sourceType == prices::HistorySourceType::INDIGROUP) {
        const auto pieces = base::StringUtils::split(subId, '.');
        for (const auto& group : instance.groups()) {
            // The first group with a matching id ends the search, even if it is not a history and
            // the result is null. For "bands.high", `pieces` holds "bands" to find the group and
            // "high" to choose the field.
            if (group->id() != pieces[0]) continue;
            const auto history = std::dynamic_pointer_cast<IHistory>(group);
            return history && pieces.size() > 1 ? createHistoryWrapper(history, pieces[1]) : history;
        }
    }
    return nullptr;
}

prices::PeriodUnit PriceUtils::getPeriodUnit(std::string_view text) {
    return base::toUpper(text) == "HOUR" ? prices::PeriodUnit::HOUR : prices::PeriodUnit::TICK;
}

}  // namespace chart
