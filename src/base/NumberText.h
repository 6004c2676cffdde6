// Reads and writes numbers as text: the one place that does, so that no locale ever changes a price.
//
//   toText      shortest text that reads back as the same number
//   toFixed     a fixed count of decimals, rounded to nearest
//   toNumber    the strict reader: what is no number gives not-a-number
//   lenient...  the reader for what servers send: what is no number gives 0
//   leadingInt  the digits at the front of a text such as "20112-locked"
//   toInt32     a real as 32 bits: cut toward zero, wrapped, not-a-number gives 0
#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

namespace base {

// "0.1", "1200", "1e+21", "1e-7", "NaN", "-Infinity": the exponent form begins at 1e21 and below 1e-6.
// Negative zero is "0".
std::string toText(double number);
std::string toText(std::int64_t number);
std::string toText(std::uint64_t number);

template <std::integral Integer>
    requires(!std::same_as<Integer, bool> && !std::same_as<Integer, char>)
std::string toText(Integer number) {
    if constexpr (std::signed_integral<Integer>)
        return toText(static_cast<std::int64_t>(number));
    else
        return toText(static_cast<std::uint64_t>(number));
}

// Exactly `decimals` digits (0 to 100) after the point; halves round away from zero, and "-0.00" is never written.
// Numbers from 1e21 on, infinities and not-a-number are written as toText does.
std::string toFixed(double number, int decimals);

// Surrounding spaces are ignored, an empty text is 0, "0x1F" is hexadecimal and "Infinity" is accepted; anything
// else that is not entirely a decimal number gives not-a-number.
double toNumber(std::string_view text);

// As toNumber, but a text that is no finite number gives 0.
double lenientNumber(std::string_view text);

// As lenientNumber, truncated toward zero; a number outside the 32-bit range gives 0.
std::int32_t lenientInt(std::string_view text);

// The integer that the text begins with, after spaces and a sign; 0 if there is none. Longer numbers wrap as
// toInt32 does.
std::int32_t leadingInt(std::string_view text);

std::int32_t toInt32(double number);
std::uint32_t toUint32(double number);

}  // namespace base
