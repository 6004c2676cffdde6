// The digests that the trading servers require. They are cryptographically weak: use them for no new purpose.
#pragma once

#include <string>
#include <string_view>

namespace base {

// The bytes of the digest: 20, 16 and 16.
std::string sha1(std::string_view bytes);
std::string md5(std::string_view bytes);
std::string md2(std::string_view bytes);

// Two lower-case hexadecimal digits a byte: toHex(md5(password)) is the form in which most requests carry a digest.
std::string toHex(std::string_view bytes);

}  // namespace base
