// The calendar field whose change the marker strip marks.
#pragma once

#include <string_view>

namespace chart {

enum class MarkerLevel { MINUTE = 1, HOUR = 2, DAY = 3, MONTH = 4, YEAR = 5 };

std::string_view toString(MarkerLevel level);
std::string_view dateFormat(MarkerLevel level);  // the pattern of its labels, for `ChartDateFormatter`

}  // namespace chart
