// The tablet's pane of an entry order.
#pragma once

#include "mobile/details/TabletRowDetailsView.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/tables/orders/OrderListItemRenderer.h"

namespace mobile {

// Only the arguments of the base and the gap between buttons are set here; the layout itself is
// that of TabletRowDetailsView, so changes there reach this pane.
class OrderDetailsView final : public TabletRowDetailsView {
public:
    OrderDetailsView()
        : TabletRowDetailsView("orderLayout", {OrderDetails::Side, OrderDetails::Symbol},
                               stage::make<OrderListItemRenderer>()) {}

protected:
    double buttonGap() const override { return narrowButtonGap(); }
};

}  // namespace mobile
