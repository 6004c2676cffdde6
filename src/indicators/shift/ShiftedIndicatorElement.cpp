/*
 * Moves a date by whole bars, through period indices inside the history and by plain bar lengths
 * outside it.
 */
#include "indicators/shift/ShiftedIndicatorElement.h"

#include <algorithm>

#include "indicators/engine/TradingCalendar.h"

namespace indicators {

base::CivilTime shiftedDate(const prices::IHistory& history, base::CivilTime date, int periods) {
    const int last = history.getLength() - 1;
    if (last < 0) return date;
    const auto barLength = getcandle(history.getGrouping(), date).length();
    // The last bar counts up to its end, so a date in the middle of it still goes by index.
    if (date < history.getDate(0) || date >= history.getDate(last) + barLength) return date + periods * barLength;

    const int period = history.getPeriod(date) + periods;
    const int nearest = std::clamp(period, 0, last);
    // With last at 99, bar 97 moved by 5 gives 102: the date of bar 99 plus three bar lengths.
    return history.getDate(nearest) + (period - nearest) * barLength;
}

}  // namespace indicators
