#include "model/order/ClosingRates.h"

#include "model/order/Order.h"

namespace model {

void ClosingRates::collect(const RowsCollection& closingOrders) {
    stop = limit = {};
    stopMove = 0;
    for (auto& row : closingOrders.all()) {
        auto& order = static_cast<const Order&>(*row);
        if (!order.isStopOrder() && !order.isLimitOrder()) continue;
        (order.isStopOrder() ? stop : limit) = {order.rate(), order.pegOffset(), order.pegBaseType(),
                                                order.orderId()};
        if (!order.isStopOrder()) continue;
        stopMove = order.stopMove();
        trailingMinMove = order.trailingMinMove();
    }
}

}  // namespace model
