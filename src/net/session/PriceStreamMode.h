// The price streams that a price server can be asked for.
#pragma once

#include <string_view>

namespace net {

enum class PriceStreamMode { Standard, VWAP, TieredVWAP, Consolidated, Retail };

constexpr std::string_view name(PriceStreamMode mode) {
    constexpr std::string_view names[] = {"Standard", "VWAP", "Tiered VWAP", "Consolidated", "Retail"};
    return names[static_cast<int>(mode)];
}

}  // namespace net
