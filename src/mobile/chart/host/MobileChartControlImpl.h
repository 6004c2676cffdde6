// A chart control with the labels, the market price tag and the view settings of the touch chart.
#pragma once

#include "chart/control/ChartControlImpl.h"

namespace mobile {

class MobileChartControlImpl final : public chart::ChartControlImpl {
public:
    MobileChartControlImpl(chart::HScrollableRule::Formatter horzFormatter,
                           chart::VScrollableRule::Formatter vertFormatter);

    void finalize() override;

private:
    void applyMarketPrice();

    base::Subscription mOptions;
};

}  // namespace mobile
