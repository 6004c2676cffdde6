// What the trader reads about a row that is gone.
#pragma once

#include <string>

#include "model/rows/Row.h"

namespace ui {

std::string removalText(const model::Row& row);  // empty for a kind whose rows are removed without a reason

// The same if the row is gone, else empty. A command about it was then refused for that reason.
std::string removalTextIfGone(const model::RowRef& row);

}  // namespace ui
