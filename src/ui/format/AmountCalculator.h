// Between amounts in thousands and trading units. The unit of an offer comes from
// `TradingCalculator::getOfferBaseUnitSize`.
#pragma once

#include <cmath>
#include <cstdint>

namespace ui {

struct AmountCalculator {
    // The number of base units, not of single ones.
    static constexpr double getUnitsFromAmountK(double amountK, std::int32_t baseUnitSize) {
        return amountK * 1000 / baseUnitSize;
    }
    static constexpr double getAmountKFromUnits(double count, std::int32_t baseUnitSize) {
        return count * baseUnitSize / 1000;
    }

    // Truncates toward zero, but tolerates floating-point error: 1.001 thousands are 1001 units, although the
    // product is slightly less.
    static double wholeUnits(double count) {
        const double nearest = std::round(count);
        return std::abs(count - nearest) <= 1e-6 * std::fmax(1, std::abs(nearest)) ? nearest : std::trunc(count);
    }
};

}  // namespace ui
