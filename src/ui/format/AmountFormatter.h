// Formats amounts, given in thousands, in the trader's chosen form, and parses typed amounts.
//
// In the mode PointTrade the text is money per pip, which depends on `pipCost` and `baseUnitSize`: set both before
// formatting or parsing. A base unit is one trading unit, counted in single units and not in lots: the instrument's
// contract size is a part of it. Copies are independent.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "model/IAmountFormatter.h"
#include "ui/format/AmountMode.h"

namespace ui {

enum class AmountFormat {
    AmountK = 0,     // "10" for ten thousand
    FullAmount = 1,  // "10,000"
    ShortAmount = 2  // "600", "1.5K", "2.5M"; always exact
};

class AmountFormatter final : public model::IAmountFormatter {
public:
    AmountFormatter();  // reads the suffixes in the current language
    explicit AmountFormatter(AmountFormat format) : AmountFormatter() { mFormat = format; }

    AmountFormat amountFormat() const { return mFormat; }
    void setAmountFormat(AmountFormat format) { mFormat = format; }
    AmountMode amountMode() const { return mMode; }
    void setAmountMode(AmountMode mode) { mMode = mode; }
    double pipCost() const { return mPipCost; }  // of one base unit, in the account's currency
    void setPipCost(double cost) { mPipCost = cost; }
    std::int32_t baseUnitSize() const { return mBaseUnitSize; }
    void setBaseUnitSize(std::int32_t size) { mBaseUnitSize = size; }
    const std::string& baseCurrency() const { return mBaseCurrency; }
    void setBaseCurrency(std::string currency) { mBaseCurrency = std::move(currency); }

    std::string amountColumnTitle() const;
    std::string amountLabel() const;

    std::string formatAmountK(double amountK) const override;
    // For a text without a caption that says what is counted: "10K" or "0.10 USD per pip".
    std::string formatWithUnit(double amountK) const;
    // Like `formatAmountK`, but as it must be typed: "0.6K" for 600 units.
    std::string formatToType(double amountK) const;
    double parseAmountK(std::string_view text) const;
    double getCurrencyPoints(double amountK) const;  // the money per pip

    // Money per pip, at least with two significant digits: "0.0010".
    static std::string formatPoints(double money);
    static int pointDigits(double money);  // the decimals that it needs

private:
    std::string formatShort(double amountK) const;
    double parsePoints(std::string_view text) const;
    std::int32_t unitSize() const { return mBaseUnitSize > 0 ? mBaseUnitSize : 1; }

    AmountFormat mFormat = AmountFormat::AmountK;
    AmountMode mMode = AmountMode::Lot;
    double mPipCost = 0;
    std::int32_t mBaseUnitSize = 1;
    std::string mBaseCurrency, mThousandSuffix, mMillionSuffix;
};

}  // namespace ui
