// Where an indicator is drawn.
#pragma once

#include <string_view>

namespace indicators {

enum class IndicatorType {
    INDICATOR = 1,   // over its source
    OSCILLATOR = 2,  // in an area of its own
};

constexpr std::string_view toString(IndicatorType type) {
    return type == IndicatorType::INDICATOR ? "INDICATOR" : "OSCILLATOR";
}

}  // namespace indicators
