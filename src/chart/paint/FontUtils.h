// Reads and writes the font texts of the chart's options, such as "Roboto; 10; Bold Italic".
#pragma once

#include <string>
#include <string_view>

#include "base/drawing/TextFormat.h"

namespace chart {

struct FontUtils {
    // Parts that the text lacks, and a size that is no sensible number, leave the format as it was.
    static void updateTextFormat(std::string_view text, base::TextFormat& format);
    static std::string convertTextFormatToString(const base::TextFormat& format);
    static std::string convertTextFormatStyleToString(const base::TextFormat& format);
    static bool equals(const base::TextFormat& a, const base::TextFormat& b);  // in font, size, bold and italic
};

}  // namespace chart
