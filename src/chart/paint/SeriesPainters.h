// The painters, one for each display kind. `PainterFactory` hands them out.
//
// A painter draws nothing when the series' history lacks the values that it needs.
#pragma once

#include "chart/paint/IDataPainter.h"

namespace chart {

// Joins the values. A period without data, or with a break, interrupts the line.
struct LinePainter final : IDataPainter {
    void paint(stage::Graphics&, const ChartSeries&, const IConverter&, const IPeriodConverter&, int from, int to,
               bool selected) const override;
};

// The closes, and optionally the highs and lows, as lines. It also draws the segment that leads to `to`.
struct OHLCLinePainter final : IDataPainter {
    void paint(stage::Graphics&, const ChartSeries&, const IConverter&, const IPeriodConverter&, int from, int to,
               bool selected) const override;
};

struct HorizontalLinePainter final : IDataPainter {
    void paint(stage::Graphics&, const ChartSeries&, const IConverter&, const IPeriodConverter&, int from, int to,
               bool selected) const override;
};

struct VerticalLinePainter final : IDataPainter {
    void paint(stage::Graphics&, const ChartSeries&, const IConverter&, const IPeriodConverter&, int from, int to,
               bool selected) const override;
};

// A line with a gradient fill down to the bottom edge.
struct AreaPainter final : IDataPainter {
    void paint(stage::Graphics&, const ChartSeries&, const IConverter&, const IPeriodConverter&, int from, int to,
               bool selected) const override;
};

struct DotPainter final : IDataPainter {
    void paint(stage::Graphics&, const ChartSeries&, const IConverter&, const IPeriodConverter&, int from, int to,
               bool selected) const override;
};

// A histogram from zero.
struct BarPainter final : IDataPainter {
    void paint(stage::Graphics&, const ChartSeries&, const IConverter&, const IPeriodConverter&, int from, int to,
               bool selected) const override;
};

// An unchanged bar counts as rising.
struct CandlePainter final : IDataPainter {
    void paint(stage::Graphics&, const ChartSeries&, const IConverter&, const IPeriodConverter&, int from, int to,
               bool selected) const override;
};

// An unchanged bar counts as falling.
struct OHLCBarPainter final : IDataPainter {
    void paint(stage::Graphics&, const ChartSeries&, const IConverter&, const IPeriodConverter&, int from, int to,
               bool selected) const override;
};

}  // namespace chart
