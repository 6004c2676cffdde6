// Makes every series that the chart draws. Price, candle-group and volume series follow the chart's options until
// they are released or destroyed.
#pragma once

#include <functional>
#include <memory>

#include "base/Subscription.h"
#include "chart/series/ChartMode.h"
#include "chart/series/ChartSeries.h"
#include "chart/series/ChartSeriesEvent.h"

namespace prices {
enum class PriceType;
}

namespace indicators {
class IIndicatorOutput;
class IndicatorOutputGroupCandle;
}  // namespace indicators

namespace chart {

// What a price overlay's settings say about its series.
struct OverlayLook {
    bool asLine = false;  // the overlay has ticks, or is shown in the price area
    base::Colour lineColor = 0;
    double lineWidth = 1;
    base::Colour ascendingColor = 0, descendingColor = 0;
    base::Colour closeColor = 0, highColor = 0, lowColor = 0;  // the close has the colour of the overlay's side
};

struct PriceChartSeriesFactory {
    using SeriesRef = std::shared_ptr<ChartSeries>;
    using HistoryRef = std::shared_ptr<prices::IHistory>;

    [[nodiscard]] static base::Subscription addSeriesListener(std::function<void(ChartSeriesEvent&)> listener);

    static SeriesRef createPriceSeries(HistoryRef history, ChartMode mode);
    static SeriesRef createOverlaySeries(const OverlayLook& look, HistoryRef history, ChartMode mode);
    static SeriesRef createIndicatorSeries(const std::shared_ptr<indicators::IIndicatorOutput>& output);
    static SeriesRef createIndicatorCandleGroupSeries(
        const std::shared_ptr<indicators::IndicatorOutputGroupCandle>& group, ChartMode mode);
    static SeriesRef createVolumeSeries(HistoryRef history);
    static void releaseSeries(const ChartSeries& series);  // it stops following the options

    static base::Colour getPriceLineColor(prices::PriceType type);
};

}  // namespace chart
