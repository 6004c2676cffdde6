// The price from which the offset of a pegged stop or limit counts. Rows and commands carry it as a number.
#pragma once

#include <cstdint>

namespace model {

struct PegBaseType {
    static constexpr std::int32_t Undefined = -1;  // not pegged
    static constexpr std::int32_t Open = 0;        // limits are pegged to the open price
    static constexpr std::int32_t Close = 1;       // stops are pegged to the close price
};

}  // namespace model
