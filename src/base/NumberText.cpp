/*
 * Converts between numbers and text with the standard to_chars and from_chars, which ignore the
 * locale, and adds the script-like rules around them. Reading trims blanks, takes the sign off and
 * then parses the rest; the lenient readers build on toNumber and turn its failures into 0.
 * Writing gets digits from the library and then places the point, the exponent or the rounding
 * itself.
 */
#include "base/NumberText.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <limits>
#include <system_error>
#include <utility>

namespace base {
namespace {

constexpr double notANumber = std::numeric_limits<double>::quiet_NaN();
constexpr double infinity = std::numeric_limits<double>::infinity();

// Blanks by the rules of scripts: with those of other writing systems, and the mark that opens some files.
constexpr std::string_view outerBlanks[] = {" ", "\t", "\n", "\r", "\v", "\f", "\u00A0", "\uFEFF", "\u3000"};

std::string_view trimBlanks(std::string_view text) {
    const auto isPlain = [](char character) { return character > ' ' && character < 0x7F; };
    // The usual case leaves early: a visible ASCII character at both ends rules out all blanks, as
    // the multi-byte ones neither begin nor end with such a byte.
    if (text.empty() || (isPlain(text.front()) && isPlain(text.back()))) return text;
    // Repeats until a pass removes nothing, since blanks can be mixed: in "\t 5" the space is
    // uncovered only after its turn in the first pass.
    for (bool changed = true; changed;) {
        changed = false;
        for (const auto blank : outerBlanks) {
            if (text.starts_with(blank)) {
                text.remove_prefix(blank.size());
                changed = true;
            }
            if (text.ends_with(blank)) {
                text.remove_suffix(blank.size());
                changed = true;
            }
        }
    }
    return text;
}

bool isDigit(char character) { return character >= '0' && character <= '9'; }

// Cuts a sign off the front of the text.
bool takeMinus(std::string_view& text) {
    const bool minus = text.starts_with('-');
    if (minus || text.starts_with('+')) text.remove_prefix(1);
    return minus;
}

double readHexadecimal(std::string_view digits) {
    double number = 0;
    const auto [end, error] =
        std::from_chars(digits.data(), digits.data() + digits.size(), number, std::chars_format::hex);
    // The library would also accept a minus, a point or a binary exponent, so "0x1.8" has to be
    // refused here.
    const bool onlyDigits = digits.find_first_not_of("0123456789abcdefABCDEF") == std::string_view::npos;
    return !digits.empty() && onlyDigits && error == std::errc() && end == digits.data() + digits.size()
               ? number
               : notANumber;
}

// Digits with point and exponent, without sign.
double readDecimal(std::string_view text) {
    // The library would read "inf" and "nan" too.
    if (text.empty() || !(isDigit(text[0]) || (text[0] == '.' && text.size() > 1 && isDigit(text[1]))))
        return notANumber;
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // Characters left over, as in "12px", make the whole text no number.
    if (end != text.data() + text.size()) return notANumber;
    if (error != std::errc::result_out_of_range) return number;
    // Too small or too large: the position of the first significant digit decides which.
    const auto exponent = std::min(text.find_first_of("eE"), text.size());
    const auto point = std::min(text.find('.'), exponent);
    // For "1e400" this is 1 - 0 + 400, so infinity; for "0.001e-400" it is 1 - 4 - 400, so 0.
    const double place = static_cast<double>(point) - static_cast<double>(text.find_first_of("123456789")) +
                         toNumber(text.substr(std::min(exponent + 1, text.size())));
    return place > 0 ? infinity : 0;
}

template <class Integer>
std::string writeInteger(Integer number) {
    // A 64-bit integer needs at most 20 characters, sign included.
    std::array<char, 24> buffer;
    return {buffer.data(), std::to_chars(buffer.data(), buffer.data() + buffer.size(), number).ptr};
}

// Places the point among the digits of a number below 1e21 and from 1e-6 on; `magnitude` is the place of the first
// digit: 0 for ones, 2 for hundreds.
std::string placePoint(std::string digits, int magnitude) {
    const int count = static_cast<int>(digits.size());
    // With the digits "12345", magnitude -3 gives "0.0012345", 6 gives "1234500" and 2 gives
    // "123.45".
    if (magnitude < 0) return "0." + std::string(-magnitude - 1, '0') + digits;
    if (magnitude >= count - 1) return digits + std::string(magnitude - count + 1, '0');
    return digits.insert(magnitude + 1, 1, '.');
}

std::string writeFixed(double number, int decimals) {
    // Large enough for toFixed, which stays below 1e21 and asks for at most 101 decimals: 21
    // digits, the point and 101 more make 123.
    std::array<char, 128> buffer;
    const auto [end, error] =
        std::to_chars(buffer.data(), buffer.data() + buffer.size(), number, std::chars_format::fixed, decimals);
    return {buffer.data(), end};
}

// Drops the last digit and counts the one before it up.
std::string roundUp(std::string text) {
    // "0.125" becomes "0.13". With "9.5" the point goes too, the 9 turns to 0 and the carry is put
    // in front: "10".
    text.pop_back();
    if (text.back() == '.') text.pop_back();
    for (auto digit = text.rbegin(); digit != text.rend(); ++digit) {
        if (*digit == '.') continue;
        if (*digit != '9') {
            ++*digit;
            return text;
        }
        *digit = '0';
    }
    return "1" + text;
}

}  // namespace

std::string toText(std::int64_t number) { return writeInteger(number); }
std::string toText(std::uint64_t number) { return writeInteger(number); }

std::string toText(double number) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number > 0 ? "Infinity" : "-Infinity";
    constexpr double exactIntegers = 9007199254740992;
    // Below 2^53 whole numbers fit the integer exactly, and negative zero loses its sign on the
    // way.
    if (std::abs(number) < exactIntegers && number == std::trunc(number))
        return writeInteger(static_cast<std::int64_t>(number));

