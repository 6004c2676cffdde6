/*
 * Finds the run of daily bars that makes up a period, then takes its low, its high and the change
 * to the current price. Bars are numbered from the oldest at 0, the searches walk back from the
 * newest, and a span includes both its ends. An empty history gives no result, nor does a day,
 * week or month whose search runs off the start; the two long periods then begin at bar 0.
 */
#include "mobile/chart/highlow/HighLowHistory.h"

#include "prices/history/IHistoryBar.h"

namespace mobile {

namespace {

constexpr int sundayNumber = 0, saturdayNumber = 6, tradingDaysInWeek = 5;

using DailyBars = prices::IHistoryBar;

struct BarSpan {
    int first, last;
};

// The newest bar up to `from` that passes the test; -1 if there is none.
template <class Test>
int newestBar(int from, Test test) {
    while (from >= 0 && !test(from)) --from;
    // A search can start below -1: without a Sunday bar thisWeek is -1 and the next search starts
    // at -2. The result must still be -1.
    return std::max(from, -1);
}

base::CivilTime utcStart(const DailyBars& days, int bar) {
    return prices::Period::dateConverter().convertServerToUTC(days.getDate(bar));
}

std::optional<BarSpan> yesterdaySpan(const DailyBars& days) {
    const int bar =
        newestBar(days.getLength() - 2, [&](int i) { return days.getDate(i).weekday() != saturdayNumber; });
    return bar < 0 ? std::nullopt : std::optional(BarSpan{bar, bar});
}

// A trading week opens on Sunday evening. A bar that starts on Saturday holds the quotes from before that.
std::optional<BarSpan> lastWeekSpan(const DailyBars& days) {
    const auto startsOn = [&](int bar, int weekday) { return utcStart(days, bar).weekday() == weekday; };
    const int thisWeek = newestBar(days.getLength() - 1, [&](int i) { return startsOn(i, sundayNumber); });
    const int last = newestBar(thisWeek - 1, [&](int i) { return !startsOn(i, saturdayNumber); });
    // With last at 20 and no Saturday bar in between, the search stops at 15, five bars back. The
    // span is then 16 to 20, or 15 to 20 if bar 15 itself starts on Saturday.
    const int edge =
        newestBar(last - 1, [&](int i) { return startsOn(i, saturdayNumber) || last - i >= tradingDaysInWeek; });
    if (edge < 0) return std::nullopt;
    return BarSpan{startsOn(edge, saturdayNumber) ? edge : edge + 1, last};
}

// A bar may start on the evening before its trading day, so its middle decides about its month.
std::optional<BarSpan> lastMonthSpan(const DailyBars& days) {
    // A bar that starts at 22:00 UTC on 31 March has its middle at 10:00 on 1 April and counts as
    // April.
    const auto monthOf = [&](int bar) { return (utcStart(days, bar) + std::chrono::hours(12)).fields().month; };
    const auto endOfMonthBefore = [&](int bar) {
        return newestBar(bar, [&](int i) { return monthOf(i) != monthOf(bar); });
    };
    // If bars 10 to 31 are April and the newest bar is in May, last is 31 and before is 9. At
    // least one bar from before the month is needed to prove that the month is complete.
    const int last = endOfMonthBefore(days.getLength() - 1), before = endOfMonthBefore(last);
    return before < 0 ? std::nullopt : std::optional(BarSpan{before + 1, last});
}

BarSpan recentSpan(const DailyBars& days, std::chrono::days length) {
    const int last = days.getLength() - 1;
    // For 180 days back from 30 June in a common year this is the bar of 1 January, or the next
    // older one if that day has none.
    const int first = newestBar(last - 1, [&](int i) { return days.getDate(last) - days.getDate(i) >= length; });
    return {std::max(first, 0), last};
}

std::optional<BarSpan> spanOf(const DailyBars& days, HighLowHistoryPeriod period) {
    switch (period) {
        case HighLowHistoryPeriod::Today:
            return BarSpan{days.getLength() - 1, days.getLength() - 1};
        case HighLowHistoryPeriod::Yesterday:
            return yesterdaySpan(days);
        case HighLowHistoryPeriod::Week:
            return lastWeekSpan(days);
        case HighLowHistoryPeriod::Month1:
            return lastMonthSpan(days);
        case HighLowHistoryPeriod::Month6:
            return recentSpan(days, std::chrono::days(180));
        case HighLowHistoryPeriod::Year:
            return recentSpan(days, std::chrono::days(365));
    }
    return std::nullopt;
}

}  // namespace

std::optional<HighLowHistoryEntry> calculateHistoryEntry(const DailyBars& days, HighLowHistoryPeriod period,
                                                         double currentPrice) {
    // The length is tested first because spanOf takes the newest bar's index from it, which would
    // be -1 here.
    const auto span = days.getLength() > 0 ? spanOf(days, period) : std::nullopt;
    if (!span) return std::nullopt;
    const bool fromClose = period == HighLowHistoryPeriod::Week || period == HighLowHistoryPeriod::Month1;
    const double basis = fromClose ? days.getClose(span->last) : days.getOpen(span->first);
    // The end passed is one past the last bar of the span. A basis of 1.25 and a price of 1.30
    // give 4 percent; a basis of 0 gives 0 instead of a division by zero.
    return HighLowHistoryEntry{.low = days.getIntervalMinimum(span->first, span->last + 1),
                               .high = days.getIntervalMaximum(span->first, span->last + 1),
                               .percentChange = basis == 0 ? 0 : (currentPrice - basis) * 100 / basis};
}

}  // namespace mobile
