// Writes bytes as Base64 text and reads them back.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace base {

// The standard alphabet, padded with "=", without line breaks.
std::string toBase64(std::string_view bytes);

// Spaces and line breaks are skipped. Any other invalid character, wrong padding or truncated input gives nullopt.
std::optional<std::string> fromBase64(std::string_view text);

}  // namespace base
