// Reads one line of the simulations' price text: "DAT;18.02.2026 10:00:00;" and the bid and ask open, high, low,
// close.
#pragma once

#include <optional>
#include <string_view>

#include "prices/PriceRecord.h"

namespace prices {

std::optional<PriceRecord> readPriceLine(std::string_view line);  // with volume 0; none for any other line

}  // namespace prices
