// The unit in which a period is measured. The codes 1 to 6 are also the interval numbers of the chart protocols.
#pragma once

#include <string>
#include <string_view>

namespace prices {

enum class PeriodUnit { TICK = 1, MINUTE, HOUR, DAY, WEEK, MONTH, YEAR };

constexpr int intValue(PeriodUnit unit) { return static_cast<int>(unit); }
std::string_view getShortName(PeriodUnit unit);  // "T", "M", "H", "D", "W", "MN", "Y"
std::string toString(PeriodUnit unit);           // localized

}  // namespace prices
