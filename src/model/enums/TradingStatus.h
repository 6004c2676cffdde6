// Whether an instrument's market is open. Offers and permissions carry it as a number.
#pragma once

#include <cstdint>

namespace model {

struct TradingStatus {
    static constexpr std::int32_t Undefined = 0;
    static constexpr std::int32_t Opened = 1;
    static constexpr std::int32_t Closed = 2;
};

}  // namespace model
