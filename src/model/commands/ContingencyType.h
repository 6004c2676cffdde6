// How orders depend on each other. Orders and bunches carry it as a number.
#pragma once

#include <cstdint>

namespace model {

struct ContingencyType {
    static constexpr std::int32_t NoContingency = 0;
    static constexpr std::int32_t OCO = 1;         // one cancels the other
    static constexpr std::int32_t OTO = 2;         // one triggers the other
    static constexpr std::int32_t ELS = 3;         // an entry order with its stop and limit
    static constexpr std::int32_t Undefined = 10;  // leaves the type of the group as it is
};

}  // namespace model
