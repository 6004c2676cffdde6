// Chooses the pattern of a time label by the chart's period unit and by what has changed since the previous label:
// a label where the day changes shows the day, one where only the hour changes shows the time.
#pragma once

#include <string>
#include <string_view>

#include "chart/labels/ChartDateFormatter.h"
#include "chart/labels/TimeString.h"
#include "prices/PeriodUnit.h"

namespace chart {

struct LabelFormatter {
    enum Level {
        defaultLevel = 0,  // nothing coarser than the second has changed
        firstDateLevel = 1,
        firstTimeLevel = 2,
        minuteLevel = 3,
        hourLevel = 4,
        dayLevel = 5,
        monthLevel = 6,
        yearLevel = 7,
        firstLabelLevel = 10,  // only in the `TimeString` of a first label
    };

    // The times are shown as they are, except that day and month bars are named after the day on which they end.
    static TimeString formatLabel(prices::PeriodUnit unit, base::CivilTime time, base::CivilTime previous,
                                  bool first);
    static std::string formatFirstLabelDate(prices::PeriodUnit unit, base::CivilTime time);
    static std::string formatFirstLabelTime(prices::PeriodUnit unit, base::CivilTime time);
    // Valid until the language or the order of day and month changes.
    static const ChartDateFormatter& getFormatter(prices::PeriodUnit unit, Level level);

    // "MM/DD" or "DD/MM"; while it is empty the patterns keep the order of their language.
    static const std::string& dayMonthFormat();
    static void setDayMonthFormat(std::string_view format);
    static std::string dateStringFormat();  // the pattern of a plain date
};

}  // namespace chart
