// How a text looks, and what one line of it measures.
#pragma once

#include <string>

#include "base/drawing/Colour.h"

namespace base {

enum class TextAlign { left, center, right };

struct TextFormat {
    std::string family = "Roboto";
    double size = 16;
    Colour colour = 0;
    int weight = 400;  // 500 is medium, 700 bold
    bool italic = false;
    bool underline = false;
    TextAlign align = TextAlign::left;
    double leading = 0;  // added between lines
    double letterSpacing = 0;
    double indent = 0;  // before the first line of each paragraph
    bool kerning = true;

    friend bool operator==(const TextFormat&, const TextFormat&) = default;
};

struct LineMetrics {
    double width = 0, height = 0, ascent = 0;
};

}  // namespace base
