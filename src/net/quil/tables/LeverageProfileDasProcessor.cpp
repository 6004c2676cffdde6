/*
 * Keeps one row for each pair of profile and offer, which the base class with its single key field
 * can't tell apart. An answer empties the table first; a record then fills a new row or a clone,
 * which goes to the model through insertRow. Deletions and records without a full key take the
 * base class's path.
 */
#include "net/quil/tables/LeverageProfileDasProcessor.h"

#include "base/NumberText.h"
#include "model/FXDataModel.h"
#include "model/account/LeverageProfile.h"
#include "model/account/LeverageProfileTable.h"

namespace net::quil {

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
    const auto row = static_cast<const model::LeverageProfileTable&>(table()).findProfile(profileId, offerId);
    // An update for an unknown pair ends here without asking for room, so it doesn't make the
    // table count as incomplete.
    if (!row && (operation == DasOperation::Update || !admitRow())) return;

    // A row that joins its table brings new margins to the offers, one that changes doesn't.
    const auto successor = row ? table().cloneRow(row, table()) : table().createRow();
    write(*successor, record);
    dataModel().insertRow(successor);
}

}  // namespace net::quil
