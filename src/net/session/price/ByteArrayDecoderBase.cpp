/*
 * Turns groups of seven bits into numbers and texts. One loop finds the end of a value and moves
 * the reader past it, while the fold handed to it decides whether the groups build an integer,
 * build a double or are merely counted.
 */
#include "net/session/price/ByteArrayDecoderBase.h"

#include <array>
#include <cmath>
#include <utility>

namespace net {

namespace {

// Folds the bytes of one value into it, from the highest on.
template <class T, class Fold>
T foldGroups(base::ByteReader& in, T value, Fold fold) {
    // The reader moves only once the marked byte is found. As a number, 0x01 0x80 folds to 1 * 128
    // + 0 = 128.
    const auto bytes = in.rest();
    for (std::size_t i = 0; i < bytes.size(); ++i) {
        const auto byte = static_cast<std::uint8_t>(bytes[i]);
        value = fold(std::move(value), byte & 0x7F);
        if (byte & 0x80) {
            in.skip(i + 1);
            return value;
        }
    }
    // No byte was marked as the last, so the value is cut off. The zero returned here counts for
    // nothing; callers have to ask failed().
    in.fail();
    return T();
}

std::int32_t readInt(base::ByteReader& in) {
    // Unsigned, so that a value longer than 32 bits just loses its highest bits in the shift.
    const auto bits = foldGroups(in, std::uint32_t(0), [](auto value, auto group) { return value << 7 | group; });
    return static_cast<std::int32_t>(bits);
}

double powerOfTen(int exponent) {
    static constexpr std::array exact{1e0, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9, 1e10};
    return exponent < static_cast<int>(exact.size()) ? exact[exponent] : std::pow(10.0, exponent);
}

}  // namespace

double ByteArrayDecoderBase::readLongInteger(base::ByteReader& in) {
    return foldGroups(in, 0.0, [](double value, int group) { return value * 128 + group; });
}

double ByteArrayDecoderBase::readScaledNumber(base::ByteReader& in) {
    // The exponent byte 0xFE gives 126, which has the negative bit; with a factor of 12345 the
    // result is 12345 / 10^(128 - 126) = 123.45.
    const auto exponent = readInt(in);
    const double mantissa = readInt(in);
    // Whatever the exponent's length, one with this bit is negative, and only its last seven bits count then.
    if (isNegative(exponent)) return mantissa / powerOfTen(128 - (exponent & 0x7F));
    // A five-byte exponent can be below zero without having that bit; it must not become an index
    // into the table of powers.
    return exponent < 0 ? 0 : mantissa * powerOfTen(exponent);
}

std::optional<std::string> ByteArrayDecoderBase::readASCIIString(base::ByteReader& in) {
    const auto bytes = in.rest();
    // A lone 0x80 means no text at all, while 0x00 0x80 below is a text that is empty.
    if (!bytes.empty() && static_cast<std::uint8_t>(bytes[0]) == 0x80) {
        in.skip(1);
        return std::nullopt;
    }
    if (bytes.starts_with(std::string_view("\0\x80", 2))) {
        in.skip(2);
        return "";
    }
    // 0x41 0xC2 counts as two bytes and becomes "AB" once the mark is cleared from the last one. A
    // text without a mark has length 0 and leaves the reader failed.
    const auto length = foldGroups(in, std::size_t{}, [](std::size_t count, int) { return count + 1; });
    std::string text(bytes.substr(0, length));
    if (!text.empty()) text.back() &= 0x7F;
    return text;
}

}  // namespace net
