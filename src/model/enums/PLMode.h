// Whether profit and loss is shown in pips for one lot or for the whole amount; the number is what options store.
#pragma once

#include <cstdint>

namespace model {

enum class PLMode : std::int32_t { Lot = 0, Total = 1 };

constexpr std::int32_t intValue(PLMode mode) { return static_cast<std::int32_t>(mode); }

}  // namespace model
