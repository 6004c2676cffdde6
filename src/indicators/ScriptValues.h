// Conversions of the plain numbers in which an indicator's code may give source kinds and colours.
#pragma once

#include <cstdint>

#include "indicators/RequiredSource.h"

namespace indicators {

// Scripts number ticks 1 and bars 2, the reverse of the enumeration. An unknown number gives TICK.
constexpr RequiredSource requiredSourceFromInt(int number) {
    return number == 2 ? RequiredSource::BAR : RequiredSource::TICK;
}

// Each channel counts with its lowest byte.
constexpr std::uint32_t rgb(std::uint32_t red, std::uint32_t green, std::uint32_t blue) {
    return (red & 0xFF) << 16 | (green & 0xFF) << 8 | (blue & 0xFF);
}

// Of a 24-bit colour.
constexpr std::uint32_t getR(std::uint32_t color) { return color >> 16; }
constexpr std::uint32_t getG(std::uint32_t color) { return color >> 8 & 0xFF; }
constexpr std::uint32_t getB(std::uint32_t color) { return color & 0xFF; }

}  // namespace indicators
