// Which rows a view shows.
#pragma once

#include "model/rows/Row.h"

namespace model {

class IRowsFilter {
public:
    virtual ~IRowsFilter() = default;

    virtual bool isRowVisible(const Row& row) const = 0;
    // True when an update never changes the answer for a row, so that views needn't ask again.
    virtual bool isStaticVisibility() const = 0;
};

}  // namespace model
