// The text styles that an instrument's row has wherever it is shown.
#pragma once

#include <string_view>

#include "mobile/tables/rates/RateDetails.h"

namespace mobile {

// The style of the symbol, the time or a part of a price. Empty for any other label.
constexpr std::string_view commonRateStyle(int fieldId) {
    switch (fieldId) {
        case RateDetails::Symbol:
            return "symbolName";
        case RateDetails::LastUpdate:
            return "symbolUpdateLabel";
        case RateDetails::Time:
            return "symbolUpdateTime";
        case RateDetails::SellSmallRate:
        case RateDetails::BuySmallRate:
            return "symbolSmall";
        case RateDetails::SellLargeRate:
        case RateDetails::BuyLargeRate:
            return "symbolLarge";
        case RateDetails::SellHalfPipRate:
        case RateDetails::BuyHalfPipRate:
            return "symbolPip";
        default:
            return {};
    }
}

}  // namespace mobile
