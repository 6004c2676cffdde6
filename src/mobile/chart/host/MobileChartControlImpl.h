// A chart control with the labels, the market price tag and the view settings of the touch chart.
#pragma once

#include "chart/control/ChartControlImpl.h"

namespace mobile {

class MobileChartControlImpl final : public chart::ChartControlImpl {
public:
    MobileChartControlImpl(chart::HScrollableRule::Formatter horzFormatter,
                           chart::VScrollableRule::Formatter vertFormatter, bool hasLiveQuotes);

    void finalize() override;

private:
    void applyMarketPrice();

    const bool mHasLiveQuotes;
    base::Subscription mOptions;
};

}  // namespace mobile
