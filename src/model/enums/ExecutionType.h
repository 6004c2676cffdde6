// How a market order is executed.
#pragma once

#include <optional>
#include <string_view>

namespace model {

enum class ExecutionType { ATBEST, MARKETRANGE, SWEEP, LIMIT };

inline constexpr std::string_view ATBEST_STRING = "At Best";
inline constexpr std::string_view MARKETRANGE_STRING = "Market Range";
inline constexpr std::string_view SWEEP_STRING = "Sweep";
inline constexpr std::string_view LIMIT_STRING = "LIMIT";

// Empty for none.
std::string_view executionTypeToString(std::optional<ExecutionType> type);
std::optional<ExecutionType> executionTypeFromString(std::string_view text);

}  // namespace model
