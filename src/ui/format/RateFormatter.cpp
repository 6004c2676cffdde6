/*
 * Writes a rate with its last digits in full, in brackets or left out, according to `mFormat`.
 * `format` and `shown` both derive the number of those digits from the pip fraction; `parse` only
 * strips brackets, so digits that were left out don't come back.
 */
#include "ui/format/RateFormatter.h"

#include <algorithm>
#include <cmath>

#include "base/Convertor.h"
#include "base/NumberText.h"

namespace ui {

using config::HalfPipFormat;

namespace {
struct Brackets {
    char open, close;
};

Brackets bracketsOf(HalfPipFormat format) {
    return format == HalfPipFormat::RoundBracket ? Brackets{'(', ')'} : Brackets{'[', ']'};
}

bool hasBrackets(HalfPipFormat format) {
    return format == HalfPipFormat::RoundBracket || format == HalfPipFormat::SquareBracket;
}

// How many digits at the end count parts of a pip: 1 for tenths, 2 for hundredths.
int subPipDigits(double pipFraction) {
    return pipFraction > 0 ? base::toInt32(std::round(-std::log10(pipFraction))) : 0;
}
}  // namespace

double RateFormatter::shown(double rate, int precision, double pipFraction, Rounding rounding) const {
    const int hidden = mFormat == HalfPipFormat::None && pipFraction < 1 ? subPipDigits(pipFraction) : 0;
    if (hidden <= 0) return rate;
    // For 1.23457 with precision 5 and a fraction of 0.1, one digit is hidden and `scaled` is
    // 12345.7: nearest and up give 1.2346, down gives 1.2345.
    const double power = std::pow(10, std::max(0, precision - hidden)), scaled = rate * power;
    const double nearest = std::round(scaled);
    // A rate that already fits may scale to slightly less or more than a whole number. Without
    // this tolerance, rounding down or up would move it by a full step.
    const bool isExact = std::abs(scaled - nearest) < 1e-6 * std::max(1.0, std::abs(nearest) * 1e-6);
    if (isExact || rounding == Rounding::nearest) return nearest / power;
    return (rounding == Rounding::up ? std::ceil(scaled) : std::floor(scaled)) / power;
}

std::string RateFormatter::format(double rate, int precision, double pipFraction) const {
    const int parts = pipFraction >= 1 ? 0 : subPipDigits(pipFraction);
    if (mFormat == HalfPipFormat::None) precision = std::max(0, precision - parts);
    auto text = base::Convertor::toPriceString(rate, precision);
    if (hasBrackets(mFormat) && parts > 0) {
        const auto brackets = bracketsOf(mFormat);
        // Counts from the end, so "1.23457" with one part becomes "1.2345[7]". The minimum keeps
        // the position from wrapping below zero for a short text.
        text.insert(text.size() - std::min(text.size(), static_cast<std::size_t>(parts)), 1, brackets.open);
        text.push_back(brackets.close);
    }
    return text;
}

double RateFormatter::parse(std::string_view text) const {
    std::string digits(text);
    if (hasBrackets(mFormat)) {
        const auto brackets = bracketsOf(mFormat);
        // Either bracket may be missing, as in a half-edited text. Only those of the current
        // format are removed.
        for (const char bracket : {brackets.open, brackets.close}) {
            if (const auto at = digits.find(bracket); at != std::string::npos) digits.erase(at, 1);
        }
    }
    return base::Convertor::parseNumber(digits);
}

}  // namespace ui
