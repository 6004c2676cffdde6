// Writes bytes as Base64 text and reads them back.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace base {

// The standard alphabet, padded with "=", without line breaks.
std::string toBase64(std::string_view bytes);

// Blanks and line breaks are skipped. Any other foreign character, wrong padding or a cut text gives nothing.
std::optional<std::string> fromBase64(std::string_view text);

}  // namespace base
