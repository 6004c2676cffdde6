// Texts to bytes of a named character set and back, for peers that don't write UTF-8.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace base {

// A byte that the set doesn't know becomes U+FFFD. None when the set is unknown.
std::optional<std::string> decodeCharacterSet(std::string_view bytes, std::string_view name);

// A character that the set doesn't have becomes "?". None when the set is unknown.
std::optional<std::string> encodeCharacterSet(std::string_view text, std::string_view name);

}  // namespace base
