// The digests that the trading servers ask for. They are old and prove nothing today: use them for no new purpose.
#pragma once

#include "base/Bytes.h"

#include <array>

namespace base {

std::array<std::uint8_t, 20> sha1(ByteView bytes);
std::array<std::uint8_t, 16> md5(ByteView bytes);
std::array<std::uint8_t, 16> md2(ByteView bytes);

// The digest of a text's UTF-8 bytes as lower-case hexadecimal digits.
std::string sha1Hex(std::string_view text);
std::string md5Hex(std::string_view text);
std::string md2Hex(std::string_view text);

// Two lower-case hexadecimal digits a byte.
std::string toHex(ByteView bytes);

}  // namespace base
