// The side of a trade or of a market price.
#pragma once

#include <cstdint>

namespace model {

enum class MarketSide : std::int32_t { SELL = 0, BUY = 1 };

constexpr std::int32_t code(MarketSide side) { return static_cast<std::int32_t>(side); }

// Every code but 0 is a buy.
constexpr MarketSide marketSideFromCode(std::int32_t code) {
    return code == 0 ? MarketSide::SELL : MarketSide::BUY;
}

constexpr MarketSide opposite(MarketSide side) {
    return side == MarketSide::SELL ? MarketSide::BUY : MarketSide::SELL;
}

}  // namespace model
