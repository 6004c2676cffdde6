// Makes the text of a price or an indicator value for the price axis, its tags and the levels of drawings.
#pragma once

#include <string>

namespace chart {

class IVertRuleLabelFormatter {
public:
    virtual ~IVertRuleLabelFormatter() = default;

    virtual std::string format(double value) const = 0;
};

}  // namespace chart
