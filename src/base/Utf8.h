// Texts as code points: whoever counts, cuts or checks characters does it here.
#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace base {

bool isUtf8(std::string_view bytes);

// The bytes with U+FFFD in place of all that is not UTF-8.
std::string toUtf8(std::string_view bytes);

// The number of characters in a valid text.
std::size_t characterCount(std::string_view text);
// `count` characters from the character at `first` on; less where the text ends before.
std::string_view characters(std::string_view text, std::size_t first, std::size_t count = std::string_view::npos);

void appendCharacter(std::string& text, char32_t character);

}  // namespace base
