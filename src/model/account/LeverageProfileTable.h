// The leverage profiles of a group: one row for each profile and instrument. When a server batch brought new ones,
// the offers take their margins from them at its end.
#pragma once

#include "model/tables/Table.h"

namespace model {

class LeverageProfileTable final : public Table {
public:
    static constexpr TableType TYPE = TableType::LeverageProfiles;

    LeverageProfileTable(TableGroup& group, FXDataModel& model);

    RowRef createRow() override;
    bool fillRow(const base::XmlNode& element, const RowRef& row) override;
    RowRef cloneRow(const RowRef& row, Table& target) const override;
    void onAfterServerUpdate() override;

protected:
    void addRowImpl(const RowRef& row) override;
    void onRowAdded(const RowRef& row) override;

private:
    bool mRowsAdded = false;
};

}  // namespace model
