// Percent-encoding for URLs and forms: everything but letters, digits and "-._~" is written as "%" and two hex
// digits.
#pragma once

#include <string>
#include <string_view>

namespace base {

std::string percentEncode(std::string_view text);
// A "%" that is not followed by two hex digits is kept. "+" is not decoded to a space.
std::string percentDecode(std::string_view text);

}  // namespace base
