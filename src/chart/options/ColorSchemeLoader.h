// Reads colour schemes from a document like `resources/chart/schemes.xml`.
#pragma once

#include <string_view>

#include "chart/options/ColorScheme.h"

namespace base {
class XmlNode;
}

namespace chart {

struct ColorSchemeLoader {
    static ColorSchemeList loadFromXML(const base::XmlNode& document);  // skips whatever has no id

    // "red,green,blue" in decimal, or "0x" and hexadecimal digits in the order blue, green, red. Else black.
    static base::Colour parseColor(std::string_view text);
};

}  // namespace chart
