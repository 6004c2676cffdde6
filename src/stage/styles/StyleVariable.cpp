/*
 * Reads the digits after "#" up to the first other character, so "#1g" gives 1.
 */
#include "stage/styles/StyleVariable.h"

#include <cmath>
#include <limits>

namespace stage {

StyleValue readStyleValue(std::string_view text) {
    if (!text.starts_with('#')) return text;
    constexpr std::string_view digits = "0123456789abcdefABCDEF";
    double number = std::numeric_limits<double>::quiet_NaN();
    for (const char c : text.substr(1)) {
        const auto digit = digits.find(c);
        if (digit == digits.npos) break;
        // "A" to "F" are found at 16 to 21, hence the 6.
        number = (std::isnan(number) ? 0 : number * 16) + static_cast<double>(digit < 16 ? digit : digit - 6);
    }
    return number;
}

}  // namespace stage
