/*
 * Draws a time axis label's background from two style images that meet at a split point.
 * `reloadStyles` fetches the images and marks the background invalid, and the next `draw` paints
 * them. Their fixed edges also set the label's least width.
 */
#include "chart/labels/HRuleTwoBitmapLabel.h"

#include <cmath>

namespace chart {
namespace {

base::Insets slicesOf(const std::optional<stage::StyleImage>& image) {
    return image ? image->slices.value_or(base::Insets{}) : base::Insets{};
}

}  // namespace

HRuleTwoBitmapLabel::HRuleTwoBitmapLabel(const base::TextFormat& format, base::Colour textColor,
                                         std::string styleName, double textShift)
    : DateRuleLabel(format, textColor, 0xFFFFFF) {
    mTextLabel->setY(mGaps.top + textShift);
    mTimeTextField->setY(mGaps.top + textShift);
    // Calls `reloadStyles` of this class if the declaration exists; an override in a further
    // derived class would not run during construction.
    setStyleName(std::move(styleName));
}

void HRuleTwoBitmapLabel::reloadStyles() {
    mBackgroundLeft = imageFromStyle("skinLeft");
    mBackgroundRight = imageFromStyle("skinRight");
    mSeparator = imageFromStyle("skinSeparator");
    mInvalidBackground = true;
}

// The parts of both images that don't stretch.
double HRuleTwoBitmapLabel::backgroundMinWidth() const {
    const auto left = slicesOf(mBackgroundLeft), right = slicesOf(mBackgroundRight);
    // Insets of 6 and 2 on the left image and 3 and 7 on the right give 18.
    return left.left + left.right + right.left + right.right;
}

void HRuleTwoBitmapLabel::drawBackground() {
    const double width = getWidth(), height = getHeight();
    // Whole pixels leave no gap: a width of 75 splits into 37 and 38.
    const double split = std::trunc(isFirstLabel() ? strokeLocation() : width / 2);
    graphics().clear();
    drawImage(mBackgroundLeft, {0, 0, split, height});
    drawImage(mBackgroundRight, {split, 0, width - split, height});
    if (isComposedLabel())
        drawImage(mSeparator, {mTextLabel->x() + mTextLabel->textWidth() + LABEL_GAP, 0, 1, height});
}

double HRuleBottomLabel::getMinStrokeLocation() const { return slicesOf(mBackgroundLeft).left; }

}  // namespace chart
