#include "mobile/feeds/calendar/CalendarSearch.h"

#include <algorithm>

#include "base/SearchText.h"
#include "base/StringUtils.h"
#include "chart/labels/ChartDateFormatter.h"
#include "mobile/feeds/calendar/CalendarLabelFormatter.h"

namespace mobile {

CalendarSearch::CalendarSearch(std::string_view text) {
    constexpr std::string_view symbols[] = {"aud", "cad", "chf", "chn", "cny", "eur", "gbp", "jpy", "nzd", "usd"};
    const auto words = base::searchText(text);
    for (const auto word : base::StringUtils::split(words, ' ')) {
        if (std::ranges::find(symbols, word) != std::end(symbols))
            mSymbols.emplace(word);
        else if (!word.empty() && !addImportance(word) && !addWeekday(word))
            mPhrase.append(mPhrase.empty() ? "" : " ").append(word);
    }
}

bool CalendarSearch::addImportance(std::string_view word) {
    using enum indicators::EventImportance;
    for (const auto importance : {Low, Medium, High}) {
        if (!base::searchText(CalendarLabelFormatter::importanceText(importance)).starts_with(word)) continue;
        mImportances.insert(importance);
        return true;
    }
    return false;
}

bool CalendarSearch::addWeekday(std::string_view word) {
    for (const auto* pattern : {"EEE", "EEEE"}) {
        for (int day = 0; day < 7; ++day) {
            const auto date = base::CivilTime() + std::chrono::days(day);
            if (base::searchText(chart::ChartDateFormatter(pattern).format(date)) != word) continue;
            mWeekdays.insert(date.weekday());
            return true;
        }
    }
    return false;
}

bool CalendarSearch::matches(const indicators::EconomicCalendarEvent& event,
                             std::optional<base::CivilTime> displayDate) const {
    return (mSymbols.empty() || mSymbols.contains(base::searchText(event.currency))) &&
           (mImportances.empty() || mImportances.contains(event.importance)) &&
           (mWeekdays.empty() || (displayDate && mWeekdays.contains(displayDate->weekday()))) &&
           base::searchText(event.description).find(mPhrase) != std::string::npos;
}

}  // namespace mobile
