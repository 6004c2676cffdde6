#include "mobile/tables/rows/OrderDetailsItemPhoneLayout.h"

#include "mobile/tables/orders/OrderDetails.h"

namespace mobile {

OrderDetailsItemPhoneLayout::OrderDetailsItemPhoneLayout(std::string_view styleName)
    : OrderListItemLayout(styleName), mDetails(styleName) {
    mDetails.addColumn({OrderDetails::AccountLabel, OrderDetails::Account});
    mDetails.addColumn({OrderDetails::ExpireDateLabel, OrderDetails::ExpireDate});
    mDetails.addColumn({OrderDetails::TypeLabel, OrderDetails::Type});
}

void OrderDetailsItemPhoneLayout::layoutLabels(ui::IDetailedListItemRenderer& row, bool fullLayout) {
    OrderListItemLayout::layoutLabels(row, fullLayout);
    mDetails.layoutLabels(row, true);
}

base::Size OrderDetailsItemPhoneLayout::measureItem(ui::IDetailedListItemRenderer& row) {
    const auto order = OrderListItemLayout::measureItem(row);
    return {order.width, order.height + mDetails.height()};
}

}  // namespace mobile
