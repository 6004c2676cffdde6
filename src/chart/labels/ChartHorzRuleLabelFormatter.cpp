/*
 * Turns bar times, or the screen positions of bars, into label texts for one history. All paths
 * end in `formatTag`, which moves the times to the zone to be shown and leaves the choice of
 * pattern to `LabelFormatter`. The period unit comes from the history's grouping at each call.
 */
#include "chart/labels/ChartHorzRuleLabelFormatter.h"

#include "chart/frames/IConverter.h"
#include "chart/host/ChartsBundle.h"
#include "chart/host/ChartsCommonResourceId.h"
#include "chart/labels/LabelFormatter.h"
#include "prices/history/IHistory.h"

namespace chart {

using base::CivilTime;

// Bars of a day and longer are named after their trading date, which is the same in every zone.
TimeString ChartHorzRuleLabelFormatter::formatTag(prices::PeriodUnit unit, CivilTime time, CivilTime previous,
                                                  bool first, const base::IDateConverter* dateConverter) {
    const auto shown = [&](CivilTime serverTime) {
        if (!dateConverter) return serverTime;
        // Relies on the order of the units: those up to the hour show the trader's clock, longer
        // ones take UTC.
        return unit <= prices::PeriodUnit::HOUR ? dateConverter->convertFromServer(serverTime)
                                                : dateConverter->convertServerToUTC(serverTime);
    };
    // Both times are converted alike, so a change of day is found in the zone that is shown.
    return LabelFormatter::formatLabel(unit, shown(time), shown(previous), first);
}

TimeString ChartHorzRuleLabelFormatter::format(const IConverter& converter, double x, double previousX,
                                               bool first) const {
    return formatDate(converter.fromScreenX2(x), converter.fromScreenX2(previousX), first);
}

TimeString ChartHorzRuleLabelFormatter::formatDate(CivilTime time, CivilTime previous, bool first) const {
    if (!mHistory) return {};
    return formatTag(mHistory->getGrouping().getUnit(), time, previous, first, mDateConverter.get());
}

// Passing the time as its own predecessor is harmless, since a first label ignores the previous
// time.
std::string ChartHorzRuleLabelFormatter::formatCursor(CivilTime time) const {
    return ChartsBundle::text(ChartsCommonResourceId::StrCursorInformationDate,
                              {formatDate(time, time, true).fullString});
}

}  // namespace chart
