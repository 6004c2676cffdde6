// The layout of the texts and buttons in an instrument's row.
#pragma once

#include "mobile/tables/LabelPlaces.h"
#include "mobile/tables/ListItemLayoutBase.h"

namespace mobile {

class RateListItemRenderer;
class SellBuyButton;

class RateListItemLayout : public ListItemLayoutBase {
public:
    explicit RateListItemLayout(std::string_view styleName);

    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override;
    void layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) override;

protected:
    const double mBuyHeaderPaddingRight;

private:
    explicit RateListItemLayout(const LayoutStyle& style);

    void layoutSpread(RateListItemRenderer& row) const;

    const double mHeaderPaddingLeft, mSellHeaderPaddingRight, mSpreadHeaderPaddingRight, mSpreadHeaderWidth;
    const double mButtonY, mBuyOffset, mSellOffset;
    const LabelPlaces::Rate mRate;
    const double mRatePaddingRight;
    const double mVerticalGap, mLastUpdatePaddingLeft;
    const double mSpreadImageTop, mSpreadImagePaddingRight, mSpreadPaddingTop;
};

// On the phone, with the low and the high of the day in the price cells.
class ExtendedRateListItemLayout : public RateListItemLayout {
public:
    using RateListItemLayout::RateListItemLayout;

    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override;
    void layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) override;
};

}  // namespace mobile
