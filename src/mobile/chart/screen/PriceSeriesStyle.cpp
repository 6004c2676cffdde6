#include "mobile/chart/screen/PriceSeriesStyle.h"

#include "chart/control/ChartControl.h"
#include "chart/series/SeriesLooks.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"

namespace mobile {

using config::OptionId;
using config::Options;

namespace {

template <class Series>
std::shared_ptr<Series> candleSeries() {
    auto series = std::make_shared<Series>();
    series->ascendingColor = Options::getUint(OptionId::ChartAscColor);
    series->descendingColor = Options::getUint(OptionId::ChartDescColor);
    return series;
}

}  // namespace

void setupPriceSeries(chart::ChartControl& control) {
    const auto kind = chart::displayKindFromCode(Options::getInt(OptionId::ChartMode));
    if (kind == chart::DisplayKind::CandleBar) {
        control.setPriceSeries(candleSeries<chart::CandleBarChartSeries>());
        control.setChartMode(chart::ChartMode::BAR);
    } else if (kind == chart::DisplayKind::OHLCLine) {
        auto line = std::make_shared<chart::OHLCLineChartSeries>();
        line->closeColor = Options::getUint(OptionId::ChartLinesCloseColor);
        line->showHigh = line->showLow = false;
        control.setPriceSeries(line);
        control.setChartMode(chart::ChartMode::LINE);
    } else {
        control.setPriceSeries(candleSeries<chart::CandleChartSeries>());
        control.setChartMode(chart::ChartMode::CANDLE);
    }
}

}  // namespace mobile
