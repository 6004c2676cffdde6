// Small text helpers: joining with commas, replacing and removing parts, escaping for HTML.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace base {

class StringUtils {
public:
    // "a, b"; the addition alone when there is no text yet.
    static std::string appendWithComma(std::string_view text, std::string_view addition);
    // The same with the addition on a line of its own.
    static std::string appendWithCommaOnNewLine(std::string_view text, std::string_view addition);

    // Removes the pattern repeatedly, including occurrences that a removal creates: "aabb" without "ab" is "".
    static std::string removeAllPatterns(std::string_view text, std::string_view pattern);
    // Replaces from left to right. Inserted text is not searched again.
    static std::string replaceAll(std::string_view text, std::string_view search, std::string_view replacement);

    static std::string convertToHTMLText(std::string_view text);
    static bool isAsciiString(std::string_view text);

    // Without the blanks, tabs and line ends around it.
    static std::string_view trim(std::string_view text);
    // All pieces between the separators, including empty ones, as views into the text. "" gives one empty piece.
    static std::vector<std::string_view> split(std::string_view text, char separator);
};

}  // namespace base
