// Which interface a history has.
#pragma once

#include <string>

namespace prices {

enum class HistoryType {
    BAR = 1,    // IHistoryBar
    TICK = 2,   // IHistoryTick: one value per item
    PRICE = 3,  // IHistoryPrice: ticks of both sides
};

std::string toString(HistoryType type);  // localized

}  // namespace prices
