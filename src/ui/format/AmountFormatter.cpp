/*
 * Turns amounts in thousands into text and typed text back into thousands. The mode is tested
 * before the format: in `PointTrade` both directions go through money, multiplying or dividing by
 * the pip cost per base unit, and otherwise `mFormat` decides how the number is written.
 * Formatting and parsing share the two suffixes that the constructor loads, so a short text such
 * as "1.5K" can be read again. Captions come from the text resources and follow the same mode and
 * format.
 */
#include "ui/format/AmountFormatter.h"

#include <algorithm>
#include <cmath>

#include "base/AsciiCase.h"
#include "base/Convertor.h"
#include "base/ResourceManager.h"
#include "config/texts/Bundles.h"
#include "config/texts/CommonDialogResourceId.h"
#include "config/texts/CommonViewResourceId.h"
#include "ui/format/AmountCalculator.h"

namespace ui {

using base::Convertor;
using config::CommonDialogResourceId;
using config::CommonViewResourceId;

namespace {
std::string amountText(std::string_view id, std::string_view otherwise,
                       const std::vector<std::string>& values = {}) {
    auto text = base::ResourceManager::instance().getString(config::Bundles::Text, id, values);
    // An empty translation counts as missing. For the suffixes this matters: an empty one would
    // match the end of every typed text in `endsWithSuffix`.
    return text && !text->empty() ? *text : std::string(otherwise);
}

// A suffix alone is no amount.
bool endsWithSuffix(std::string_view text, std::string_view suffix) {
    return text.size() > suffix.size() &&
           base::toLower(text.substr(text.size() - suffix.size())) == base::toLower(suffix);
}

constexpr double largestCount = 9e15;  // from here on a real doesn't count single units any more
}  // namespace

AmountFormatter::AmountFormatter()
    : mThousandSuffix(amountText(CommonViewResourceId::LbThousandSuffix, "K")),
      mMillionSuffix(amountText(CommonViewResourceId::LbMillionSuffix, "M")) {}

std::string AmountFormatter::amountColumnTitle() const {
    if (mMode == AmountMode::PointTrade) {
        return amountText(CommonDialogResourceId::HdrCurrencyPoint, {}, {mBaseCurrency});
    }
    return amountText(
        mFormat == AmountFormat::AmountK ? CommonViewResourceId::CHdrAmtK : CommonViewResourceId::CHdrAmt, {});
}

std::string AmountFormatter::amountLabel() const {
    if (mMode == AmountMode::PointTrade) {
        return amountText(CommonDialogResourceId::LbCurrencyPoint, {}, {mBaseCurrency});
    }
    return amountText(
        mFormat == AmountFormat::AmountK ? CommonDialogResourceId::LbAmountK : CommonDialogResourceId::LbAmount,
        {});
}

// With 10 thousands, a unit size of 1000 and a pip cost of 0.1 this is 10 base units and 1.0 of
// money. `unitSize()` puts 1 in place of a size that isn't positive, so the division can't be by
// zero.
double AmountFormatter::getCurrencyPoints(double amountK) const {
    return AmountCalculator::getUnitsFromAmountK(amountK, unitSize()) * mPipCost;
}

int AmountFormatter::pointDigits(double money) {
    constexpr int usual = 2;
    // Written as a negation so that NaN also ends here, as do zero and negative money, which have
    // no usable logarithm.
    if (!(money > 0)) return usual;
    // The small addend keeps a power of ten whose logarithm comes out slightly too low from
    // falling to the next magnitude. For 0.001 the result is 1 + 3 = 4 decimals.
    const double magnitude = std::floor(std::log10(money) + 1e-9);  // -3 for 0.001
    return std::max(usual, 1 - static_cast<int>(magnitude));
}

std::string AmountFormatter::formatPoints(double money) {
    const bool isSmall = money > 0 && money < 0.01;
    return isSmall ? Convertor::toPriceString(money, pointDigits(money)) : Convertor::formatMoney(money);
}

std::string AmountFormatter::formatAmountK(double amountK) const {
    if (mMode == AmountMode::PointTrade) return formatPoints(getCurrencyPoints(amountK));
    switch (mFormat) {
        case AmountFormat::FullAmount:
            // This call gets single units, not thousands, despite its name.
            return Convertor::formatAmountK(amountK * 1000);
        case AmountFormat::ShortAmount:
            return formatShort(amountK);
        default:
            return Convertor::formatNumber(amountK, 3, true);
    }
}

std::string AmountFormatter::formatWithUnit(double amountK) const {
    const auto text = formatAmountK(amountK);
    if (mMode != AmountMode::PointTrade) return text;
    // Without a translation the bare number is shown, since it is also the fallback.
    return amountText(CommonDialogResourceId::LbCurrencyPointText, text, {mBaseCurrency, text});
}

std::string AmountFormatter::formatToType(double amountK) const {
    // The short form of 0.6 is "600", which `parseAmountK` would read as 600 thousands because a
    // number without a suffix counts thousands there. Hence the suffix is forced below one
    // thousand.
    const bool isBelowThousand = mFormat == AmountFormat::ShortAmount && amountK > 0 && amountK < 1;
    if (mMode == AmountMode::PointTrade || !isBelowThousand) return formatAmountK(amountK);
    return Convertor::formatNumber(amountK, 3, true) + mThousandSuffix;
}

std::string AmountFormatter::formatShort(double amountK) const {
    if (amountK < 1) return Convertor::formatAmountK(AmountCalculator::wholeUnits(amountK * 1000));
    if (amountK < 1000) return Convertor::formatNumber(amountK, 3, true) + mThousandSuffix;
    // Six decimals of a million reach down to single units, as three decimals of a thousand do
    // above.
    return Convertor::formatNumber(amountK / 1000, 6, true) + mMillionSuffix;
}

double AmountFormatter::parseAmountK(std::string_view text) const {
    if (mMode == AmountMode::PointTrade) return parsePoints(text);
    // A suffix outranks the format: "10K" is ten thousand even where full amounts are typed.
    if (endsWithSuffix(text, mThousandSuffix)) {
        return Convertor::parseNumber(text.substr(0, text.size() - mThousandSuffix.size()));
    }
    if (endsWithSuffix(text, mMillionSuffix)) {
        return Convertor::parseNumber(text.substr(0, text.size() - mMillionSuffix.size())) * 1000;
    }
    const double number = Convertor::parseNumber(text);
    return mFormat == AmountFormat::FullAmount ? number / 1000 : number;
}

// The typed money seldom makes whole units, so the nearest trading unit is meant.
double AmountFormatter::parsePoints(std::string_view text) const {
    // A pip cost of zero gives infinity or NaN here, which the negated comparison below turns into
    // 0.
    const double count = Convertor::parseNumber(text) / mPipCost;
    const double units = std::round(AmountCalculator::getAmountKFromUnits(count, unitSize()) * 1000);
    if (!(std::abs(units) <= largestCount)) return 0;
    const double below = std::trunc(units / unitSize());
    const double rest = units - below * unitSize();
    // Halves go up to the next trading unit. With a pip cost of 0.1 and a unit size of 1000, the
    // money 0.26 makes 2600 units: `below` is 2, `rest` is 600, and the result is 3 thousands.
    return (rest >= unitSize() / 2.0 ? below + 1 : below) * unitSize() / 1000;
}

}  // namespace ui
