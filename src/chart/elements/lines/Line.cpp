/*
 * Draws a straight line into its shape and remembers in mDrawn what it drew, so that hit tests and
 * the closest point work on the picture and not on the chart's data. draw() clears both, then
 * render() converts the ends to pixels, drops the line if it is out of view, and sets mDrawn
 * before it strokes. While mDrawn is empty, hit() can still find the label but not the line.
 * Screen points go through mPointCache, which is emptied when settings, history or bar positions
 * change.
 */
#include "chart/elements/lines/Line.h"

#include <algorithm>
#include <limits>

#include "chart/elements/ElementGeometry.h"
#include "chart/paint/DrawUtils.h"
#include "chart/paint/SegmentClip.h"

namespace chart {

using base::Point;

namespace {

constexpr double BoundsOverflow = 20;  // a line without extensions is clipped this far outside the area

// The multiple of the step from `from` to `through` that reaches the edge of 0 to `size`.
double stepsToEdge(double from, double through, double size) {
    // Infinity takes an axis without movement out of the minimum in edgeBeyond(). Otherwise, from
    // 10 through 20 with size 100, the edge is (100 - 10) / 10 = 9 steps away.
    if (through == from) return std::numeric_limits<double>::infinity();
    return ((through > from ? size : 0) - from) / (through - from);
}

// Where a line that continues beyond `through` leaves the plot; `through` itself if it has left already.
Point edgeBeyond(Point from, Point through, const IConverter& converter) {
    const double steps = std::min(stepsToEdge(from.x, through.x, converter.width()),
                                  stepsToEdge(from.y, through.y, converter.height()));
    // With from (10, 50), through (20, 60) and a plot of 100 by 100, min(9, 5) gives 5 steps and
    // the point (60, 100). One step or less means that `through` lies on or past the edge;
    // infinity means that both points coincide.
    if (!std::isfinite(steps) || steps <= 1) return through;
    return {from.x + steps * (through.x - from.x), from.y + steps * (through.y - from.y)};
}

}  // namespace

bool Line::hitLineElement(Point point, Point start, Point end, bool startExtended, bool endExtended) {
    // Equal ends have no direction, and the division by the length below would fail.
    if (start == end) return pointDistance(point, start) <= hitDistance();
    if (pointDistance(point, start) <= hitDistanceMarker() || pointDistance(point, end) < hitDistanceMarker())
        return true;

    const double length = pointDistance(start, end);
    const Point direction{(end.x - start.x) / length, (end.y - start.y) / length}, offset = point - start;
    // The distance from the start measured along the line; the last line of the method takes the
    // distance across. For a line from (0, 0) to (10, 0), the point (4, 3) has 4 along and 3
    // across.
    const double along = offset.x * direction.x + offset.y * direction.y;
    if ((along < 0 && !startExtended) || (along > length && !endExtended)) return false;
    return std::abs(offset.x * direction.y - offset.y * direction.x) <= hitDistance();
}

void Line::setSettings(std::shared_ptr<IChartElementSettings> settings) {
    LineElementBase::setSettings(std::move(settings));
    mPointCache.clear();
}

void Line::setElementHistory(std::shared_ptr<prices::IHistory> history) {
    mPointCache.clear();
    LineElementBase::setElementHistory(std::move(history));
}

void Line::setState(ElementState state) {
    LineElementBase::setState(state);
    if (state != ElementState::COMMON) mShape.moveToTop();
}

void Line::draw() {
    if (const auto* converter = readyConverter()) {
        mShape->graphics().clear();
        // The old picture must not be hit any more, even if render() returns early.
        mDrawn.reset();
        render(*converter);
    }
    LineElementBase::draw();
}

void Line::render(const IConverter& converter) {
    auto [from, to] = convertToScreen(converter);
    if (!isFinite(from) || !isFinite(to)) return;
    const auto reach = plotRect(converter).grown(BoundsOverflow);
    // Each extension runs from the opposite end through its own, hence the swapped arguments.
    const Segment whole{isStartExtended() ? edgeBeyond(to, from, converter) : from,
                        isEndExtended() ? edgeBeyond(from, to, converter) : to};
    if (isStartExtended() || isEndExtended()) {
        if (SegmentClip(whole.start, whole.end, reach).isEmpty()) return;
    } else {
        // Clipping changes the ends that go into mDrawn, so the markers and hit tests of a line
        // without extensions use the clipped ends.
        DrawUtils::clipLine(from, to, converter);
        if (!DrawUtils::validateLine(reach, from, to) || !DrawUtils::isLineInScreen(from, to, converter)) return;
    }

    mDrawn = {from, to};
    drawSegment(mShape->graphics(), *mDrawn);
    if (isStartExtended()) drawExtension({from, whole.start}, converter);
    if (isEndExtended()) drawExtension({to, whole.end}, converter);
    if (state() == ElementState::SELECTED) drawBullets(mShape->graphics(), *mDrawn);
}

// The difference is rounded rather than the end, so that the line keeps its slope while the chart scrolls.
Line::Segment Line::convertToScreen(const IConverter& converter) {
    const auto from = toScreen(start(), POINT_START, converter), to = toScreen(end(), POINT_END, converter);
    // With from at 10.4 and to at 20.6 the line is 10 long, and still 10 after a scroll by 0.3.
    // Rounding both ends would give 11, then 10.
    return {roundedPoint(from), roundedPoint(from) + roundedPoint(to - from)};
}

Point Line::toScreen(ChartPoint point, int slot, const IConverter& converter) {
    return mPointCache.toScreen(point, slot, mLinePeriodAlign, converter, elementHistory().get());
}

double Line::width() const { return drawableWidth(mSettings->width) + (isHighlighted() ? 1 : 0); }

void Line::drawSegment(stage::Graphics& graphics, const Segment& segment) const {
    auto stroke = crispStroke(width(), mSettings->color);
    stroke.alpha = lineAlpha();
    graphics.stroke(stroke);
    DrawUtils::drawPatternLine(graphics, segment.start, segment.end,
                               DrawUtils::styleToPattern(mSettings->style, width()));
}

void Line::drawExtension(const Segment& extension, const IConverter& converter) {
    if (extension.start == extension.end) return;
    mShape->graphics().stroke(crispStroke(width(), mSettings->color));
    DrawUtils::drawPatternLine(mShape->graphics(), extension.start, extension.end,
                               DrawUtils::styleToPattern(extensionStyle(), width()), {},
                               DrawUtils::screenWithOverrun(converter));
}

void Line::drawBullets(stage::Graphics& graphics, const Segment& segment) {
    drawLineBullet(graphics, segment.start);
    if (segment.end != segment.start) drawLineBullet(graphics, segment.end);
}

void Line::drawLineBullet(stage::Graphics& graphics, Point point, bool centerX, bool centerY) const {
    drawHandle(graphics, point, width(), mSettings->color, centerX, centerY);
}

bool Line::hit(double x, double y) {
    if (mSettings->readOnly) return false;
    return hitLabel({x, y}) ||
           (readyConverter() && mDrawn &&
            hitLineElement({x, y}, mDrawn->start, mDrawn->end, isStartExtended(), isEndExtended()));
}

ElementPart Line::getHitPart(double x, double y) {
    if (hitLabel({x, y})) return PART_LABEL;
    if (!readyConverter() || !mDrawn) return noPart;
    // The end is tested first, so it wins on a line so short that both markers cover the point.
    // Any other point gives WHOLE, however far away; nearness is for hit() to decide.
    if (pointDistance({x, y}, mDrawn->end) < hitDistanceMarker()) return LinePart::END;
    return pointDistance({x, y}, mDrawn->start) < hitDistanceMarker() ? LinePart::START : LinePart::WHOLE;
}

void Line::move(int bars, double price, ElementPart part) {
    LineElementBase::move(bars, price, part == LinePart::WHOLE ? PART_LABEL : part);
}

std::optional<Point> Line::getClosestPoint(Point to) const {
    if (!mDrawn) return {};
    return DrawUtils::getPointLineProjection(to, mDrawn->start, mDrawn->end, isStartExtended(), isEndExtended());
}

}  // namespace chart
