// Shows the accounts that can be traded on or managed.
#pragma once

#include "model/rows/IRowsFilter.h"

namespace model {

class DefaultAccountsFilter final : public IRowsFilter {
public:
    bool isRowVisible(const Row& row) const override {
        auto kind = row.getString("kind");
        return kind.empty() || kind == "32" || kind == "36" || kind == "40";
    }
    bool isStaticVisibility() const override { return true; }
};

}  // namespace model
