// Writes rates with the digits below one pip as the trader wants them, and reads them back.
#pragma once

#include <string>
#include <string_view>

#include "config/options/HalfPipFormat.h"

namespace ui {

class RateFormatter {
public:
    explicit RateFormatter(config::HalfPipFormat format = config::HalfPipFormat::Full) : mFormat(format) {}

    config::HalfPipFormat halfPipFormat() const { return mFormat; }
    void setHalfPipFormat(config::HalfPipFormat format) { mFormat = format; }

    // The precision counts the instrument's decimals; the fraction is what its last digit is worth in pips: 0.1
    // for tenths. "1.2345[7]"
    std::string format(double rate, int precision, double pipFraction) const;
    double parse(std::string_view text) const;

    enum class Rounding { nearest, up, down };
    // The rate that its text stands for. It differs only where digits are hidden.
    double shown(double rate, int precision, double pipFraction, Rounding rounding = Rounding::nearest) const;

private:
    config::HalfPipFormat mFormat;
};

}  // namespace ui
