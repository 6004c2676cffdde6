// The layout of an order's row: its description at the left in two lines, amount and rate at the right, and its
// status below them. The renderer places the group mark.
#pragma once

#include "mobile/tables/LabelPlaces.h"
#include "mobile/tables/ListItemLayoutBase.h"

namespace mobile {

class OrderListItemLayout : public ListItemLayoutBase {
public:
    explicit OrderListItemLayout(std::string_view styleName);

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;

private:
    explicit OrderListItemLayout(const LayoutStyle& style);

    const LabelPlaces::Rate mRate;
    const double mVerticalTimeGap, mAmountRight, mOrderIdPaddingLeft;
};

}  // namespace mobile
