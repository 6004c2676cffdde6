// The instrument kind of a total row: that of the summed rows, or mixed when they differ.
#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "model/rows/Row.h"

namespace model {

class CombinedInstrumentType {
public:
    void reset() { mTypes.clear(); }
    // `sign` is +1 for a row that joins the total and -1 for one that leaves it.
    void recalc(const Row& row, std::int32_t sign);

    std::int32_t instrumentType() const;  // forex for an empty total
    bool mixedInstrumentType() const { return mTypes.size() > 1; }

private:
    std::vector<std::pair<std::int32_t, int>> mTypes;  // each kind with the number of its rows
};

}  // namespace model
