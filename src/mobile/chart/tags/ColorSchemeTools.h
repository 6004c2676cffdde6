// Names the style properties that exist once for each colour scheme of the chart.
#pragma once

#include <string>
#include <string_view>

#include "config/options/OptionId.h"
#include "config/options/Options.h"

namespace mobile {

struct ColorSchemeTools {
    static std::string getStyleNameInScheme(std::string_view name) {  // "iconArrowUp_dark"
        return std::string(name) + "_" + config::Options::getString(config::OptionId::ChartColorScheme);
    }
};

}  // namespace mobile
