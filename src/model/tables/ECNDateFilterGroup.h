// The tables of a date range. It holds only instruments, unless the range includes the present.
#pragma once

#include "model/tables/TableGroup.h"

namespace model {

class ECNDateFilterGroup final : public TableGroup {
public:
    using TableGroup::TableGroup;

    bool liveUpdates() const { return mLiveUpdates; }
    void setLiveUpdates(bool live) { mLiveUpdates = live; }
    bool isRowIncluded(const Row& row) const override {
        return mLiveUpdates || row.table().type() == TableType::Offers;
    }

private:
    bool mLiveUpdates = false;
};

}  // namespace model
