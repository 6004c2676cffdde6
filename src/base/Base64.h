// Writes bytes as Base64 text and reads them back.
#pragma once

#include "base/Bytes.h"

#include <optional>

namespace base {

// The standard alphabet, padded with "=", without line breaks.
std::string toBase64(ByteView bytes);

// Blanks and line breaks are skipped. Any other foreign character, wrong padding or a cut text gives nothing.
std::optional<Bytes> fromBase64(std::string_view text);

}  // namespace base
