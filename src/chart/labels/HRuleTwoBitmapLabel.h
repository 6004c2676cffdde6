// The default labels of the time axis and the marker strip: a date label on two stretched images, "skinLeft" and
// "skinRight", that meet at its stroke. Where the style sheet has no images, there is no background.
#pragma once

#include "chart/labels/DateRuleLabel.h"

namespace chart {

class HRuleTwoBitmapLabel : public DateRuleLabel {
protected:
    HRuleTwoBitmapLabel(const base::TextFormat& format, base::Colour textColor, std::string styleName,
                        double textShift);

    void reloadStyles() override;
    void drawBackground() override;
    double backgroundMinWidth() const override;

    std::optional<stage::StyleImage> mBackgroundLeft, mBackgroundRight, mSeparator;
};

// Below the canvas. The image "skinSeparator" divides date and time.
class HRuleBottomLabel final : public HRuleTwoBitmapLabel {
public:
    HRuleBottomLabel(const base::TextFormat& format, base::Colour textColor)
        : HRuleTwoBitmapLabel(format, textColor, ".chartsBottomRuleLabel", 1) {}

    double getMinStrokeLocation() const override;
    double getMaxStrokeLocation() const override { return getWidth() - getMinStrokeLocation(); }
};

// Above the canvas.
class HRuleTopLabel final : public HRuleTwoBitmapLabel {
public:
    HRuleTopLabel(const base::TextFormat& format, base::Colour textColor)
        : HRuleTwoBitmapLabel(format, textColor, ".chartsTopRuleLabel", -1) {}
};

}  // namespace chart
