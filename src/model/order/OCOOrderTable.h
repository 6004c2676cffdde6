// The groups of orders that share a bulk id. The server sends no such table: it follows the orders of its group.
//
// Listeners are notified of the group rows, and also of each order that joins, changes in or leaves a group,
// although the orders are not rows of this table.
#pragma once

#include "model/order/DefaultOrdersFilter.h"
#include "model/order/OCOOrder.h"
#include "model/tables/Table.h"

namespace model {

class Order;

class OCOOrderTable final : public Table {
public:
    static constexpr TableType TYPE = TableType::OCOOrders;

    OCOOrderTable(TableGroup& group, FXDataModel& model);

    std::shared_ptr<AccessBasedColumnFilter> createAccessFilter(TradingProperties& properties) const override;

    void onOrderRowAdded(const std::shared_ptr<Order>& order);
    void onOrderRowChanged(const std::shared_ptr<Order>& order);
    void onOrderRowRemoved(const std::shared_ptr<Order>& order);

private:
    bool belongsInGroup(const Order& order) const;
    std::shared_ptr<OCOOrder> findGroup(std::int32_t bulkId) const;
    void join(const std::shared_ptr<Order>& order);
    void leave(const std::shared_ptr<Order>& order);

    const DefaultOrdersFilter mOrdersFilter;
};

}  // namespace model
