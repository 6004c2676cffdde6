// The leverage profiles of a group: one row for each profile and instrument. A new row replaces the one before.
// When a server batch brought new ones, the offers take their margins from them at its end.
#pragma once

#include "model/tables/RowIndex.h"
#include "model/tables/Table.h"

namespace model {

class LeverageProfile;

class LeverageProfileTable final : public Table {
public:
    static constexpr TableType TYPE = TableType::LeverageProfiles;

    LeverageProfileTable(TableGroup& group, FXDataModel& model);

    RowRef createRow() override;
    bool fillRow(const base::XmlNode& element, const RowRef& row) override;
    RowRef cloneRow(const RowRef& row, Table& target) const override;
    void onAfterServerUpdate() override;

    // Null for an empty id.
    std::shared_ptr<LeverageProfile> findProfile(std::string_view profileId, std::int32_t offerId) const;

protected:
    void addRowImpl(const RowRef& row) override;
    void onRowAdded(const RowRef& row) override;
    void onRowChanged(const RowRef& row) override { mByKey.update(row); }
    void onRowRemoved(const RowRef& row) override { mByKey.update(row); }

private:
    RowIndex mByKey{"key"};
    bool mRowsAdded = false;
};

}  // namespace model