    // "-1.2345e-07": the shortest digits and their place
    std::array<char, 32> buffer;
    std::string_view text(buffer.data(), std::to_chars(buffer.data(), buffer.data() + buffer.size(),
                                                       std::abs(number), std::chars_format::scientific)
                                                 .ptr -
                                             buffer.data());
    const auto exponent = text.find('e');
    // The exponent has a sign and may have a leading zero; leadingInt reads "-07" as -7.
    const int magnitude = leadingInt(text.substr(exponent + 1));
    std::string digits(text.substr(0, exponent));
    if (digits.size() > 1) digits.erase(1, 1);

    const std::string sign = number < 0 ? "-" : "";
    if (magnitude >= -6 && magnitude < 21) return sign + placePoint(std::move(digits), magnitude);
    if (digits.size() > 1) digits.insert(1, 1, '.');
    return sign + digits + (magnitude < 0 ? "e-" : "e+") + writeInteger(std::abs(magnitude));
}

std::string toFixed(double number, int decimals) {
    if (!std::isfinite(number) || std::abs(number) >= 1e21) return toText(number);
    decimals = std::clamp(decimals, 0, 100);

    // Rounding works on the size alone, so that halves of negative numbers also move away from
    // zero.
    const double size = std::abs(number);
    std::string text = writeFixed(size, decimals);
    // The library rounds an exact half to the even digit. A half has no more binary than decimal digits, so that
    // one digit more writes it whole.
    const double digits = std::ldexp(size, decimals + 1);
    // For 0.125 with 2 decimals this is 0.125 * 8 = 1, a whole number, and "0.125" ends in 5, so
    // the result is "0.13". The double nearest 1.005 is not an exact half and keeps the library's
    // "1.00".
    if (digits == std::trunc(digits))
        if (auto exact = writeFixed(size, decimals + 1); exact.back() == '5') text = roundUp(std::move(exact));
    // -0.001 with 2 decimals leaves only zeros and gets no minus.
    const bool zero = text.find_first_not_of("0.") == std::string::npos;
    return number < 0 && !zero ? "-" + text : text;
}

double toNumber(std::string_view text) {
    text = trimBlanks(text);
    if (text.empty()) return 0;
    // Tested before the sign is taken off, so "-0x10" reaches readDecimal and is no number.
    if (text.starts_with("0x") || text.starts_with("0X")) return readHexadecimal(text.substr(2));
    const bool minus = takeMinus(text);
    const double number = text == "Infinity" ? infinity : readDecimal(text);
    return minus ? -number : number;
}

double lenientNumber(std::string_view text) {
    const double number = toNumber(text);
    return std::isfinite(number) ? number : 0;
}

std::int32_t lenientInt(std::string_view text) {
    const double number = std::trunc(lenientNumber(text));
    using Limits = std::numeric_limits<std::int32_t>;
    // The range is tested before the cast, which would be undefined outside it. 2147483647.9 is
    // already cut and passes; 2147483648 gives 0.
    return number >= Limits::min() && number <= Limits::max() ? static_cast<std::int32_t>(number) : 0;
}

std::int32_t leadingInt(std::string_view text) {
    text = trimBlanks(text);
    const bool minus = takeMinus(text);
    // Unsigned, so that long numbers wrap instead of overflowing: "4294967297" gives 1.
    std::uint32_t number = 0;
    for (const char character : text) {
        if (!isDigit(character)) break;
        number = number * 10 + static_cast<std::uint32_t>(character - '0');
    }
    return static_cast<std::int32_t>(minus ? 0 - number : number);
}

std::uint32_t toUint32(double number) {
    if (!std::isfinite(number)) return 0;
    constexpr double range = 4294967296;
    const double rest = std::fmod(std::trunc(number), range);
    // The step through 64 bits is needed because a negative real cannot be cast to an unsigned
    // type directly. -1 gives 4294967295, and 4294967301 gives 5.
    return static_cast<std::uint32_t>(static_cast<std::int64_t>(rest));
}

// The upper half of the range turns negative: 3000000000 gives -1294967296.
std::int32_t toInt32(double number) { return static_cast<std::int32_t>(toUint32(number)); }

}  // namespace base
