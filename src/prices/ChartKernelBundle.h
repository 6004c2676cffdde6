// The names of the text bundles that prices, indicators and charts read.
#pragma once

#include <string>
#include <string_view>

namespace prices {

struct ChartKernelBundle {
    static constexpr std::string_view bundle = "ZOVarodo";

    // The bundle with the texts of the news indicator; empty until the chart module calls `init`.
    static const std::string& indicators();
    static void init(std::string_view indicatorsBundle);
};

}  // namespace prices
