// Names a row in one line, for titles and for the lists in which the trader picks one.
#pragma once

#include <string>

namespace model {
class Row;
}

namespace mobile {

std::string symbolOf(const model::Row& row);

// Of a position or an order: "Buy, 10K, EUR/USD", and the same with its number.
std::string describeRow(const model::Row& row);
std::string describeWithId(const model::Row& row);

}  // namespace mobile
