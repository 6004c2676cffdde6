// Reads the rate text of an archive slice: a header line, then one line per bar with prices coded as differences.
//
//     HDR;x;x;x;0.1;02.01.2000 17:00:00     field 5 is ten times the unit of the prices, field 6 the start in UTC
//     0;150;3;-2;1;4;6;3;5;12               minutes since the line before; change of the bid open; bid high, low,
//                                           close and ask open, high, low, close as offsets from it; volume
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "prices/PriceRecord.h"

namespace prices {

struct RatesCsvParser {
    // The bars in the order of their lines; incomplete lines give none. None at all without a valid header.
    static std::optional<std::vector<PriceRecord>> parse(std::string_view text);
};

}  // namespace prices
