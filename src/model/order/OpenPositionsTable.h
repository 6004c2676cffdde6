// The open trades of a group, each bound to its instrument, its account, its summary and the orders that close it.
#pragma once

#include "model/order/OpenPosition.h"
#include "model/tables/RowIndex.h"
#include "model/tables/Table.h"

namespace model {

class OpenPositionsTable final : public Table {
public:
    static constexpr TableType TYPE = TableType::OpenPositions;

    OpenPositionsTable(TableGroup& group, FXDataModel& model);

    RowRef createRow() override;
    bool fillRow(const base::XmlNode& element, const RowRef& row) override;
    RowRef cloneRow(const RowRef& row, Table& target) const override;
    std::string mapTransportColumnName(std::string_view name) const override;
    RowRef findRow(std::string_view field, const base::Value& value) const override;

    std::shared_ptr<OpenPosition> findPosition(std::string_view tradeId) const;  // null for an empty id

protected:
    void onRowAdded(const RowRef& row) override;
    void onRowChanged(const RowRef& row) override { mByTradeId.update(row); }
    void onRowRemoved(const RowRef& row) override;

private:
    void bindClosingOrders(OpenPosition& position);

    RowIndex mByTradeId{"tradeId"};
};

}  // namespace model
