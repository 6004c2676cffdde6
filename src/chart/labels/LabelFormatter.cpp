/*
 * Picks a pattern for a time label and writes the time with it. `formatLabel` shifts day and month
 * bars to the date they are named after, finds the coarsest field that differs from the previous
 * label, and asks `getFormatter` for the pattern of that unit and level. Parsed patterns are
 * cached by key in `LabelPatterns`, which is shared through the current context. A change of
 * language or of the day and month order empties that cache.
 */
#include "chart/labels/LabelFormatter.h"

#include <algorithm>
#include <array>
#include <map>

#include "base/Context.h"
#include "base/StringUtils.h"
#include "chart/host/ChartsBundle.h"
#include "chart/host/ChartsCommonResourceId.h"

namespace chart {
namespace {

using base::CivilTime;
using prices::PeriodUnit;
using Keys = ChartsCommonResourceId;

// A row for each unit from ticks to months, a column for each level. An empty key means the row's first.
constexpr std::array<std::string_view, 8> labelPatternKeys[] = {
    {Keys::LabelFormatTickDefault, Keys::LabelFormatTickFirstDate, Keys::LabelFormatTickFirstTime, "",
     Keys::LabelFormatTickHour, Keys::LabelFormatTickDay, Keys::LabelFormatTickMonth, Keys::LabelFormatTickYear},
    {Keys::LabelFormatMinuteDefault, Keys::LabelFormatMinuteFirstDate, Keys::LabelFormatMinuteFirstTime, "", "",
     Keys::LabelFormatMinuteDay, Keys::LabelFormatMinuteMonth, Keys::LabelFormatMinuteYear},
    {Keys::LabelFormatHourDefault, Keys::LabelFormatHourFirstDate, Keys::LabelFormatHourFirstTime, "", "",
     Keys::LabelFormatHourDay, Keys::LabelFormatHourMonth, Keys::LabelFormatHourYear},
    {Keys::LabelFormatDayDefault, Keys::LabelFormatDayFirstDate, Keys::LabelFormatDayFirstTime, "", "", "", "",
     Keys::LabelFormatDayYear},
    {Keys::LabelFormatWeekDefault, Keys::LabelFormatWeekFirstDate, Keys::LabelFormatWeekFirstTime, "", "", "", "",
     Keys::LabelFormatWeekYear},
    {Keys::LabelFormatMonthDefault, Keys::LabelFormatMonthFirstDate, Keys::LabelFormatMonthFirstTime, "", "", "",
     "", Keys::LabelFormatMonthYear},
};

// The callback holds `this`, so the object must stay at its address while it is subscribed.
struct LabelPatterns {
    static LabelPatterns& instance() { return base::Context::current().get<LabelPatterns>(); }

    // Swaps day and month only where the pattern has them in the other order with a slash. With
    // "MM/DD" chosen, "DD/MM/YYYY" becomes "MM/DD/YYYY". With "DD/MM" chosen, "YYYY/MM/DD" stays
    // as it is because the year comes first.
    std::string read(std::string_view key) const {
        auto pattern = ChartsBundle::text(key);
        if (dayMonthFormat != "MM/DD" && dayMonthFormat != "DD/MM") return pattern;
        const auto at = pattern.find(dayMonthFormat == "MM/DD" ? "DD/MM" : "MM/DD");
        const bool beginsWithYear = pattern.find('Y') < at;  // nobody writes year, day, month
        if (at == std::string::npos || beginsWithYear) return pattern;
        return pattern.replace(at, dayMonthFormat.size(), dayMonthFormat);
    }

    std::string dayMonthFormat;
    std::map<std::string_view, ChartDateFormatter> byKey;
    base::Subscription localeChange = base::ResourceManager::instance().subscribe(base::ResourceManager::change,
                                                                                  [this](auto&) { byKey.clear(); });
};

// Tests from the year downwards, since a coarse change usually brings finer ones with it: from 31
// December 23:59 to 1 January 00:00 every field differs, and the year must win.
LabelFormatter::Level coarsestChange(CivilTime time, CivilTime previous) {
    const auto now = time.fields(), before = previous.fields();
    if (now.year != before.year) return LabelFormatter::yearLevel;
    if (now.month != before.month) return LabelFormatter::monthLevel;
    if (now.day != before.day) return LabelFormatter::dayLevel;
    if (now.hour != before.hour) return LabelFormatter::hourLevel;
    return now.minute != before.minute ? LabelFormatter::minuteLevel : LabelFormatter::defaultLevel;
}

}  // namespace

// The formatters get no date converter, so callers must convert times beforehand. Entries in the
// map keep their place when others are added, so a returned reference lasts until the cache is
// cleared.
const ChartDateFormatter& LabelFormatter::getFormatter(PeriodUnit unit, Level level) {
    // The rows start at the unit with value 1, and units beyond the month share its row.
    const auto& row = labelPatternKeys[intValue(std::min(unit, PeriodUnit::MONTH)) - 1];
    const auto key = level <= yearLevel && !row[level].empty() ? row[level] : row[defaultLevel];
    auto& patterns = LabelPatterns::instance();
    const auto known = patterns.byKey.find(key);
    return known != patterns.byKey.end() ? known->second
                                         : patterns.byKey.try_emplace(key, patterns.read(key)).first->second;
}

TimeString LabelFormatter::formatLabel(PeriodUnit unit, CivilTime time, CivilTime previous, bool first) {
    // Both times move, so that the named dates are compared: bars that begin on 30 and 31 December
    // at 22:00 are named 31 December and 1 January, which is a change of year. Week bars are not
    // moved.
    if (unit == PeriodUnit::DAY || unit >= PeriodUnit::MONTH) {  // such a bar begins on the evening before
        time = time + std::chrono::hours(24);
        previous = previous + std::chrono::hours(24);
    }
    if (first) {
        const auto date = formatFirstLabelDate(unit, time), clock = formatFirstLabelTime(unit, time);
        return {clock.empty() ? date : date + ' ' + clock, firstLabelLevel, date, clock};
    }
    const auto level = coarsestChange(time, previous);
    TimeString label{getFormatter(unit, level).format(time), level};
    // A text without a space leaves both parts empty, and `DateRuleLabel` then shows it as one
    // text.
    if (const auto parts = base::StringUtils::split(label.fullString, ' '); parts.size() > 1) {
        label.dateString = parts[0];
        label.timeString = parts[1];
    }
    return label;
}

std::string LabelFormatter::formatFirstLabelDate(PeriodUnit unit, CivilTime time) {
    return getFormatter(unit, firstDateLevel).format(time);
}

std::string LabelFormatter::formatFirstLabelTime(PeriodUnit unit, CivilTime time) {
    return getFormatter(unit, firstTimeLevel).format(time);
}

const std::string& LabelFormatter::dayMonthFormat() { return LabelPatterns::instance().dayMonthFormat; }

void LabelFormatter::setDayMonthFormat(std::string_view format) {
    auto& patterns = LabelPatterns::instance();
    if (patterns.dayMonthFormat == format) return;
    patterns.dayMonthFormat = format;
    // The cached patterns were read with the old order. An unchanged order returns earlier and so
    // leaves references from `getFormatter` valid.
    patterns.byKey.clear();
}

std::string LabelFormatter::dateStringFormat() { return ChartsBundle::text(Keys::LabelFormatDate); }

}  // namespace chart
