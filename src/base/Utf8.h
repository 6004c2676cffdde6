// Counts, cuts and validates UTF-8 texts by code points.
#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace base {

bool isUtf8(std::string_view bytes);

// The bytes with every invalid sequence replaced by U+FFFD.
std::string toUtf8(std::string_view bytes);

// The number of characters in a valid text.
std::size_t characterCount(std::string_view text);
// `count` characters starting at character `first`; fewer if the text ends earlier.
std::string_view characters(std::string_view text, std::size_t first, std::size_t count = std::string_view::npos);

void appendCharacter(std::string& text, char32_t character);

}  // namespace base
