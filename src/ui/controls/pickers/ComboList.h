// The rows of a popup list. Its height is limited to a number of rows; the others scroll.
#pragma once

#include "stage/controls/List.h"
#include "stage/layouts/VerticalLayout.h"

namespace ui {

class ComboList final : public stage::List {
public:
    void setRequestedRowCount(int count) {
        mRowCount = count;
        applyRowCount();
    }

protected:
    void partAdded(const stage::SkinPartBase& part) override {
        List::partAdded(part);
        if (part == mDataGroup) applyRowCount();
    }

private:
    void applyRowCount() {
        auto* rows = mDataGroup ? mDataGroup->layoutAs<stage::VerticalLayout>() : nullptr;
        if (rows && mRowCount > 0) rows->setRequestedCount(mRowCount);
    }

    int mRowCount = 0;
};

}  // namespace ui
