#include "mobile/tables/rows/SummaryDetailsItemPhoneLayout.h"

#include "mobile/tables/summary/SummaryDetails.h"

namespace mobile {

SummaryDetailsItemPhoneLayout::SummaryDetailsItemPhoneLayout(std::string_view styleName, bool hedging)
    : SummaryListItemLayout(styleName), mSellLine(styleName), mBuyLine(styleName) {
    using namespace SummaryDetails;
    mSellLine.setIndex(hedging ? 1 : 0);
    mSellLine.addColumn({Sell, SellAmountLabel, SellAmount});
    mSellLine.addColumn({SellAverageOpenLabel, SellAverageOpen});
    mSellLine.addColumn({SellPLLabel, SellPL});
    mBuyLine.addColumn({Buy, BuyAmountLabel, BuyAmount});
    mBuyLine.addColumn({BuyAverageOpenLabel, BuyAverageOpen});
    mBuyLine.addColumn({BuyPLLabel, BuyPL});
}

void SummaryDetailsItemPhoneLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool) {
    SummaryListItemLayout::layoutLabels(row, true);
    mSellLine.layoutLabels(row, true);
    mBuyLine.layoutLabels(row, true);
}

base::Size SummaryDetailsItemPhoneLayout::measureItem(ui::IDetailedListItemRenderer& row) {
    const auto line = SummaryListItemLayout::measureItem(row);
    return {line.width, line.height + mBuyLine.height() * (mSellLine.index() + 1)};
}

}  // namespace mobile
