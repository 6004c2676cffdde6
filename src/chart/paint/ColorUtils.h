// Colours as text, as tints, and lighter or darker.
#pragma once

#include <string>

#include "base/drawing/Colour.h"

namespace stage {
class DisplayObject;
}

namespace chart {

struct ColorUtils {
    static constexpr double MULTIPLIER = 1.125, OFFSET = 16;

    static std::string toHtml(base::Colour colour);                           // "#ff8000"
    static void colorize(stage::DisplayObject& object, base::Colour colour);  // tints a grey image
    // Moves the colour that share of the way toward white, or toward black for a negative share.
    static base::Colour brighten(base::Colour colour, double share);
};

}  // namespace chart
