// Hides the rows of instruments that the user doesn't follow, except open positions and their summaries: those gain
// and lose money all the same. Rows of kinds that have no instrument always show.
#pragma once

#include "model/rows/IRowsFilter.h"

namespace model {

class DefaultRowsFilter : public IRowsFilter {
public:
    bool isRowVisible(const Row& row) const override;
    bool isStaticVisibility() const override { return true; }
};

}  // namespace model
