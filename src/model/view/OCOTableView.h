// The view of the groups of orders of which one cancels the others. Orders that join or leave a group are announced
// as additions and removals, though only the groups are in the list.
#pragma once

#include "model/view/TableView.h"

namespace model {

class OCOTableView final : public TableView {
public:
    using TableView::TableView;

    void onRowAdded(const RowRef& row) override;
    void onRowRemoved(const RowRef& row) override;
};

}  // namespace model
