// The most rows that a server can put into a table of the data model.
#pragma once

#include <cstddef>

#include "model/enums/TableStatus.h"
#include "model/tables/Table.h"

namespace net {

// Instruments cost more, each with its depth and its conversion chain.
constexpr std::size_t mostRows(model::TableType type) { return type == model::TableType::Offers ? 4000 : 25'000; }

inline bool isFull(const model::Table& table) { return table.rowCount() >= mostRows(table.type()); }

// False when the table is full. Its status then tells the trader that it is incomplete.
inline bool admitRow(model::Table& table) {
    if (!isFull(table)) return true;
    table.setStatus(model::TableStatus::Incomplete);
    return false;
}

}  // namespace net
