// The tables from the moment at which the trader reset the totals to zero.
#pragma once

#include <optional>

#include "model/tables/TableGroup.h"

namespace model {

class ECNZeroOutGroup final : public TableGroup {
public:
    ECNZeroOutGroup(FXDataModel& model, base::CivilTime zeroDate)
        : TableGroup(TYPE_ECN_ZERO_OUT, model), mZeroDate(zeroDate) {}

    base::CivilTime zeroDate() const { return mZeroDate; }
    bool isRowIncluded(const Row& row) const override;

    // When a trade or an order took place; empty for a table whose rows have no such date.
    static std::string_view dateField(TableType type);

private:
    const base::CivilTime mZeroDate;
};

}  // namespace model
