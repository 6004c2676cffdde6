/*
 * Turns a font text into a format and back. Parsing overwrites only what the text supplies, so the
 * format passed in provides the defaults. Writing keeps bold or not bold, rather than the exact
 * weight.
 */
#include "chart/paint/FontUtils.h"

#include "base/AsciiCase.h"
#include "base/NumberText.h"
#include "base/StringUtils.h"

namespace chart {
namespace {

constexpr int regularWeight = 400, boldWeight = 700;
constexpr int largestFontSize = 500;

// Any weight from 700 up counts as bold, so `equals` treats 700 and 900 as the same.
bool isBold(const base::TextFormat& format) { return format.weight >= boldWeight; }

}  // namespace

void FontUtils::updateTextFormat(std::string_view text, base::TextFormat& format) {
    if (text.empty()) return;
    const auto parts = base::StringUtils::split(text, ';');
    format.family = base::StringUtils::trim(parts[0]);
    if (parts.size() > 1) {
        // A size of 0, a negative one or one above 500 keeps the old size.
        if (const int size = base::leadingInt(parts[1]); size > 0 && size <= largestFontSize) format.size = size;
    }
    if (parts.size() > 2) {
        const auto style = base::toLower(parts[2]);
        // Words are searched in lower case; a style with neither, such as "Regular", clears italic
        // and resets the weight to 400.
        format.italic = style.find("italic") != std::string::npos;
        format.weight = style.find("bold") != std::string::npos ? boldWeight : regularWeight;
    }
}

std::string FontUtils::convertTextFormatStyleToString(const base::TextFormat& format) {
    if (isBold(format)) return format.italic ? "Bold Italic" : "Bold";
    return format.italic ? "Italic" : "Regular";
}

std::string FontUtils::convertTextFormatToString(const base::TextFormat& format) {
    return format.family + "; " + base::toText(format.size) + "; " + convertTextFormatStyleToString(format);
}

bool FontUtils::equals(const base::TextFormat& a, const base::TextFormat& b) {
    return a.family == b.family && a.size == b.size && isBold(a) == isBold(b) && a.italic == b.italic;
}

}  // namespace chart
