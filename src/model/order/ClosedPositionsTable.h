// The closed trades of a group, limited by the user's history setting: the oldest are removed first.
#pragma once

#include "model/order/ClosedPosition.h"
#include "model/tables/Table.h"

namespace model {

class ClosedPositionsTable final : public Table {
public:
    static constexpr TableType TYPE = TableType::ClosedPositions;

    ClosedPositionsTable(TableGroup& group, FXDataModel& model);

    RowRef createRow() override { return std::make_shared<ClosedPosition>(*this); }
    bool fillRow(const base::XmlNode& element, const RowRef& row) override;
    RowRef cloneRow(const RowRef& row, Table& target) const override;
    std::string mapTransportColumnName(std::string_view name) const override;
    void onAfterServerUpdate() override { resizeHistory(); }  // instruments may come after their trades

    // Trades of unsubscribed instruments are neither counted nor removed.
    void resizeHistory();

protected:
    void addRowImpl(const RowRef& row) override;
    void onRowAdded(const RowRef& row) override;
    void onRowChanged(const RowRef& row) override;
    void onRowRemoved(const RowRef& row) override;
};

}  // namespace model
