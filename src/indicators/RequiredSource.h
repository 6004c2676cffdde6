// The kind of history that an indicator is computed on.
#pragma once

#include <string_view>

#include "prices/HistoryType.h"

namespace indicators {

enum class RequiredSource {
    BAR = 1,   // price bars or a candle group
    TICK = 2,  // one value per period: ticks, a field of bars, or the output of another indicator
};

// True when a history of that type can be the source.
constexpr bool equals(RequiredSource required, prices::HistoryType type) {
    return (required == RequiredSource::BAR) == (type == prices::HistoryType::BAR);
}

constexpr RequiredSource parseRequiredSource(std::string_view text) {
    return text == "BAR" ? RequiredSource::BAR : RequiredSource::TICK;
}

constexpr std::string_view toString(RequiredSource source) {
    return source == RequiredSource::BAR ? "BAR" : "TICK";
}

}  // namespace indicators
