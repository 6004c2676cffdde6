#include "mobile/tables/rows/RateDetailsItemTabletLayout.h"

#include "base/DeviceClass.h"
#include "mobile/tables/rates/RateDetails.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

RateDetailsItemTabletLandscapeLayout::RateDetailsItemTabletLandscapeLayout(std::string_view styleName)
    : RateListItemLayout(styleName), mRange(styleName), mRolls(styleName) {
    mRange.setIndex(1);
    mRange.addColumn({RateDetails::HighLabel, RateDetails::High});
    mRange.addColumn({RateDetails::LowLabel, RateDetails::Low});
    mRolls.addColumn({RateDetails::RollSellLabel, RateDetails::RollSell});
    mRolls.addColumn({RateDetails::RollBuyLabel, RateDetails::RollBuy});
    mRolls.setShowBottomSeparator(false);
}

void RateDetailsItemTabletLandscapeLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool) {
    RateListItemLayout::layoutLabels(row, true);
    mRange.layoutLabels(row, true);
    mRolls.layoutLabels(row, true);
}

base::Size RateDetailsItemTabletLandscapeLayout::measureItem(ui::IDetailedListItemRenderer& row) {
    if (mRange.width() == 0 || mRolls.width() == 0) layoutLabels(row, true);
    const double texts = std::max(mRange.width(), mRolls.width()) + row.paddingLeft() + row.paddingRight();
    return {std::max(texts, stage::byDensity(307.0, 307.0, 590.0)),
            RateListItemLayout::measureItem(row).height + mRange.height() + mRolls.height()};
}

RateDetailsItemTabletLayout::RateDetailsItemTabletLayout(std::string_view styleName)
    : DetailsLinesLayout(styleName, {{0,
                                      {{RateDetails::HighLabel, RateDetails::High},
                                       {RateDetails::LowLabel, RateDetails::Low},
                                       {RateDetails::RollSellLabel, RateDetails::RollSell},
                                       {RateDetails::RollBuyLabel, RateDetails::RollBuy}}}}) {}

void RateDetailsItemTabletLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) {
    if (!base::DeviceClass::current().isPortrait()) return mLandscape.layoutLabels(row, fullLayout);
    row.clearSeparators();  // of the landscape layout
    DetailsLinesLayout::layoutLabels(row, fullLayout);
}

base::Size RateDetailsItemTabletLayout::measureItem(ui::IDetailedListItemRenderer& row) {
    return base::DeviceClass::current().isPortrait() ? DetailsLinesLayout::measureItem(row)
                                                     : mLandscape.measureItem(row);
}

}  // namespace mobile
