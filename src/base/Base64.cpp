/*
 * Packs bytes three at a time into a 24-bit group and cuts it into four 6-bit digits; reading runs
 * the same group the other way. Both directions index the one digit table, so its order defines
 * the encoding.
 */
#include "base/Base64.h"

#include <algorithm>
#include <cstdint>

namespace base {
namespace {

constexpr std::string_view base64Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// Gives 0 past the end, so a short last group is filled up with zero bits.
std::uint32_t byteAt(std::string_view bytes, std::size_t position) {
    return position < bytes.size() ? static_cast<std::uint8_t>(bytes[position]) : 0;
}

}  // namespace

std::string toBase64(std::string_view bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        const auto group = byteAt(bytes, i) << 16 | byteAt(bytes, i + 1) << 8 | byteAt(bytes, i + 2);
        // One byte left gives 2 digits and "==", two bytes give 3 digits and "=".
        const auto digits = std::min<std::size_t>(bytes.size() - i, 3) + 1;
        for (std::size_t digit = 0; digit < 4; ++digit)
            text += digit < digits ? base64Digits[group >> (18 - 6 * digit) & 63] : '=';
    }
    return text;
}

std::optional<std::string> fromBase64(std::string_view text) {
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3);
    std::uint32_t group = 0;
    int digits = 0;   // in the group
    int padding = 0;  // in the last group
    for (const char character : text) {
        if (std::string_view(" \t\r\n").find(character) != std::string_view::npos) continue;
        // Padding counts as digit 0, so a padded group also fills its 24 bits.
        const auto digit = character == '=' ? 0 : base64Digits.find(character);
        padding += character == '=';
        // `padding` is not reset between groups, so a digit after the first "=" is refused even in
        // a later group.
        if (digit == std::string_view::npos || (padding > 0 && character != '=') || padding > 2)
            return std::nullopt;
        group = group << 6 | static_cast<std::uint32_t>(digit);
        if (++digits < 4) continue;
        // Each "=" stands for one byte less: "TQ==" has padding 2 and gives the single byte "M".
        for (int byte = 0; byte < 3 - padding; ++byte) bytes += static_cast<char>(group >> (16 - 8 * byte));
        digits = 0;
        group = 0;
    }
    if (digits != 0) return std::nullopt;
    return bytes;
}

}  // namespace base
