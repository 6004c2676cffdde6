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
    // Moves all colours of the object halfway toward that of its background. Unlike an alpha, it hides what lies
    // behind.
    static void fade(stage::DisplayObject& object, base::Colour background);
    // Moves the colour that share of the way toward white, or toward black for a negative share.
    static base::Colour brighten(base::Colour colour, double share);
};

}  // namespace chart
