// Hides the ECN orders of the protocol type "EXC".
#pragma once

#include "model/rows/IRowsFilter.h"

namespace model {

class ECNOrdersFilter final : public IRowsFilter {
public:
    bool isRowVisible(const Row& row) const override { return row.getString("fixType") != "EXC"; }
    bool isStaticVisibility() const override { return true; }
};

}  // namespace model
