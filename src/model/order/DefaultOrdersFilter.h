// Which orders a list of orders shows: entry orders and what executes at the market. Stops and limits are shown
// with the position or the instrument that they close.
#pragma once

#include "model/rows/IRowsFilter.h"

namespace model {

class DefaultOrdersFilter final : public IRowsFilter {
public:
    bool isRowVisible(const Row& row) const override;
    bool isStaticVisibility() const override { return false; }
};

}  // namespace model
