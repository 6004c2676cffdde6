/*
 * Gives PhoneRowDetailsView the layout, texts and renderer of an order's page, and decides what is
 * disabled while busy and when the dropdown icon shows.
 */
#include "mobile/details/orders/OrderDetailsPhoneView.h"

#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/tables/orders/OrderListItemRenderer.h"

namespace mobile {

OrderDetailsPhoneView::OrderDetailsPhoneView()
    : PhoneRowDetailsView("orderLayout", {OrderDetails::Symbol, OrderDetails::OrderId},
                          stage::make<OrderListItemRenderer>()) {}

void OrderDetailsPhoneView::setBusy(bool busy) {
    // The base goes first, so that setEnabled(true) overrules it for the page as a whole; only the
    // content group then follows busy.
    PhoneRowDetailsView::setBusy(busy);
    setEnabled(true);
    if (auto* content = contentGroup()) content->setEnabled(!busy);
}

// The mark of a group takes its room.
bool OrderDetailsPhoneView::isDropdownIconVisible() const {
    // The unchecked cast holds because the constructor passes an OrderListItemRenderer.
    return !static_cast<const OrderListItemRenderer&>(*rowRenderer).hasGroupVisual();
}

}  // namespace mobile
