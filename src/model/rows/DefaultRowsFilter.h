// Hides the rows of instruments that the user doesn't follow. Rows without an instrument always show.
#pragma once

#include "model/rows/IRowsFilter.h"

namespace model {

class DefaultRowsFilter : public IRowsFilter {
public:
    bool isRowVisible(const Row& row) const override;
    bool isStaticVisibility() const override { return true; }
};

}  // namespace model
