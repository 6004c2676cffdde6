/*
 * Admits rows dated at or after the zero date, reading the field that suits the table's type.
 */
#include "model/tables/ECNZeroOutGroup.h"

namespace model {

std::string_view ECNZeroOutGroup::dateField(TableType type) {
    switch (type) {
        case TableType::ClosedPositions:
            return "closeTime";
        case TableType::OpenPositions:
        case TableType::ECNOrders:
        case TableType::Orders:
            return "time";
        default:
            return {};
    }
}

bool ECNZeroOutGroup::isRowIncluded(const Row& row) const {
    auto field = dateField(row.table().type());
    auto date = field.empty() ? std::nullopt : row.getDate(field);
    // A row without a date field, or with an empty date, is admitted.
    return !date || *date >= mZeroDate;
}

}  // namespace model
