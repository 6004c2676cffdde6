// Shows the offers that the user follows.
#pragma once

#include "model/rows/IRowsFilter.h"

namespace model {

class DefaultOffersFilter final : public IRowsFilter {
public:
    bool isRowVisible(const Row& row) const override {
        return row.getBoolean("subscribed") && !row.getString("currency").empty();
    }
    bool isStaticVisibility() const override { return false; }
};

}  // namespace model
