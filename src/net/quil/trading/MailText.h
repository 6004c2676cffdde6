// Encodes the text of a mail for the server: characters that are special to it are written like "0x3b".
#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace net::quil {

// The result is at most `limit` characters long, and no escape is cut in two.
std::string encodeMailText(std::string_view text, std::size_t limit);

}  // namespace net::quil
