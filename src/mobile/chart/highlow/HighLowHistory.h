// The highest and the lowest price of a symbol in six periods, computed from its daily bars.
#pragma once

#include <optional>

namespace prices {
class IHistoryBar;
}

namespace mobile {

enum class HighLowHistoryPeriod {
    Today,
    Yesterday,
    Week,    // the last full trading week
    Month1,  // the last full calendar month
    Month6,
    Year,
};

struct HighLowHistoryEntry {
    double low = 0, high = 0;
    // To the current price: from the close of the week or the month, and from the open of the other periods.
    double percentChange = 0;
};

// None if the bars do not reach back to the start of the period; six months and a year then cover all bars.
std::optional<HighLowHistoryEntry> calculateHistoryEntry(const prices::IHistoryBar& days,
                                                         HighLowHistoryPeriod period, double currentPrice);

}  // namespace mobile
