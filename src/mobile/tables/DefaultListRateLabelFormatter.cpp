/*
 * Splits a rate into three texts that can be drawn in different sizes: the leading digits, the
 * last two digits of the pips, and the fraction of a pip. `cacheValues` must run first for the
 * row, because the other methods use its precision and fraction. They work on the whole number
 * from `integerRate`, so that the three parts come from one rounding.
 */
#include "mobile/tables/DefaultListRateLabelFormatter.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "base/Convertor.h"
#include "ui/format/RateFormatter.h"

namespace mobile {

namespace {

std::string twoDigits(std::int64_t number) {
    // Keeps a leading zero, so 5 gives "05". The number must not be negative.
    return {static_cast<char>('0' + number / 10 % 10), static_cast<char>('0' + number % 10)};
}

}  // namespace

void DefaultListRateLabelFormatter::cacheValues(const base::ItemRef& item) {
    const auto& row = rowOf(item);
    const int precision = row.ratePrecision();
    mHalfPip = row.getNumber("pipFraction") < 1;
    mFractionDigits = row.fractionPipDigits();
    // The limits keep the power between 1 and 1,000,000,000.
    mFraction = std::llround(std::pow(10, std::clamp(mFractionDigits, 0, 9)));
    mDigits = std::pow(10, precision);
    // With precision 5 and one fraction digit, 5 - 2 - 1 = 2 decimals remain for the small part.
    mSmallPrecision = std::max(0, precision - 2 - (mHalfPip ? mFractionDigits : 0));
}

std::int64_t DefaultListRateLabelFormatter::integerRate(double rate) const {
    // Rounds to the nearest unit, so 1.23456 at precision 5 becomes 123456 even if the product
    // falls slightly short.
    const double scaled = std::floor(rate * mDigits + 0.5);
    // The comparison is false for NaN and infinity, which must not reach the cast.
    return std::abs(scaled) < 9e15 ? static_cast<std::int64_t>(scaled) : 0;  // what is no number is 0, too
}

std::string DefaultListRateLabelFormatter::getSmallRate(std::int64_t rate) const {
    // With two decimals, 12345 pips give 123 and so the price 1.23; the 45 is left to
    // `getLargeRate`. Below 100 pips there is no small part.
    const std::int64_t leading = inPips(rate) / 100;
    if (leading == 0) return "";
    return base::Convertor::toPriceString(static_cast<double>(leading) / std::pow(10, mSmallPrecision),
                                          mSmallPrecision);
}

std::string DefaultListRateLabelFormatter::getLargeRate(std::int64_t rate) const {
    // The sign is dropped, since a negative remainder would yield characters that are no digits.
    return twoDigits(inPips(std::abs(rate)) % 100);
}

std::string DefaultListRateLabelFormatter::getHalfPipRate(std::int64_t rate) const {
    if (!mHalfPip || formats().rates->halfPipFormat() == config::HalfPipFormat::None) return "";
    const auto text = twoDigits(std::abs(rate) % 100);
    // For 123456 the last two digits are "56"; with one fraction digit only "6" is shown.
    return mFractionDigits == 2 ? text : mFractionDigits == 1 ? text.substr(1) : "";
}

}  // namespace mobile
