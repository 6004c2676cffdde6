// The text of a time label, whole and as its date and time parts.
#pragma once

#include <string>

namespace chart {

struct TimeString {
    std::string fullString;
    int detailizationLevel = 0;  // see `LabelFormatter`; where labels overlap, the one of the higher level stays
    std::string dateString, timeString;
};

}  // namespace chart
