/*
 * Fills values into a pattern with percent conversions in the style of C. The plain text is
 * copied, and each conversion is parsed into a type, a zero-filled width and a precision, which
 * then decide how the next value is written. Parsing consumes the pattern from the front, so the
 * remaining view is the only position that has to be tracked.
 */
#include "indicators/engine/CStyleFormat.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <optional>

#include "base/AsciiCase.h"
#include "base/NumberText.h"
#include "base/Utf8.h"

namespace indicators {

namespace {

// The limits keep a pattern from demanding huge texts, and the precision limit also keeps
// exponentialText within its exact digits.
struct FormatSpecification {
    static constexpr double maximumWidth = 100;
    static constexpr double maximumPrecision = 20;

    char type = 0;
    std::size_t zeroFilledWidth = 0;
    int precision = 6;
};

// Removes the run of those characters from the front of the text and returns it.
std::string_view takeRun(std::string_view& text, std::string_view characters) {
    // If every character belongs to the run, the search gives npos and substr takes the whole
    // text.
    const auto run = text.substr(0, text.find_first_not_of(characters));
    text.remove_prefix(run.size());
    return run;
}

// Reads the conversion after a "%" and removes it from the pattern. None, without a change, if the pattern ends
// first.
std::optional<FormatSpecification> takeSpecification(std::string_view& pattern) {
    constexpr std::string_view digits = "0123456789";
    const auto limited = [](std::string_view text, double limit) {
        // The limit applies before the cast, so a long row of digits cannot overflow the int.
        return static_cast<int>(std::min(base::toNumber(text), limit));
    };

    FormatSpecification result;
    auto rest = pattern;
    const auto flags = takeRun(rest, "0-+ #");
    const auto width = takeRun(rest, digits);
    // Only a lone zero flag makes the width count: "%05i" fills to five characters, while the 5 of
    // "%5i" is read and dropped.
    if (flags == "0") result.zeroFilledWidth = limited(width, FormatSpecification::maximumWidth);
    if (rest.starts_with('.')) {
        rest.remove_prefix(1);
        if (const auto precision = takeRun(rest, digits); !precision.empty())
            result.precision = limited(precision, FormatSpecification::maximumPrecision);
    }
    if (rest.empty()) return std::nullopt;
    result.type = rest.front();
    // Skips the whole character, even one of several bytes, so that no partial character is left
    // in the pattern; at least one byte goes.
    pattern = rest.substr(std::max<std::size_t>(base::characters(rest, 0, 1).size(), 1));
    return result;
}

// A negative value keeps its minus sign: -255 gives "-ff".
std::string hexadecimalText(std::int32_t value) {
    std::array<char, 16> buffer;
    return {buffer.data(), std::to_chars(buffer.data(), buffer.data() + buffer.size(), value, 16).ptr};
}

// Halves are rounded away from zero, which `to_chars` does not do, so this starts from the exact digits.
std::string exponentialText(double value, int precision) {
    // Infinity and NaN have no digits or exponent to take apart.
    if (!std::isfinite(value)) return base::toText(value);
    // No double has more than 767 significant digits, so nothing is rounded yet and the digit
    // tested below is the true one.
    constexpr int exactDigits = 770;
    std::array<char, exactDigits + 16> buffer;
    const std::string exact(buffer.data(),
                            std::to_chars(buffer.data(), buffer.data() + buffer.size(), std::abs(value),
                                          std::chars_format::scientific, exactDigits)
                                .ptr);
    int exponent = base::leadingInt(exact.substr(exact.find('e') + 1));
    std::string digits = exact.front() + exact.substr(2, precision);

    bool carry = exact[2 + precision] >= '5';
    // For 9.96 with precision 1 the digits are "99" and the next is 6. Both nines turn to 0 and
    // the carry is left over, so the result becomes "1.0e+1".
    for (auto digit = digits.rbegin(); carry && digit != digits.rend(); ++digit) {
        carry = *digit == '9';
        *digit = carry ? '0' : static_cast<char>(*digit + 1);
    }
    if (carry) {
        digits.front() = '1';
        ++exponent;
    }
    if (precision > 0) digits.insert(1, ".");
    return (value < 0 ? "-" : "") + digits + (exponent < 0 ? "e" : "e+") + base::toText(exponent);
}

std::string convertedText(const FormatSpecification& conversion, const base::Value& value) {
    switch (conversion.type) {
        case 'i':
        case 's':
            return value.toText();
        case 'q':
            return '"' + value.toText() + '"';
        case 'x':
            return hexadecimalText(value.toInt());
        case 'X':
            return base::toUpper(hexadecimalText(value.toInt()));
        case 'e':
            return exponentialText(value.toNumber(), conversion.precision);
        case 'E':
            return base::toUpper(exponentialText(value.toNumber(), conversion.precision));
        case 'f':
        case 'g':
            // Both types use fixed notation here, so 'g' never switches to an exponent.
            return base::toFixed(value.toNumber(), conversion.precision);
        default:
            // An unknown type gives no text, yet format still uses up a value for it.
            return "";
    }
}

std::string zeroFilled(std::string text, std::size_t width) {
    // Taking the smaller number first keeps the unsigned difference from wrapping when the text is
    // longer than the width. "42" with width 5 gets three zeros.
    return text.insert(0, width - std::min(width, base::characterCount(text)), '0');
}

}  // namespace

// The pattern "%05i of %s" with 42 and "x" gives "00042 of x".
std::string CStyleFormat::format(std::string_view pattern, std::initializer_list<base::Value> values) {
    std::string result;
    auto value = values.begin();
    for (auto percent = pattern.find('%'); percent != std::string_view::npos; percent = pattern.find('%')) {
        result += pattern.substr(0, percent);
        pattern.remove_prefix(percent + 1);
        if (pattern.starts_with('%')) {
            result += '%';
            pattern.remove_prefix(1);
        } else if (const auto conversion = takeSpecification(pattern)) {
            // The iterator advances only while values remain; further conversions give "<null>",
            // and surplus values are ignored.
            result += value == values.end()
                          ? "<null>"
                          : zeroFilled(convertedText(*conversion, *value++), conversion->zeroFilledWidth);
        }
    }
    return result += pattern;
}

}  // namespace indicators
