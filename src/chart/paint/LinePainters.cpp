// The painters that draw lines.
#include <optional>

#include "chart/paint/PaintRange.h"
#include "chart/paint/Polyline.h"
#include "chart/paint/SeriesPainters.h"
#include "chart/series/SeriesLooks.h"
#include "prices/history/IHistoryBar.h"
#include "prices/history/IHistoryTick.h"

namespace chart {
namespace {

using base::Caps;
using prices::IHistoryBar;
using prices::IHistoryTick;

// Shift in bars from the bar's index, which is its centre: for bar 10 an Open tick lies at 9.5, a
// Close tick at 10.5 and others at 10.
double alignmentOffset(const IHistoryTick& history) {
    switch (history.getTickAlign()) {
        case prices::TickPeriodAlign::Open:
            return -0.5;
        case prices::TickPeriodAlign::Close:
            return 0.5;
        default:
            return 0;
    }
}

// Empty for a null history, a negative period or a period without data, so painters can pass on
// the result of a failed cast unchecked.
std::optional<double> tickAt(const IHistoryTick* history, int period) {
    return history && period >= 0 && history->hasData(period) ? std::optional(history->getTick(period))
                                                              : std::nullopt;
}

}  // namespace

// Equal values in a row become one horizontal segment.
void LinePainter::paint(stage::Graphics& surface, const ChartSeries& series, const IConverter& converter,
                        const IPeriodConverter& periods, int from, int to, bool selected) const {
    // The cast is unchecked: it relies on the display kind of the series having selected this
    // painter.
    const auto& look = static_cast<const LineChartSeries&>(series);
    const auto* history = dynamic_cast<const IHistoryTick*>(series.history.get());
    if (!history || look.style == indicators::LineStyle::None) return;

    // Selecting thickens the stroke only. The dash gaps still come from the unselected width, so
    // the pattern stays the same.
    const int width = wholePart(look.width), drawnWidth = selected ? width + 1 : width;
    Polyline line(surface, converter, drawnWidth, drawnWidth > 2 ? Caps::round : Caps::none,
                  DrawUtils::styleToPattern(look.style, width));
    // The extent lets an output that reaches past the last price be drawn to its own end. It
    // matters only when `to` is -1.
    const PaintRange range(converter, from, to, periods.periodCount() + extentOf(*history));
    const double offset = alignmentOffset(*history);
    const auto* custom = series.periodCustomization.get();

    // A run is a stretch of equal values at `level`, from `runStart` to `runEnd`; nothing of it is
    // drawn until it ends. Values 5, 5, 5, 7 at x 0 to 3 give one level segment from 0 to 2 and
    // then a slanted one from 2 to 3.
    bool running = false;
    double level = 0, runStart = 0, runEnd = 0;
    for (int i = range.firstJoined(); i < range.end; ++i) {
        const int period = periods.convertPeriod(i);
        const auto value = tickAt(history, period);
        const double x = i + offset;
        if (running) {
            const bool coloured = custom && custom->hasColor(period), broken = custom && custom->getBreak(period);
            // The last bar of the range must not extend the run, or the loop would end with the
            // run undrawn. An empty value never equals `level`, so a gap ends the run as well.
            if (value == level && i < range.end - 1 && !coloured && !broken) {
                runEnd = x;
                continue;
            }
            const auto colour = coloured ? custom->getColor(period) : look.color;
            if (runEnd > runStart) line.segment({runStart, level}, {runEnd, level}, colour);
            // A break leaves out the joining segment, yet its own value still starts a new run
            // below.
            if (value && !broken) line.segment({runEnd, level}, {x, *value}, colour);
        }
        // After a gap `running` is false, so the 0 put into `level` is never drawn or compared.
        running = value.has_value();
        level = value.value_or(0);
        runStart = runEnd = x;
    }
    line.finish();
}

void OHLCLinePainter::paint(stage::Graphics& surface, const ChartSeries& series, const IConverter& converter,
                            const IPeriodConverter& periods, int from, int to, bool) const {
    const auto& look = static_cast<const OHLCLineChartSeries&>(series);
    const auto* history = dynamic_cast<const IHistoryBar*>(series.history.get());
    if (!history) return;

    const PaintRange range(converter, from, to, periods.periodCount());
    // The pointer to a member lets close, low and high share one loop, each with its own polyline.
    const auto drawField = [&](double (IHistoryBar::*field)(int) const, double offset, base::Colour colour) {
        Polyline line(surface, converter, 2, Caps::round);
        std::optional<base::Point> previous;
        for (int i = range.firstJoined(); i <= range.end; ++i) {
            const int period = periods.convertPeriod(i);
            std::optional<base::Point> point;
            if (history->hasData(period)) point = {i + offset, (history->*field)(period)};
            if (previous && point) line.segment(*previous, *point, colour);
            // Stored even when empty, so that the line is interrupted at a period without data
            // instead of bridging it.
            previous = point;
        }
        line.finish();
    };
    // The close line goes first, so low and high are painted over it. Those two lie at the centre
    // of the bar.
    drawField(&IHistoryBar::getClose, 0.5, look.closeColor);  // a bar closes at its right edge
    if (look.showLow) drawField(&IHistoryBar::getLow, 0, look.lowColor);
    if (look.showHigh) drawField(&IHistoryBar::getHigh, 0, look.highColor);
}

void HorizontalLinePainter::paint(stage::Graphics& surface, const ChartSeries& series, const IConverter& converter,
                                  const IPeriodConverter& periods, int from, int to, bool) const {
    const auto& look = static_cast<const HorizontalLineChartSeries&>(series);
    const auto* history = dynamic_cast<const IHistoryTick*>(series.history.get());
    const PaintRange range(converter, from, to, periods.periodCount());
    Polyline line(surface, converter, look.width, Caps::none);
    for (int i = range.firstJoined(); i < range.end; ++i) {
        const int period = periods.convertPeriod(i);
        // Each value becomes a level stroke one bar wide, and a period without a value leaves a
        // gap. A history without ticks draws nothing.
        if (const auto value = tickAt(history, period))
            line.segment({period - 0.5, *value}, {period + 0.5, *value}, look.color);
    }
    line.finish();
}

void VerticalLinePainter::paint(stage::Graphics& surface, const ChartSeries& series, const IConverter& converter,
                                const IPeriodConverter& periods, int from, int to, bool) const {
    const auto& look = static_cast<const VerticalLineChartSeries&>(series);
    // Either history may be missing or hold no ticks; the null pointer then yields no value for
    // any period.
    const auto* starts = dynamic_cast<const IHistoryTick*>(look.historyFrom().get());
    const auto* ends = dynamic_cast<const IHistoryTick*>(look.historyTo.get());
    const int width = wholePart(look.width);
    const auto dashes = DrawUtils::styleToPattern(look.style, width);
    const PaintRange range(converter, from, to, periods.periodCount());
    for (int i = range.firstJoined(); i < range.end; ++i) {
        const int period = periods.convertPeriod(i);
        const auto start = tickAt(starts, period), end = tickAt(ends, period);
        if (!start && !end) continue;
        // A missing end takes the value of the other, which gives a line of no length. With only a
        // start of 5, both `a` and `b` are 5, and equal ends use the colour for "from less".
        const double a = start ? *start : *end, b = end.value_or(a), x = period;
        // The stroke is set anew for each bar because the colour depends on its two values. No
        // dash state is passed on, so the pattern starts afresh on every line.
        surface.stroke(crispStroke(width, a <= b ? look.colorFromLess() : look.colorFromMore));
        DrawUtils::drawLine(surface, {x, a}, {x, b}, converter, dashes);
    }
}

}  // namespace chart
