// Reaches the chart that the trader sees without using the menu, to prepare the state that a test or a picture
// starts from and to look at the result.
#pragma once

#include <memory>
#include <string_view>

#include "chart/elements/indicators/IndicatorConfig.h"

namespace mobile {
class ChartViewController;
}
namespace stage {
class Stage;
}

namespace driver {

struct DirectChart {
    // Null while no chart is shown. It is another one after each page that has covered the chart.
    static std::shared_ptr<mobile::ChartViewController> find(stage::Stage& stage);
    static mobile::ChartViewController& controller(stage::Stage& stage);  // throws while no chart is shown

    // With its default parameters, over the chart's prices. The id is that of the registry, such as "RSI".
    static chart::IndicatorConfigRef indicator(stage::Stage& stage, std::string_view id);
    static void addIndicator(stage::Stage& stage, std::string_view id);  // and saves
};

}  // namespace driver
