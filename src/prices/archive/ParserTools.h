// Reads the date-time text of the price archive and of the simulations.
#pragma once

#include <optional>
#include <string_view>

#include "base/CivilTime.h"

namespace prices {

struct ParserTools {
    // "31.12.2025 17:00:00" in UTC, with any separators and anything behind it. None for a short or invalid date.
    static std::optional<base::CivilTime> parseDate(std::string_view text);
};

}  // namespace prices
