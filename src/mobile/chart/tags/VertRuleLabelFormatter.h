// Writes the prices in tags as the rest of the application writes rates, with the trader's form of fractional pips.
#pragma once

#include <memory>
#include <utility>

#include "chart/labels/IVertRuleLabelFormatter.h"
#include "ui/format/RateFormatter.h"

namespace mobile {

class VertRuleLabelFormatter final : public chart::IVertRuleLabelFormatter {
public:
    VertRuleLabelFormatter(int digits, double pipFraction, std::shared_ptr<const ui::RateFormatter> formatter)
        : mDigits(digits), mPipFraction(pipFraction), mFormatter(std::move(formatter)) {}

    std::string format(double price) const override { return mFormatter->format(price, mDigits, mPipFraction); }

private:
    int mDigits;
    double mPipFraction;
    std::shared_ptr<const ui::RateFormatter> mFormatter;
};

}  // namespace mobile
