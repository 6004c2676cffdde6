// Hides the ECN summaries of instruments that the user doesn't follow, and empty ones outside a zero-out group.
#pragma once

#include "model/rows/DefaultRowsFilter.h"
#include "model/tables/TableGroup.h"

namespace model {

class ECNSummaryRowsFilter final : public DefaultRowsFilter {
public:
    bool isRowVisible(const Row& row) const override {
        if (!DefaultRowsFilter::isRowVisible(row)) return false;
        return row.table().group().type() == TableGroup::TYPE_ECN_ZERO_OUT || !row.getBoolean("isEmpty");
    }
    bool isStaticVisibility() const override { return false; }
};

}  // namespace model
