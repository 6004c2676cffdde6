/*
 * Paints a price series as a line with a gradient filled below it. AreaPainter::paint takes ticks
 * or the close of each bar, rounds the points to whole pixels and hands each pair of neighbouring
 * points to AreaShape. That class keeps a single fill open across the pairs, so its segments must
 * come in drawing order, and close() must come last to take the shape down to the bottom edge. The
 * stroke is switched off for the parts of the outline that are not price.
 */
#include <cmath>
#include <optional>

#include "chart/paint/DrawUtils.h"
#include "chart/paint/PaintRange.h"
#include "chart/paint/SeriesPainters.h"
#include "chart/series/SeriesLooks.h"
#include "prices/history/IHistoryBar.h"
#include "prices/history/IHistoryTick.h"

namespace chart {
namespace {

using base::Point;

// One filled shape whose upper edge is stroked where it is in view.
class AreaShape {
public:
    AreaShape(stage::Graphics& surface, const AreaChartSeries& look, const IConverter& converter)
        : mSurface(surface),
          mLook(look),
          mConverter(converter),
          mOutline(crispStroke(wholePart(look.lineWidth), look.lineColor)),
          mHeight(converter.height()) {}

    // A pair wholly below the canvas adds nothing, and the next pair in view bridges the gap. A
    // pair wholly above is flattened to a row just over the canvas, so that the area beneath it is
    // still filled.
    void segment(Point a, Point b) {
        if (a.y > mHeight && b.y > mHeight) return;
        if (a.y < 0 && b.y < 0)
            a.y = b.y = -2;
        else
            DrawUtils::clipLine(a, b, mConverter);

        if (!mFirst) {
            begin(a);
        } else if (a != mLast) {
            // Clipping or a skipped pair has moved the start away from the last point, so the
            // joint is filled but not stroked.
            mSurface.noStroke();
            mSurface.lineTo(a);
            mSurface.stroke(mOutline);
        }
        mSurface.lineTo(b);
        mLast = b;
    }

    void close() {
        if (!mFirst) return;
        mSurface.noStroke();
        mSurface.lineTo({mLast.x, mHeight});
        mSurface.lineTo({mFirst->x, mHeight});
        mSurface.lineTo(*mFirst);
        mSurface.endFill();
    }

private:
    void begin(Point first) {
        mFirst = first;
        mSurface.stroke(mOutline);
        mSurface.fill(
            base::Gradient{.stops = {{mLook.fromColor, mLook.alpha, 0}, {mLook.toColor, mLook.alpha, 255}},
                           .box = {0, 0, static_cast<double>(mConverter.width()), mHeight},
                           .rotation = 90});
        mSurface.moveTo(first);
    }

    stage::Graphics& mSurface;
    const AreaChartSeries& mLook;
    const IConverter& mConverter;
    const base::Stroke mOutline;
    const double mHeight;
    std::optional<Point> mFirst;
    Point mLast;
};

}  // namespace

void AreaPainter::paint(stage::Graphics& surface, const ChartSeries& series, const IConverter& converter,
                        const IPeriodConverter& periods, int from, int to, bool) const {
    const auto* ticks = dynamic_cast<const prices::IHistoryTick*>(series.history.get());
    const auto* bars = dynamic_cast<const prices::IHistoryBar*>(series.history.get());
    if (!ticks && !bars) return;

    AreaShape shape(surface, static_cast<const AreaChartSeries&>(series), converter);
    const PaintRange range(converter, from, to, periods.periodCount());
    std::optional<Point> previous;
    for (int i = range.firstJoined(); i < range.end; ++i) {
        const int period = periods.convertPeriod(i);
        // Periods without data leave `previous` alone, so the line runs straight across the gap.
        if (!series.history->hasData(period)) continue;
        const double value = ticks ? ticks->getTick(period) : bars->getClose(period);
        const Point point{roundHalfUp(converter.toScreenX(i)), roundHalfUp(converter.toScreenY(value))};
        if (!std::isfinite(point.y)) continue;
        if (previous && previous != point) shape.segment(*previous, point);
        previous = point;
    }
    shape.close();
}

}  // namespace chart
