// Writes the texts of mails as the server takes them: signs that mean something to it as "0x3b".
#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace net::quil {

// Never more characters than the limit, and no sign cut in two.
std::string encodeMailText(std::string_view text, std::size_t limit);

}  // namespace net::quil
