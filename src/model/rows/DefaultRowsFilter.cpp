/*
 * Decides whether a row shows by the instrument in its "offer" field and the type of its table.
 */
#include "model/rows/DefaultRowsFilter.h"

#include "model/tables/Table.h"

namespace model {

bool DefaultRowsFilter::isRowVisible(const Row& row) const {
    auto field = row.fields().find("offer");
    if (!field) return true;
    auto offer = field->get(row).object<Row>();
    // The field exists but holds no instrument, so there is nothing to judge by and the row stays
    // hidden.
    if (!offer) return false;
    const auto type = row.table().type();
    const bool isOpen =
        type == TableType::OpenPositions || type == TableType::Summary || type == TableType::SummaryECN;
    return isOpen ? !offer->getString("currency").empty() : offer->getBoolean("subscribed");
}

}  // namespace model
