// Splits a rate into the three texts that lists show in three sizes: "1.23", "45" and "6" of 1.23456.
//
// A subclass first calls `cacheValues`, then passes its rates as integers.
#pragma once

#include <cstdint>

#include "mobile/tables/DefaultListLabelFormatter.h"

namespace mobile {

class DefaultListRateLabelFormatter : public DefaultListLabelFormatter {
public:
    using DefaultListLabelFormatter::DefaultListLabelFormatter;

    void cacheValues(const base::ItemRef& row) override;

protected:
    std::int64_t integerRate(double rate) const;  // 123456 for 1.23456, at the row's precision

    virtual std::string getSmallRate(std::int64_t rate) const;    // all before the last two digits of whole pips
    virtual std::string getLargeRate(std::int64_t rate) const;    // the last two digits of whole pips
    virtual std::string getHalfPipRate(std::int64_t rate) const;  // fractions of a pip, or nothing

private:
    std::int64_t inPips(std::int64_t rate) const { return mHalfPip ? rate / mFraction : rate; }

    double mDigits = 1;          // 10 to the power of the row's precision
    std::int64_t mFraction = 1;  // how many units of the last digit make a pip
    int mFractionDigits = 0, mSmallPrecision = 0;
    bool mHalfPip = false;  // the rate has fractions of pips
};

}  // namespace mobile
