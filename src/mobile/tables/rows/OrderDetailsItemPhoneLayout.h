// The layout of an order that is shown on its own: as in the list, with a line of details below.
#pragma once

#include "mobile/tables/orders/OrderListItemLayout.h"
#include "mobile/tables/rows/DetailsHeaderLineLayout.h"

namespace mobile {

class OrderDetailsItemPhoneLayout final : public OrderListItemLayout {
public:
    explicit OrderDetailsItemPhoneLayout(std::string_view styleName);

    void layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) override;
    base::Size measureItem(ui::IDetailedListItemRenderer& row) override;

private:
    DetailsHeaderLinePhoneLayout mDetails;
};

}  // namespace mobile
