// How long an order stays valid; the codes are what the servers read and write.
#pragma once

#include <array>
#include <optional>
#include <string_view>

namespace model {

enum class TimeInForceType { IOC, GTC, FOK, DAY, GTD };

inline constexpr std::string_view IOC_STRING = "IOC";
inline constexpr std::string_view GTC_STRING = "GTC";
inline constexpr std::string_view FOK_STRING = "FOK";
inline constexpr std::string_view DAY_STRING = "DAY";
inline constexpr std::string_view GTD_STRING = "GTD";

inline constexpr std::array timeInForceTypes{TimeInForceType::IOC, TimeInForceType::GTC, TimeInForceType::FOK,
                                             TimeInForceType::DAY, TimeInForceType::GTD};

std::string_view code(TimeInForceType type);

// Empty for none.
std::string_view timeInForceToString(std::optional<TimeInForceType> type);
std::optional<TimeInForceType> timeInForceFromString(std::string_view text);

}  // namespace model
