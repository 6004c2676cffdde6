// A date formatter that also reads a text by its pattern. It reads the letters Y, M, D, J, N and S as numbers.
#pragma once

#include <optional>
#include <string_view>

#include "chart/labels/ChartDateFormatter.h"

namespace mobile {

class ExtendedDateFormatter : public chart::ChartDateFormatter {
public:
    using ChartDateFormatter::ChartDateFormatter;

    // None if the text does not match. Each number takes as many characters as its letters, and an hour one more if
    // a digit follows. A day past the end of its month runs on; years below 100 are counted from 1900.
    std::optional<base::CivilTime> parseDateString(std::string_view text) const;
};

}  // namespace mobile
