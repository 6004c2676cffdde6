// Makes the labels of the price axis: a text without a background.
#pragma once

#include "chart/labels/IRuleLabelFactory.h"
#include "chart/labels/RuleLabel.h"

namespace mobile {

class RuleLabelFactory final : public chart::IRuleLabelFactory {
public:
    std::shared_ptr<chart::RuleLabel> createLabel(const base::TextFormat& format, base::Colour textColor,
                                                  base::Colour bgColor) const override {
        return stage::make<chart::RuleLabel>(format, textColor, bgColor);
    }
};

}  // namespace mobile
