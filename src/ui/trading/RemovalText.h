// What the trader reads about a row that is gone.
#pragma once

#include <string>
#include <vector>

#include "model/rows/Row.h"

namespace ui {

// Whether its table is loaded without it. False while a reconnect loads the table.
bool isMissing(const model::RowRef& row);
// The same, and the table lacks nothing that the server has.
bool isGone(const model::RowRef& row);
bool isOrderOrPosition(const model::Table& table);

std::string ticketsOf(const std::vector<model::RowRef>& positions);

std::string removalText(const model::Row& row);  // empty for a kind whose rows are removed without a reason

}  // namespace ui
