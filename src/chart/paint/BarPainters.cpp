// The painters that draw one figure for each period.
#include <algorithm>
#include <cmath>
#include <optional>

#include "chart/paint/BoxFills.h"
#include "chart/paint/DrawUtils.h"
#include "chart/paint/PaintRange.h"
#include "chart/paint/SeriesPainters.h"
#include "chart/series/SeriesLooks.h"
#include "prices/history/IHistoryBar.h"
#include "prices/history/IHistoryTick.h"

namespace chart {
namespace {

// Calls `draw(index, period)` with the chart's index and the history's own for each period that has data.
template <class Draw>
void forEachBar(const PaintRange& range, const IPeriodConverter& periods, const prices::IHistory& history,
                Draw draw) {
    for (int i = range.firstBar(); i < range.end; ++i) {
        if (const int period = periods.convertPeriod(i); history.hasData(period)) draw(i, period);
    }
}

}  // namespace

// Needs tick history and draws nothing for another kind. `last` holds the last dot really drawn,
// not the last one looked at, so in a dense run the distance is measured from a visible dot and
// the run does not thin out to nothing.
void DotPainter::paint(stage::Graphics& surface, const ChartSeries& series, const IConverter& converter,
                       const IPeriodConverter& periods, int from, int to, bool selected) const {
    const auto& look = static_cast<const DotChartSeries&>(series);
    const auto* history = dynamic_cast<const prices::IHistoryTick*>(series.history.get());
    if (!history) return;

    const double radius = wholePart(look.width) + (selected ? 1 : 0);
    const auto visible = DrawUtils::screenWithOverrun(converter);
    // On a crowded chart a dot near the last drawn one is dropped: with a radius of 3, a dot 2
    // pixels further right is left out if it is 5 pixels lower (5 < 6) and drawn if it is 6 lower.
    // Otherwise the distance is 0 and drops nothing, as long as x does not fall from one index to
    // the next.
    const double leastDistance = isCrowded(converter) ? std::max(radius, 1.0) : 0;
    std::optional<base::Point> last;
    forEachBar({converter, from, to, periods.periodCount()}, periods, *history, [&](int i, int period) {
        const auto center = converter.toScreen({static_cast<double>(i), history->getTick(period)});
        if (!visible.contains(center)) return;
        if (last && center.x - last->x < leastDistance && std::abs(center.y - last->y) < 2 * leastDistance) return;
        if (!last) surface.noStroke();
        last = center;
        surface.fill(look.color);
        surface.circle(center, radius);
    });
    surface.endFill();
}

void BarPainter::paint(stage::Graphics& surface, const ChartSeries& series, const IConverter& converter,
                       const IPeriodConverter& periods, int from, int to, bool) const {
    const auto& look = static_cast<const BarChartSeries&>(series);
    const auto* history = dynamic_cast<const prices::IHistoryTick*>(series.history.get());
    if (!history) return;

    // The extent is added to the count so that the range can take in indices past the chart's own
    // periods.
    const PaintRange range(converter, from, to, periods.periodCount() + extentOf(*history));
    // The zero line goes first, so that the bars are painted over it.
    if (range.first < range.end) {
        surface.stroke(crispStroke(0, look.color));
        DrawUtils::drawLine(surface, {static_cast<double>(range.first), 0}, {static_cast<double>(range.end), 0},
                            converter);
    }

    // A slot of 10 pixels gives a bar of 8, as 10 - (1 + 1); a slot of 2 would give 0 and is
    // raised to 1.
    const double slot = converter.getBarWidth(), width = std::max(1.0, std::floor(slot - (0.1 * slot + 1)));
    const double zero = converter.toScreenY(0);
    BoxFills bars(surface, converter);
    forEachBar(range, periods, *history, [&](int i, int period) {
        const double y = converter.toScreenY(history->getTick(period));
        if (std::isnan(y)) return;
        // A bar spans the rows between its value and zero, whichever is higher. A value of exactly
        // 0 has no height, so BoxFills leaves it out and only the zero line shows.
        bars.add(std::ceil(converter.toScreenX(i) - width / 2), width, std::min(y, zero), std::max(y, zero),
                 series.colorAt(period, look.color));
    });
    bars.finish();
}

void CandlePainter::paint(stage::Graphics& surface, const ChartSeries& series, const IConverter& converter,
                          const IPeriodConverter& periods, int from, int to, bool) const {
    const auto& look = static_cast<const CandleChartSeriesBase&>(series);
    const auto* history = dynamic_cast<const prices::IHistoryBar*>(series.history.get());
    if (!history) return;

    const PaintRange range(converter, from, to, std::max(periods.periodCount(), history->getLength()));
    // The body takes at most nine tenths of the distance between two periods. At a distance of 10
    // and a center of 100 it runs from 96 to 104, and the wick stands in column 100.
    const double halfBody = 0.45 * (converter.toScreenX(1) - converter.toScreenX(0));
    const auto row = [&](double price) { return roundHalfUp(converter.toScreenY(price)); };
    BoxFills boxes(surface, converter);
    forEachBar(range, periods, *history, [&](int i, int period) {
        const double open = history->getOpen(period), close = history->getClose(period);
        if (std::isnan(open) || std::isnan(close)) return;
        // A candle that closes where it opened counts as ascending here, whereas OHLCBarPainter
        // gives such a bar the descending colour.
        const auto colour = series.colorAt(period, close >= open ? look.ascendingColor : look.descendingColor);
        const double center = converter.toScreenX(i);
        const double left = std::ceil(center - halfBody), right = std::floor(center + halfBody);
        // A body of two pixels or less is left out and the wick stands for the candle. The added 1
        // gives a candle with equal open and close a body one pixel high, since BoxFills drops a
        // box without height.
        if (right - left > 2)
            boxes.add(left, right - left, row(std::max(open, close)), row(std::min(open, close)) + 1, colour);
        const double top = row(history->getHigh(period)), bottom = row(history->getLow(period));
        boxes.add(std::floor((left + right) / 2), 1, top, std::max(bottom, top + 1), colour);
    });
    boxes.finish();
}

void OHLCBarPainter::paint(stage::Graphics& surface, const ChartSeries& series, const IConverter& converter,
                           const IPeriodConverter& periods, int from, int to, bool) const {
    const auto& look = static_cast<const CandleChartSeriesBase&>(series);
    const auto* history = dynamic_cast<const prices::IHistoryBar*>(series.history.get());
    if (!history) return;

    // The strokes are two pixels thick and reach one pixel past their ends. As boxes they lie on whole pixels.
    const bool withTicks = !isCrowded(converter);
    const auto row = [&](double price) { return roundHalfUp(converter.toScreenY(price)); };
    const auto column = [&](double index) { return roundHalfUp(converter.toScreenX(index)); };
    BoxFills boxes(surface, converter);
    forEachBar({converter, from, to, periods.periodCount()}, periods, *history, [&](int i, int period) {
        const double open = history->getOpen(period), close = history->getClose(period);
        const auto colour = series.colorAt(period, close > open ? look.ascendingColor : look.descendingColor);
        const double center = column(i);
        if (withTicks) {
            // Half an index to each side, so the ticks of neighbouring bars meet. With center 100
            // and left 95 the open tick covers 94 to 101 and so ends flush with the stem, which
            // covers 99 to 101.
            const double left = column(i - 0.5), right = column(i + 0.5);
            boxes.add(left - 1, center - left + 2, row(open) - 1, row(open) + 1, colour);
            boxes.add(center - 1, right - center + 2, row(close) - 1, row(close) + 1, colour);
        }
        boxes.add(center - 1, 2, row(history->getHigh(period)) - 1, row(history->getLow(period)) + 1, colour);
    });
    boxes.finish();
}

}  // namespace chart
