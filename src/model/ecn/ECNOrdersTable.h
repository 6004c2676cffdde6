// The orders of the ECN execution mode and their fills, which the server sends as separate rows with one order id.
// The table attaches each fill to its order, whichever of the two comes first.
#pragma once

#include <memory>
#include <utility>

#include "model/ecn/ECNOrder.h"
#include "model/order/OrdersTable.h"

namespace model {

class ECNOrdersTable final : public OrdersTable {
public:
    static constexpr TableType TYPE = TableType::ECNOrders;

    ECNOrdersTable(TableGroup& group, FXDataModel& model);

    RowRef createRow() override { return std::make_shared<ECNOrder>(*this); }
    RowRef cloneRow(const RowRef& row, Table& target) const override;
    std::shared_ptr<IRowsFilter> createDefaultFilter() const override;

    void raiseChildEvent(RowsEvent event) { tableRows().raiseEvent(std::move(event)); }

private:
    void onRowAdded(const RowRef& row) override;
    void onRowChanged(const RowRef& row) override;
    void onRowRemoved(const RowRef& row) override;
    void attachFill(const ECNOrder::Ref& fill, const ECNOrder::Ref& order);
};

}  // namespace model
