/*
 * Turns entry orders of the table into alerts and remembers the rate and lot of each by order
 * number. A new entry order is stored, then counted and announced by the base class. An update is
 * compared with the stored pair before it is announced again. Orders of other sorts are not
 * stored, so their updates end at the lookup.
 */
#include "mobile/notifications/OrdersNotificationCenter.h"

#include <memory>
#include <string>
#include <utility>

#include "base/LocalizedText.h"
#include "config/texts/MessagesResourceId.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "mobile/tables/orders/OrderListLabelFormatter.h"
#include "model/order/OrderStatus.h"
#include "model/tables/Table.h"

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

// The details fill the placeholders from first to last, so their order must match the text.
// "isBuy" and "amountK" are worded by describe() and do not reach the formatter.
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
                                {OrderDetails::Account, "accountName"}}}) {
    // Orders already in the table are stored without an alert. Without their terms, onRowUpdate
    // would not know them and would skip their later changes.
    for (const auto& order : orders.rows().all()) {
        if (order->getBoolean("isEntryOrder")) mTerms.emplace(order->getString("orderId"), termsOf(*order));
    }
}

OrdersNotificationCenter::Terms OrdersNotificationCenter::termsOf(const model::Row& order) {
    return {order.getNumber("rate"), order.getNumber("lot")};
}

void OrdersNotificationCenter::onRowAdded(const model::RowRef& order) {
    if (!order->getBoolean("isEntryOrder")) return;
    mTerms.insert_or_assign(order->getString("orderId"), termsOf(*order));
    TableNotificationCenter::onRowAdded(order);
}

// The rate of a trailing order moves with the market.
void OrdersNotificationCenter::onRowUpdate(const model::RowRef& order) {
    const auto known = mTerms.find(order->getString("orderId"));
    if (known == mTerms.end()) return;
    const auto terms = termsOf(*order);
    // The exchange comes first, so the new terms are stored even when a later condition ends the
    // method. With rate 1.10 and lot 10 stored, an update to 1.12 returns the old pair, differs
    // and goes on; a second update with 1.12 compares equal and stops.
    if (std::exchange(known->second, terms) == terms || order->getInt("trailingMinMove") != 0 ||
        order->getString("status") != model::OrderStatus::WAITING)
        return;
    announce(order);
}

void OrdersNotificationCenter::onRowRemoved(const model::RowRef& order) {
    TableNotificationCenter::onRowRemoved(order);
    mTerms.erase(order->getString("orderId"));
    // A table that is emptied to be loaded again loses orders that still wait at the broker.
    if (!notificationsEnabled() || !order->getBoolean("isEntryOrder")) return;
    globalCenter().add(base::localizedText(config::MessagesResourceId::DeleteOrderNotificationText,
                                           {order->getString("orderId")}));
}

}  // namespace mobile
