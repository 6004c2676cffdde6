#include "model/FastRateFormatter.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "base/Convertor.h"

namespace model {

std::string FastRateFormatter::format(double value, std::int32_t precision) {
    static constexpr std::array<double, 10> multipliers{1, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9};
    static constexpr double largest = 9e15;  // beyond it a real has no exact units to scale

    precision = std::clamp<std::int32_t>(precision, 0, multipliers.size() - 1);
    double scaled = std::floor(value * multipliers[static_cast<std::size_t>(precision)] + 0.5);
    if (std::isnan(scaled)) scaled = 0;
    if (std::abs(scaled) > largest) return base::Convertor::toPriceString(value, precision);

    // From the last digit to the first, with "." behind the decimals and "," between thousands.
    std::array<char, 32> text;
    auto at = text.end();
    auto rest = static_cast<std::uint64_t>(std::abs(scaled));
    for (std::int32_t digits = 0; rest != 0 || digits <= precision; ++digits) {
        if (digits == precision && precision > 0)
            *--at = '.';
        else if (digits > precision && (digits - precision) % 3 == 0)
            *--at = ',';
        *--at = static_cast<char>('0' + rest % 10);
        rest /= 10;
    }
    if (scaled < 0) *--at = '-';
    return std::string(at, text.end());
}

}  // namespace model
