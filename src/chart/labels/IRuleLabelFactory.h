// Lets the host of a chart supply its own axis labels. Those of the time axis must be `DateRuleLabel`s.
#pragma once

#include <memory>

#include "base/drawing/TextFormat.h"

namespace chart {

class RuleLabel;

class IRuleLabelFactory {
public:
    virtual ~IRuleLabelFactory() = default;

    virtual std::shared_ptr<RuleLabel> createLabel(const base::TextFormat& format, base::Colour textColor,
                                                   base::Colour bgColor) const = 0;
};

}  // namespace chart
