/*
 * Gives the market price line a caption for the side it shows. The label is made and placed on the
 * top layer when the line joins a price area, gets its text and height through
 * updatePriceLineLabel, and goes when the line is removed.
 */
#include "chart/elements/prices/MarketPriceExt.h"

#include "chart/elements/labels/TextLabel.h"
#include "chart/host/ChartsBundle.h"
#include "chart/labels/Tag.h"

namespace chart {

void MarketPriceExt::beforeAdd(IElementArea& area) {
    MarketPrice::beforeAdd(area);
    // The caption depends on the flag at this moment. A later setIsMainPrice changes the dash but
    // adds no caption.
    if (!area.isPriceArea() || !mIsMainPrice || mCaption) return;
    mLabel = stage::make<TextLabel>(Tag::defaultTextFormat(), lineColor());
    mCaption.emplace(mLabel).place(mSurface, ChartElementContainerLayer::TOP_LEVEL);
}

void MarketPriceExt::beforeRemove(IElementArea& area) {
    MarketPrice::beforeRemove(area);
    mCaption.reset();
    mLabel.reset();
}

indicators::LineStyle MarketPriceExt::lineStyle() const {
    return mIsMainPrice ? indicators::LineStyle::Solid : indicators::LineStyle::Dash;
}

void MarketPriceExt::updatePriceLineLabel(prices::PriceType side, double y) {
    if (!mLabel) return;
    mLabel->setText(ChartsBundle::text(side == prices::PriceType::ASK ? mAskResourceId : mBidResourceId));
    // The text is set first, because the offset is taken from the bounds of the painted text.
    mLabel->setY(y - mLabel->paintedBounds().bottom());
}

}  // namespace chart
