#include "mobile/notifications/OrdersNotificationCenter.h"

#include <memory>
#include <string>

#include "base/LocalizedText.h"
#include "config/texts/MessagesResourceId.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/tables/orders/OrderListLabelFormatter.h"

namespace mobile {
namespace {

// Like the list of orders, but the order's number comes without its caption.
class OrderNotificationFormatter final : public OrderListLabelFormatter {
public:
    std::string format(const base::ItemRef& order, const ui::ListItemDetail& detail) override {
        return detail.fieldId == OrderDetails::OrderId ? rowOf(order).getString("orderId")
                                                       : OrderListLabelFormatter::format(order, detail);
    }
};

}  // namespace

OrdersNotificationCenter::OrdersNotificationCenter(net::ITradingSession& session, model::Table& orders,
                                                   GlobalNotificationCenter& globalCenter)
    : TableNotificationCenter(session, orders, globalCenter,
                              {config::MessagesResourceId::EntryOrderNotificationText,
                               std::make_shared<OrderNotificationFormatter>(),
                               {{OrderDetails::Status, "status"},
                                {OrderDetails::OrderId, "orderId"},
                                {OrderDetails::Rate, "rate"},
                                {OrderDetails::Symbol, "currency"},
                                {OrderDetails::Side, "isBuy"},
                                {OrderDetails::Amount, "amountK"},
                                {OrderDetails::Account, "accountName"}}}) {}

void OrdersNotificationCenter::onRowAdded(const model::RowRef& order) {
    if (order->getBoolean("isEntryOrder")) TableNotificationCenter::onRowAdded(order);
}

void OrdersNotificationCenter::onRowRemoved(const model::RowRef& order) {
    TableNotificationCenter::onRowRemoved(order);
    // A table that is emptied to be loaded again loses orders that still wait at the broker.
    if (!notificationsEnabled() || !order->getBoolean("isEntryOrder")) return;
    globalCenter().add(base::localizedText(config::MessagesResourceId::DeleteOrderNotificationText,
                                           {order->getString("orderId")}));
}

}  // namespace mobile
