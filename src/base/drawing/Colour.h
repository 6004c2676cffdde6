// Colours as 0xRRGGBB; opacity is always passed separately.
#pragma once

#include <cstdint>

namespace base {

using Colour = std::uint32_t;

// Changes each channel of what is drawn: value * multiplier + offset, offsets from -255 to 255.
struct Tint {
    double red = 1, green = 1, blue = 1, alpha = 1;
    double redOffset = 0, greenOffset = 0, blueOffset = 0, alphaOffset = 0;

    friend bool operator==(const Tint&, const Tint&) = default;
};

}  // namespace base
