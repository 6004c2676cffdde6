// The kind of an instrument. Only forex instruments count their amounts in the account's base units.
#pragma once

#include <cstdint>

namespace model {

struct InstrumentType {
    static constexpr std::int32_t Forex = 1;
    static constexpr std::int32_t Indices = 2;
    static constexpr std::int32_t Commodity = 3;
    static constexpr std::int32_t Treasury = 4;
    static constexpr std::int32_t Bullion = 5;
};

}  // namespace model
