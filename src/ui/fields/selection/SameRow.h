// Whether a selector that has another row now still means the same position, order, offer or account: after a
// reconnect all rows are new objects. What the trader has entered for the row stays valid then.
#pragma once

#include "model/rows/Row.h"
#include "model/tables/Table.h"

namespace ui {

inline bool isSameRow(const model::RowRef& before, const model::RowRef& now) {
    if (before == now || !before || !now) return before == now;
    const auto& key = now->table().keyField();
    return &before->table() == &now->table() && !key.empty() && before->getObject(key) == now->getObject(key);
}

}  // namespace ui
