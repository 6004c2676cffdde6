#include "net/quil/tables/LeverageProfileDasProcessor.h"

#include "base/NumberText.h"
#include "model/FXDataModel.h"
#include "model/account/LeverageProfile.h"
#include "model/tables/ITableGroupManager.h"
#include "model/tables/TableGroup.h"

namespace net::quil {

namespace {

model::RowRef findProfile(const model::Table& table, std::string_view profileId, std::int32_t offerId) {
    for (const auto& row : table.rows().all()) {
        const auto& profile = static_cast<const model::LeverageProfile&>(*row);
        if (profile.offerId() == offerId && profile.profileId() == profileId) return row;
    }
    return nullptr;
}

void removeProfile(const model::TableGroup& group, std::string_view profileId, std::int32_t offerId) {
    const auto table = group.leverageProfiles();
    if (const auto row = table ? findProfile(*table, profileId, offerId) : nullptr) table->removeRow(row);
}

}  // namespace

void LeverageProfileDasProcessor::startAnswer() {
    dataModel().clearTable(model::TableType::LeverageProfiles);
    TableDasProcessor::startAnswer();
}

void LeverageProfileDasProcessor::apply(DasOperation operation, const DasRecord& record) {
    const auto profileId = record.key();
    const auto offer = record.get(1);
    if (operation == DasOperation::Delete || profileId.empty() || !offer) {
        return TableDasProcessor::apply(operation, record);
    }
    const auto offerId = base::toInt32(base::toNumber(*offer));
    const auto row = findProfile(table(), profileId, offerId);
    if (!row && (operation == DasOperation::Update || !admitRow())) return;

    // A row that joins its table brings new margins to the offers, one that changes doesn't.
    const auto successor = row ? table().cloneRow(row, table()) : table().createRow();
    write(*successor, record);
    if (row) {
        removeProfile(dataModel().mainGroup(), profileId, offerId);
        for (const auto& group : std::vector(dataModel().tableGroupManager().detailedGroups())) {
            removeProfile(*group, profileId, offerId);
        }
    }
    dataModel().insertRow(successor);
}

}  // namespace net::quil
