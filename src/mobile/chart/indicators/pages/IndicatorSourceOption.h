// One of the streams that an indicator can be calculated from: prices of the chart, or an output of another
// indicator.
#pragma once

#include <string>
#include <vector>

#include "chart/elements/indicators/IndicatorConfig.h"

namespace mobile {

struct IndicatorSourceOption {
    // The chart's prices first, then the outputs of the instances in their order.
    static std::vector<IndicatorSourceOption> list(indicators::RequiredSource required,
                                                   const prices::IHistory& chartHistory,
                                                   const std::vector<indicators::IndicatorInstanceRef>& instances);

    std::string label;
    chart::IndicatorDataSourceConfig source;
};

}  // namespace mobile
