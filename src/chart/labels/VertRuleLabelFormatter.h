// Writes values with a fixed number of decimals; from a million on as "1235K", from a billion on as "1500M".
#pragma once

#include "chart/labels/IVertRuleLabelFormatter.h"

namespace chart {

class VertRuleLabelFormatter final : public IVertRuleLabelFormatter {
public:
    explicit VertRuleLabelFormatter(int digits) : mDigits(digits >= 0 && digits < 20 ? digits : 0) {}

    std::string format(double value) const override;

private:
    int mDigits;
};

}  // namespace chart
