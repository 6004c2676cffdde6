#include "mobile/details/orders/OrderDetailsPhoneView.h"

#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/tables/orders/OrderListItemRenderer.h"

namespace mobile {

OrderDetailsPhoneView::OrderDetailsPhoneView()
    : PhoneRowDetailsView("orderLayout", {OrderDetails::Symbol, OrderDetails::OrderId},
                          stage::make<OrderListItemRenderer>()) {}

// The mark of a group takes its room.
bool OrderDetailsPhoneView::isDropdownIconVisible() const {
    return !static_cast<const OrderListItemRenderer&>(*rowRenderer).hasGroupVisual();
}

}  // namespace mobile
