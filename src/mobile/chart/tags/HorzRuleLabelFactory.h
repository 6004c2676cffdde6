// Makes the labels of the time axis.
#pragma once

#include "chart/labels/IRuleLabelFactory.h"
#include "mobile/chart/tags/PlainDateRuleLabel.h"

namespace mobile {

class HorzRuleLabelFactory final : public chart::IRuleLabelFactory {
public:
    std::shared_ptr<chart::RuleLabel> createLabel(const base::TextFormat& format, base::Colour textColor,
                                                  base::Colour bgColor) const override {
        return stage::make<PlainDateRuleLabel>(format, textColor, bgColor);
    }
};

}  // namespace mobile
