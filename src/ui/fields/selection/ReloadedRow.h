// The row that has taken the place of another one when a reconnect loaded their table again.
#pragma once

#include "model/rows/Row.h"
#include "model/tables/Table.h"

namespace ui {

// The row with the same key, which may be the same row; null if there is none.
inline model::RowRef reloadedRow(const model::Row& before) {
    const auto& table = before.table();
    const auto& key = table.keyField();
    return key.empty() ? nullptr : table.findRow(key, before.getObject(key));
}

}  // namespace ui
