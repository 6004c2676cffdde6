/*
 * Takes colours apart into red, green and blue at bits 16, 8 and 0 and works on each separately.
 * colorize and fade turn them into a multiplier and an offset per channel for the object's tint,
 * while toHtml and brighten only compute a result.
 */
#include "chart/paint/ColorUtils.h"

#include <algorithm>
#include <cmath>

#include "stage/DisplayObject.h"

namespace chart {

std::string ColorUtils::toHtml(base::Colour colour) {
    std::string text = "#";
    // Six digits from the highest down, so leading zeros stay: 0xff gives "#0000ff".
    for (int shift = 20; shift >= 0; shift -= 4) text += "0123456789abcdef"[colour >> shift & 0xF];
    return text;
}

void ColorUtils::colorize(stage::DisplayObject& object, base::Colour colour) {
    const auto multiplier = [&](int shift) { return (colour >> shift & 0xFF) / 256.0 * MULTIPLIER; };
    object.setTint(base::Tint{.red = multiplier(16),
                              .green = multiplier(8),
                              .blue = multiplier(0),
                              .redOffset = OFFSET,
                              .greenOffset = OFFSET,
                              .blueOffset = OFFSET});
}

void ColorUtils::fade(stage::DisplayObject& object, base::Colour background) {
    constexpr double share = 0.5;
    // A channel of 200 on a background of 100 becomes 200 * 0.5 + 50 = 150.
    const auto offset = [&](int shift) { return (background >> shift & 0xFF) * (1 - share); };
    object.setTint(base::Tint{.red = share,
                              .green = share,
                              .blue = share,
                              .redOffset = offset(16),
                              .greenOffset = offset(8),
                              .blueOffset = offset(0)});
}

base::Colour ColorUtils::brighten(base::Colour colour, double share) {
    // A share beyond 1 in either direction counts as 1. For a channel of 128 and a share of 0.5
    // the result is 191.5, which the cast cuts to 191.
    const double target = share < 0 ? 0 : 255, amount = std::min(std::abs(share), 1.0);
    base::Colour result = 0;
    for (const int shift : {16, 8, 0})
        result |= static_cast<base::Colour>(std::lerp(static_cast<double>(colour >> shift & 0xFF), target, amount))
                  << shift;
    return result;
}

}  // namespace chart
