#include "model/order/OCOOrderTable.h"

#include "model/TradingProperties.h"
#include "model/order/Order.h"
#include "model/order/OrderAccessColumnFilter.h"

namespace model {

OCOOrderTable::OCOOrderTable(TableGroup& group, FXDataModel& model) : Table(TYPE, group, "", model) {
    addColumnDesc({"accountName", RowDataType::STRING});
    addColumnDesc({"ocoBulkId", RowDataType::INTEGER});
}

std::shared_ptr<AccessBasedColumnFilter> OCOOrderTable::createAccessFilter(TradingProperties& properties) const {
    return std::make_shared<OrderAccessColumnFilter>(properties.featureAccess());
}

bool OCOOrderTable::belongsInGroup(const Order& order) const {
    return order.isInTable() && order.ocoBulkId() != 0 && !order.isClosingOrder() &&
           mOrdersFilter.isRowVisible(order);
}

std::shared_ptr<OCOOrder> OCOOrderTable::findGroup(std::int32_t bulkId) const {
    for (auto& row : rows().all()) {
        auto group = std::static_pointer_cast<OCOOrder>(row);
        if (group->ocoBulkId() == bulkId) return group;
    }
    return nullptr;
}

void OCOOrderTable::onOrderRowAdded(const std::shared_ptr<Order>& order) {
    if (!order->ocoOrder() && belongsInGroup(*order)) join(order);
}

// A member that stops belonging here but keeps its bulk id stays.
void OCOOrderTable::onOrderRowChanged(const std::shared_ptr<Order>& order) {
    auto former = order->ocoOrder();
    if (former && former->ocoBulkId() != order->ocoBulkId()) leave(order);
    if (!order->ocoOrder() && belongsInGroup(*order)) join(order);
    auto group = order->ocoOrder();
    if (!group) return;
    if (group == former) tableRows().raiseEvent({RowsEvent::UPDATE, order});
    fireRowChanged(group);
}

void OCOOrderTable::onOrderRowRemoved(const std::shared_ptr<Order>& order) {
    if (order->ocoOrder()) leave(order);
}

void OCOOrderTable::join(const std::shared_ptr<Order>& order) {
    auto group = findGroup(order->ocoBulkId());
    bool isNew = !group;
    if (isNew) {
        group = std::make_shared<OCOOrder>(*this);
        group->setOcoBulkId(order->ocoBulkId());
        group->setAccountId(order->accountId());
        group->setAccountName(order->accountName());
    }
    order->setOcoOrder(group);
    group->childRows().add(order);
    if (order->contingencyType() != ContingencyType::Undefined) group->setContingencyType(order->contingencyType());
    if (isNew) addRow(group);
    if (order->ocoOrder() != group) return;  // a listener may have removed the order
    tableRows().raiseEvent({RowsEvent::ADD, order});
    fireRowChanged(group);
}

void OCOOrderTable::leave(const std::shared_ptr<Order>& order) {
    auto group = order->ocoOrder();
    order->setOcoOrder(nullptr);
    if (group->childRows().contains(order.get())) {
        group->childRows().remove(order);
        tableRows().raiseEvent({RowsEvent::REMOVE, order});
    }
    if (group->childRows().empty())
        removeRow(group);
    else
        fireRowChanged(group);
}

}  // namespace model
