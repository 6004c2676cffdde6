// A named set of default colours for the chart's options and for the colour parameters of indicators.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "base/drawing/Colour.h"

namespace chart {

struct ColorScheme {
    using Colors = std::map<std::string, base::Colour, std::less<>>;

    std::string id;
    std::map<std::string, Colors, std::less<>> indicatorsSchemes;  // by indicator id, then by parameter id
    Colors options;                                                // by option name
};

using ColorSchemeList = std::vector<ColorScheme>;  // in the order of their document

}  // namespace chart
