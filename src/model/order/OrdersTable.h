// The orders of a group and the links between rows. Each order is bound to its instrument and account, and a stop
// or limit to its entry order or position, whichever row arrives first. Order groups (OCOOrderTable) and net stops
// and limits (SummariesTable) are derived from this table.
#pragma once

#include "model/order/Order.h"
#include "model/tables/RowIndex.h"
#include "model/tables/Table.h"

namespace model {

class OrdersTable : public Table {
public:
    static constexpr TableType TYPE = TableType::Orders;

    OrdersTable(TableGroup& group, FXDataModel& model, TableType type = TYPE);

    RowRef createRow() override;
    bool fillRow(const base::XmlNode& element, const RowRef& row) override;
    RowRef cloneRow(const RowRef& row, Table& target) const override;
    std::string mapTransportColumnName(std::string_view name) const override;
    std::shared_ptr<IRowsFilter> createDefaultFilter() const override;
    std::shared_ptr<AccessBasedColumnFilter> createAccessFilter(TradingProperties& properties) const override;
    void fireRowChanged(const RowRef& row) override;
    RowRef findRow(std::string_view field, const base::Value& value) const override;

    std::vector<RowRef> findOrdersOfTrade(std::string_view tradeId) const { return mByTradeId.find(tradeId); }

protected:
    void onRowAdded(const RowRef& row) override;
    void onRowChanged(const RowRef& row) override;
    void onRowRemoved(const RowRef& row) override;

private:
    const OrdersTable& plainOrders() const;  // where entries, stops and limits find each other
    static void attach(const OrderRef& order, const OrderRef& entry);
    static void detach(const OrderRef& order);
    void bindToEntry(const OrderRef& order);
    void bindToPosition(const OrderRef& order);
    void tellSummaries(const Order& order, bool isRemoved);
    void updateIndexes(const RowRef& row);

    RowIndex mByOrderId{"orderId"}, mByTradeId{"tradeId"}, mByPrimaryOrderId{"primaryOrderId"};
};

}  // namespace model
