/*
 * Relates trailing types to their numbers and to trailing steps, in both directions.
 */
#include "model/enums/TrailingType.h"

#include "model/TradingProperties.h"

namespace model {

std::optional<TrailingType> trailingTypeFromCode(std::int32_t wanted) {
    for (auto type : trailingTypes) {
        if (code(type) == wanted) return type;
    }
    return std::nullopt;
}

// Steps from 2 to 9 count as no trailing, as do zero and negative ones.
TrailingType trailingTypeFromStep(std::int32_t step) {
    if (step == 1) return TrailingType::Dynamic;
    return step >= 10 ? TrailingType::Fixed : TrailingType::None;
}

// Only the fixed type depends on the trading properties.
std::int32_t defaultTrailingStep(TrailingType type, const TradingProperties& properties) {
    if (type == TrailingType::None) return 0;
    return type == TrailingType::Dynamic ? 1 : properties.trailingFixedMin();
}

}  // namespace model
