// The concrete series, one for each display kind. Widths are pixels; a line of width 0 is the thinnest there is.
#pragma once

#include <string>

#include "chart/series/ChartSeries.h"
#include "indicators/LineStyle.h"

namespace chart {

struct BaseLineChartSeries : ChartSeries {
    base::Colour color = 0;
    double width = 0;
};

struct LineChartSeries : SeriesOfKind<LineChartSeries, DisplayKind::Line, BaseLineChartSeries> {
    indicators::LineStyle style = indicators::LineStyle::Solid;
};

// One dash per period, as wide as the period.
struct HorizontalLineChartSeries final
    : SeriesOfKind<HorizontalLineChartSeries, DisplayKind::HorizontalLine, BaseLineChartSeries> {};

// Joins the values of two histories in each period.
struct VerticalLineChartSeries final
    : SeriesOfKind<VerticalLineChartSeries, DisplayKind::VerticalLine, LineChartSeries> {
    const std::shared_ptr<prices::IHistory>& historyFrom() const { return history; }
    base::Colour colorFromLess() const { return color; }

    std::shared_ptr<prices::IHistory> historyTo;
    base::Colour colorFromMore = 0;  // where the from-value is above the to-value
    std::string fromLabel, toLabel;
};

struct DotChartSeries final : SeriesOfKind<DotChartSeries, DisplayKind::Dot> {
    base::Colour color = 0;
    double width = 1;  // the radius
};

struct BarChartSeries final : SeriesOfKind<BarChartSeries, DisplayKind::Bar> {
    base::Colour color = 0;
};

struct AreaChartSeries final : SeriesOfKind<AreaChartSeries, DisplayKind::Area> {
    double lineWidth = 1;
    base::Colour lineColor = 0;
    base::Colour fromColor = 0, toColor = 0xFFFFFF;  // of the fill at the top and at the bottom edge
    double alpha = 1;
};

struct CandleChartSeriesBase : ChartSeries {
    base::Colour ascendingColor = 0, descendingColor = 0;
    std::string openLabel, highLabel, lowLabel, closeLabel;
};

struct CandleChartSeries final : SeriesOfKind<CandleChartSeries, DisplayKind::Candle, CandleChartSeriesBase> {};

struct CandleBarChartSeries final
    : SeriesOfKind<CandleBarChartSeries, DisplayKind::CandleBar, CandleChartSeriesBase> {};

struct OHLCLineChartSeries final : SeriesOfKind<OHLCLineChartSeries, DisplayKind::OHLCLine> {
    base::Colour closeColor = 0, highColor = 0, lowColor = 0;
    bool showHigh = true, showLow = true;
    std::string highLabel, lowLabel, closeLabel;
};

}  // namespace chart
