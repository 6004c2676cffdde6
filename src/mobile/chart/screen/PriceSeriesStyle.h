// Gives a chart the candles, bars or line that the options ask for.
#pragma once

namespace chart {
class ChartControl;
}

namespace mobile {

void setupPriceSeries(chart::ChartControl& control);

}  // namespace mobile
