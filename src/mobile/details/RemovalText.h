// What the trader reads when the row that a page shows is gone.
#pragma once

#include <string>

namespace model {
class Row;
}

namespace mobile {

std::string removalText(const model::Row& row);  // empty for a kind whose rows are removed without a reason

}  // namespace mobile
