#include "mobile/tables/rows/RateDetailsItemLayouts.h"

#include "mobile/tables/rates/RateDetails.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/RowDetailsSeparator.h"

namespace mobile {

RateDetailsItemPhoneLayout::RateDetailsItemPhoneLayout(std::string_view styleName)
    : ExtendedRateListItemLayout(styleName), mDetails(styleName) {
    mDetails.addColumn({RateDetails::RollSellLabel, RateDetails::RollSell});
    mDetails.addColumn({RateDetails::RollBuyLabel, RateDetails::RollBuy});
    mDetails.addColumn({RateDetails::PipCostLabel, RateDetails::PipCost});
    mDetails.addColumn({RateDetails::MMRLabel, RateDetails::MMR});
}

void RateDetailsItemPhoneLayout::layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) {
    ExtendedRateListItemLayout::layoutLabels(renderer, fullLayout);
    mDetails.layoutLabels(renderer, true);  // the figures grow
}

base::Size RateDetailsItemPhoneLayout::measureItem(ui::IDetailedListItemRenderer& renderer) {
    const auto prices = ExtendedRateListItemLayout::measureItem(renderer);
    return {prices.width, prices.height + mDetails.height()};
}

void SymbolDialogRowLayout::layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) {
    ExtendedRateListItemLayout::layoutLabels(renderer, fullLayout);
    constexpr double thickness = 2;
    auto& line = renderer.getSeparator(1);
    line.setPosition({renderer.paddingLeft(), measureItem(renderer).height - thickness});
    line.setSize(renderer.width() - renderer.paddingLeft() - renderer.paddingRight(), thickness);
}

}  // namespace mobile
