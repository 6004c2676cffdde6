// How rates show the digits below one pip.
#pragma once

#include <optional>

namespace config {

enum class HalfPipFormat {
    Full = 0,          // like all other digits: 1.08437
    None = 1,          // left out: 1.0843
    RoundBracket = 2,  // 1.0843(7)
    SquareBracket = 3  // 1.0843[7]
};

constexpr std::optional<HalfPipFormat> halfPipFormatFromCode(int code) {
    if (code < 0 || code > static_cast<int>(HalfPipFormat::SquareBracket)) return std::nullopt;
    return static_cast<HalfPipFormat>(code);
}

}  // namespace config
