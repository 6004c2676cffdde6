// Names a row in one line, for titles and for the lists in which the trader picks one.
#pragma once

#include <string>

namespace model {
class Row;
}

namespace mobile {

std::string symbolOf(const model::Row& row);

// Of a position or an order, in thousands. A net order has none of its own: it closes what is open at that moment.
double amountKOf(const model::Row& row);
std::string amountWithUnit(const model::Row& row);  // as text: "10K" or "0.10 USD per pip"
// "10K", also where the trader counts amounts in money per pip.
std::string countAmount(const model::Row& row, double amountK);

// Of a position or an order: "Buy, 10K, EUR/USD", and the same with its number.
std::string describeRow(const model::Row& row);
std::string describeWithId(const model::Row& row);
// With the amount as `countAmount` writes it. A closing order is named by the side of the positions that it closes.
std::string describeCounted(const model::Row& row);

}  // namespace mobile
