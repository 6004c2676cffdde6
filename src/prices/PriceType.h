// The side of the market that a history shows. Chart templates store the codes.
#pragma once

#include <optional>
#include <string>

namespace prices {

enum class PriceType { BID = 1, ASK = 2, BOTH = 3 };

constexpr int code(PriceType type) { return static_cast<int>(type); }
constexpr std::optional<PriceType> priceTypeFromCode(int code) {
    return code >= 1 && code <= 3 ? std::optional(static_cast<PriceType>(code)) : std::nullopt;
}
std::string toString(PriceType type);  // localized

}  // namespace prices
