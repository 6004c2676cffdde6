// Texts inside addresses and forms: everything but letters, digits and "-._~" is written as "%" and two hex digits.
#pragma once

#include <string>
#include <string_view>

namespace base {

std::string percentEncode(std::string_view text);
// A "%" that no two hex digits follow stays as it is. "+" is no blank here.
std::string percentDecode(std::string_view text);

}  // namespace base
