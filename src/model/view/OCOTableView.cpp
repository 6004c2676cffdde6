#include "model/view/OCOTableView.h"

#include "model/rows/IRowsGroup.h"

namespace model {

void OCOTableView::onRowAdded(const RowRef& row) {
    if (row->table().type() != TableType::Orders) return TableView::onRowAdded(row);
    auto group = std::dynamic_pointer_cast<IRowsGroup>(row->getObject("ocoOrder").object<Row>());
    rows()->notify(base::ListChange::add, group ? group->childRows().getRowIndex(row.get()) : -1, {row});
}

void OCOTableView::onRowRemoved(const RowRef& row) {
    if (row->table().type() != TableType::Orders) return TableView::onRowRemoved(row);
    rows()->notify(base::ListChange::remove, 0, {row});
}

}  // namespace model
