// The kind of a trailing stop: none, one that follows every pip, or one that follows in fixed steps.
#pragma once

#include <array>
#include <cstdint>
#include <optional>

namespace model {

class TradingProperties;

enum class TrailingType : std::int32_t { None = 0, Dynamic = 1, Fixed = 2 };

inline constexpr std::array trailingTypes{TrailingType::None, TrailingType::Dynamic, TrailingType::Fixed};

constexpr std::int32_t code(TrailingType type) { return static_cast<std::int32_t>(type); }
std::optional<TrailingType> trailingTypeFromCode(std::int32_t code);

// A step of 1 is dynamic, one of 10 or more fixed, anything else none.
TrailingType trailingTypeFromStep(std::int32_t step);
std::int32_t defaultTrailingStep(TrailingType type, const TradingProperties& properties);

}  // namespace model
