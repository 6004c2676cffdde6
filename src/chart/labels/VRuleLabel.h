// The default label of a price axis: its text on the image "skin" of ".chartsVertRuleLabel", or on a white box.
#pragma once

#include "chart/labels/RuleLabel.h"

namespace chart {

class VRuleLabel final : public RuleLabel {
public:
    VRuleLabel(const base::TextFormat& format, base::Colour textColor, base::Colour bgColor,
               bool drawInVector = false);

protected:
    void draw() override;
    void reloadStyles() override;

private:
    std::optional<stage::StyleImage> mBackgroundImage;
};

}  // namespace chart
