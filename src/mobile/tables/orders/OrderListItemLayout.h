// Where the texts of an order's row stand: what it is at the left, in two lines, amount and rate at the right, and
// its status beneath them. The mark of its group is placed by the row itself.
#pragma once

#include "mobile/tables/LabelPlaces.h"
#include "mobile/tables/ListItemLayoutBase.h"

namespace mobile {

class OrderListItemLayout : public ListItemLayoutBase {
public:
    explicit OrderListItemLayout(std::string_view styleName);

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;
    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override;

private:
    explicit OrderListItemLayout(const LayoutStyle& style);

    const LabelPlaces::Rate mRate;
    const double mVerticalTimeGap, mAmountRight, mOrderIdPaddingLeft, mHeaderPaddingLeft, mHeaderPaddingRight;
};

}  // namespace mobile
