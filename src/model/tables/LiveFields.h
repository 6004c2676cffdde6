// The figures that follow the market's prices. While `Row::hasOldPrices` is true, nobody knows what they are now.
#pragma once

#include <string_view>

#include "model/enums/TableType.h"

namespace model {

// A closed position has none: its "close" and "grossPL" are final.
bool isLiveField(TableType table, std::string_view field);
bool hasLiveFields(TableType table);

}  // namespace model
