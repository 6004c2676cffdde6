/*
 * Does the geometry and the basic drawing that chart painters share. Lines start as chart
 * coordinates, which lineToScreen turns into pixels and clipLine shortens; drawPatternLine then
 * cuts them to the visible part and lays the dashes. The dash state is not stored here: each call
 * returns where the pattern stopped, and the caller passes that to the next segment to keep a bent
 * line evenly dashed. The remaining functions answer questions about points, lines and rectangles,
 * or draw small figures, some of which rely on a fill that the caller has set.
 */
#include "chart/paint/DrawUtils.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <vector>

#include "chart/paint/SegmentClip.h"
#include "indicators/LineStyle.h"
#include "stage/styles/CurrentStyleSheet.h"
#include "stage/styles/StyleSheet.h"

namespace chart {
namespace {

using base::Point;
using base::Rect;

// Stands in when the caller gives no visible area. It spans -4096 to 8192 both ways and so limits
// how many dashes a very long line can produce.
constexpr Rect anyScreen{-4096, -4096, 12288, 12288};

// A dash pattern scaled to pixels.
class DashRhythm {
public:
    // Stretches the parts so that together they fill patternLength: 18 and 6 with a length of 25
    // become 18.75 and 6.25. An empty pattern leaves a period of 0, and a zero sum makes it
    // infinite or NaN; isUsable turns all of these down.
    explicit DashRhythm(const PatternDescription& dashes) : mCount(dashes.pattern.pattern().size()) {
        double sum = 0;
        for (const double part : dashes.pattern.pattern()) sum += std::trunc(part);
        for (std::size_t i = 0; i < mCount; ++i)
            mParts[i] = dashes.patternLength * dashes.pattern.pattern()[i] / sum;
        mPeriod = std::accumulate(mParts.begin(), mParts.end(), 0.0);
    }

    // Anything finer than a pixel would look solid and take very long.
    bool isUsable() const { return mPeriod >= 1 && std::isfinite(mPeriod) && std::ranges::min(mParts) >= 0; }
    PatternState start() const { return {0, mParts[0]}; }
    PatternState next(PatternState state) const {
        const std::size_t index = (state.partIdx + 1) % mCount;
        return {index, mParts[index]};
    }
    // Moves the state along the line without drawing. Whole periods are taken off first, so the
    // loop stays short for a long distance. With parts of 18 and 6, a walk of 60 from the start is
    // cut to 36, passes 18 and 6, and ends 12 into the next dash with 6 left. It needs a usable
    // rhythm, because a period of 0 would break the fmod.
    PatternState advanced(PatternState state, double distance) const {
        if (distance > state.partLen) distance = state.partLen + std::fmod(distance - state.partLen, mPeriod);
        for (; distance > state.partLen; state = next(state)) distance -= state.partLen;
        state.partLen -= distance;
        return state;
    }

private:
    std::array<double, LinePattern::maxParts> mParts{};
    std::size_t mCount;
    double mPeriod;
};

// Where a segment crosses the sides of a rectangle: top, bottom, left, right. Touching a side with an end is no
// crossing.
std::vector<Point> crossings(Point a, Point b, const Rect& rect) {
    // The strict comparison also keeps the divisions below from dividing by zero, since no value
    // lies between two equal ends.
    const auto between = [](double value, double one, double other) {
        return std::min(one, other) < value && value < std::max(one, other);
    };
    std::vector<Point> result;
    for (const double y : {rect.y, rect.bottom()}) {
        if (!between(y, a.y, b.y)) continue;
        const double x = a.x + (b.x - a.x) / (b.y - a.y) * (y - a.y);
        if (x >= rect.x && x <= rect.right()) result.push_back({x, y});
    }
    for (const double x : {rect.x, rect.right()}) {
        if (!between(x, a.x, b.x)) continue;
        const double y = a.y + (b.y - a.y) / (b.x - a.x) * (x - a.x);
        if (y >= rect.y && y <= rect.bottom()) result.push_back({x, y});
    }
    return result;
}

// The chosen crossing is removed so that the other end of the line cannot take it too. The list
// must not be empty.
void moveToNearest(Point& point, std::vector<Point>& candidates) {
    const auto nearest = std::ranges::min_element(
        candidates, {}, [&](Point each) { return std::hypot(each.x - point.x, each.y - point.y); });
    point = *nearest;
    candidates.erase(nearest);
}

}  // namespace

// Takes chart coordinates, an index and a value. A line wholly above or below the canvas returns
// no state, so a pattern carried on from it starts afresh.
DrawUtils::Dashes DrawUtils::drawLine(stage::Graphics& target, Point from, Point to, const IConverter& converter,
                                      const PatternDescription& dashes, Dashes state) {
    if (!lineToScreen(from, to, converter)) return std::nullopt;
    return drawPatternLine(target, from, to, dashes, state, screenWithOverrun(converter));
}

DrawUtils::Dashes DrawUtils::drawPatternLine(stage::Graphics& target, Point from, Point to,
                                             const PatternDescription& dashes, Dashes state,
                                             std::optional<Rect> visible) {
    const SegmentClip clip(from, to, visible.value_or(anyScreen));
    const DashRhythm rhythm(dashes);
    // A solid line needs no rhythm to carry on, and a pattern that is too fine is drawn as solid.
    if (dashes.pattern.isSolid() || !rhythm.isUsable()) {
        if (clip.isEmpty()) return std::nullopt;
        target.moveTo(clip.from());
        target.lineTo(clip.to());
        return std::nullopt;
    }

    const double length = std::hypot(to.x - from.x, to.y - from.y);
    if (!(length > 0) || !std::isfinite(length)) return PatternState{};
    const auto first = state.value_or(rhythm.start());
    if (!clip.isEmpty()) {
        // The origin is the start of the visible part, but the direction comes from the whole
        // segment, which stays exact however short the visible part is.
        const Point origin = clip.from(), direction{(to.x - from.x) / length, (to.y - from.y) / length};
        const auto at = [&](double distance) {
            return origin + Point{direction.x * distance, direction.y * distance};
        };
        const double shown = std::hypot(clip.to().x - origin.x, clip.to().y - origin.y);
        // The pattern is first moved along the hidden stretch before the visible part, so the
        // dashes keep their places when the clip changes. Parts with an even index are dashes,
        // those with an odd one are gaps.
        auto part = rhythm.advanced(first, clip.enters() * length);
        for (double done = 0; done < shown; done += part.partLen, part = rhythm.next(part)) {
            if (part.partIdx % 2 != 0 || part.partLen <= 0) continue;
            target.moveTo(at(done));
            target.lineTo(at(std::min(done + part.partLen, shown)));
        }
    }
    // Moves on by the full length, even if little or nothing was visible, so that the next segment
    // joins in step.
    return rhythm.advanced(first, length);
}

// Extra gap is added to the gaps and not to the dashes, which keep their length.
PatternDescription DrawUtils::styleToPattern(indicators::LineStyle style, double extraGap) {
    const double gap = 6 + extraGap;
    LinePattern pattern;
    switch (style) {
        using enum indicators::LineStyle;
        case Dot:
            pattern = {2, {3, 3 + extraGap}};
            break;
        case Dash:
            pattern = {1, {18, gap}};
            break;
        case DashDot:
            pattern = {3, {9, gap, 3, gap}};
            break;
        case DashDotDot:
            pattern = {4, {9, gap, 3, gap, 3, gap}};
            break;
        default:
            break;
    }
    // Starting from 1 makes the length one more than the parts: 18 and 6 give 25, and DashRhythm
    // stretches them to fit.
    int length = 1;
    for (const double part : pattern.pattern()) length += wholePart(part);
    return {pattern, length};
}

bool DrawUtils::lineToScreen(Point& p1, Point& p2, const IConverter& converter, bool clip) {
    const double y1 = converter.toScreenY(p1.y), y2 = converter.toScreenY(p2.y), height = converter.height();
    // Checked before the points are written, so a rejected line keeps its chart coordinates. Only
    // the height is tested; a line off to the left or right passes.
    if ((y1 < 0 && y2 < 0) || (y1 > height && y2 > height)) return false;
    p1 = {converter.toScreenX(p1.x), y1};
    p2 = {converter.toScreenX(p2.x), y2};
    if (clip) clipLine(p1, p2, converter);
    return true;
}

void DrawUtils::clipLine(Point& p1, Point& p2, const IConverter& converter) {
    const double height = converter.height();
    const double top = std::min(p1.y, p2.y), bottom = std::max(p1.y, p2.y);
    // Only a line that reaches beyond the overrun and also enters the canvas is cut. One that
    // sticks out less stays as it is, and so does one wholly outside.
    if (!(top < OVERRUN_MIN && bottom > 0) && !(bottom > height + OVERRUN_MAX && top < height)) return;

    // A copy, because the first pass of the loop may move p1 while the second still needs its old
    // place. On a canvas 100 high, a line from (0, -1000) to (110, 100) has a run of 0.1, so a
    // start beyond the overrun moves to (100, 0).
    const Point origin = p1;
    const double run = (p2.x - p1.x) / (p2.y - p1.y);
    for (auto* point : {&p1, &p2}) {
        const double y = std::max(0.0, std::min(point->y, height));
        if (y != point->y) *point = {origin.x + (y - origin.y) * run, y};
    }
}

// Cuts the line to the rectangle in place. False means that p1 is outside and no side is crossed,
// and then both points are unchanged. If both ends are outside, p1 takes the crossing nearest to
// it and p2 chooses from what is left.
bool DrawUtils::validateLine(const Rect& rect, Point& p1, Point& p2) {
    auto candidates = crossings(p1, p2, rect);
    if (!rect.contains(p1)) {
        if (candidates.empty()) return false;
        moveToNearest(p1, candidates);
    }
    if (!rect.contains(p2) && !candidates.empty()) moveToNearest(p2, candidates);
    return true;
}

Rect DrawUtils::screenWithOverrun(const IConverter& converter) {
    return Rect{0, 0, static_cast<double>(converter.width()), static_cast<double>(converter.height())}.grown(
        OVERRUN_MAX);
}

bool DrawUtils::isPointInScreen(Point p, const IConverter& converter) {
    return screenWithOverrun(converter).contains(p);
}

// Asks for both ends, so a line that crosses the screen from one side to the other with its ends
// outside does not count.
bool DrawUtils::isLineInScreen(Point p1, Point p2, const IConverter& converter) {
    return isPointInScreen(p1, converter) && isPointInScreen(p2, converter);
}

Point DrawUtils::getPointLineProjection(Point p, Point a, Point b, bool isStartExtended, bool isEndExtended) {
    // Equal ends have no direction and would divide by zero below, so they are treated as a
    // vertical line.
    if (a == b) return {b.x, p.y};
    const Point along = b - a;
    const double share = ((p.x - a.x) * along.x + (p.y - a.y) * along.y) / (along.x * along.x + along.y * along.y);
    if (share < 0 && !isStartExtended) return a;
    if (share > 1 && !isEndExtended) return b;
    // On a level or upright line one coordinate is copied from p, which avoids rounding. For a
    // line from (0, 0) to (10, 0) and p at (4, 7) the share is 0.4 and the result (4, 0).
    return {along.y == 0 ? p.x : a.x + along.x * share, along.x == 0 ? p.y : a.y + along.y * share};
}

// A segment that lies wholly inside the rectangle crosses no side and gives false.
bool DrawUtils::hasRectIntersection(Point a, Point b, const Rect& rect) { return !crossings(a, b, rect).empty(); }

// Treats both as endless lines, so the point may lie outside the given ends. Parallel lines give
// nothing, even if they coincide. The diagonals (0, 0) to (10, 10) and (0, 10) to (10, 0) have a
// share of 0.5 and meet at (5, 5).
std::optional<Point> DrawUtils::getLinesIntersection(Point a1, Point a2, Point b1, Point b2) {
    const Point a = a2 - a1, b = b2 - b1;
    const double cross = a.x * b.y - a.y * b.x;
    if (cross == 0) return std::nullopt;
    const double share = ((b1.x - a1.x) * b.y - (b1.y - a1.y) * b.x) / cross;
    return Point{a1.x + a.x * share, a1.y + a.y * share};
}

// Size 2 gives 6 and size 3 gives 9, as 6 + 1 + 2; small sizes end at 5.
double DrawUtils::calcBulletWidth(double size) {
    const double width = 2 * size + std::fmod(size, 2) + 2;
    return width > 4 ? width : 5;
}

void DrawUtils::drawBullet(stage::Graphics& target, Point point, double size, bool centerX, bool centerY) {
    const double width = calcBulletWidth(size), half = width / 2 - std::fmod(width, 2);
    target.rect({point.x - (centerX ? half : 0), point.y - (centerY ? half : 0), width - 1, width - 1});
}

void DrawUtils::drawRegularTriangle(stage::Graphics& target, Point baseCenter, double side) {
    const Point left = baseCenter - Point{side / 2, 0};
    target.moveTo(left);
    target.lineTo(baseCenter - Point{0, side * SQRT3_2});
    target.lineTo(baseCenter + Point{side / 2, 0});
    target.lineTo(left);
}

// Four quadratic curves with their control points at the corners of the enclosing square. They are
// only close to a circle and bulge by about six percent on the diagonals.
void DrawUtils::drawCircle(stage::Graphics& target, Point center, double radius) {
    const auto at = [&](double x, double y) { return center + Point{x * radius, y * radius}; };
    target.moveTo(at(0, 1));
    target.curveTo(at(-1, 1), at(-1, 0));
    target.curveTo(at(-1, -1), at(0, -1));
    target.curveTo(at(1, -1), at(1, 0));
    target.curveTo(at(1, 1), at(0, 1));
    target.endFill();
}

void DrawUtils::drawRuleCircle(stage::Graphics& target, Point center, base::Colour colour) {
    target.fill(colour);
    target.roundRect({center.x - 2, center.y - 2, 5, 5}, {4, 4});
    target.endFill();
}

void DrawUtils::drawBitmapCircle(stage::Graphics& target, Point center, base::Colour colour) {
    // Drawn first so that a dot remains when there is no style sheet or no skin image; otherwise
    // the image is laid over it.
    drawRuleCircle(target, center, colour);
    const auto* sheet = stage::CurrentStyleSheet::instance().sheet;
    const auto skin = sheet ? sheet->get(".chartsRule", "skinUnitBullet") : stage::StyleValue();
    if (const auto* image = skin.image()) target.image({{image->name}, {center.x - 3, center.y - 3, 7, 7}});
}

void DrawUtils::drawGradientRoundRectWithTriangle(stage::Graphics& target, const Rect& box, double radius,
                                                  double pointerHalfWidth, double pointerHeight,
                                                  Location location) {
    // The side with the pointer is the near one.
    const bool top = location == Location::TOP;
    // The sign of `inward` lets one path serve both directions. For a box from 10 to 50 with the
    // pointer at the bottom and a radius of 4, near is 50 and the corner ends at 46.
    const double near = top ? box.y : box.bottom(), far = top ? box.bottom() : box.y,
                 inward = top ? radius : -radius;
    const double left = box.x, right = box.right(), middle = box.center().x;
    target.moveTo({middle - pointerHalfWidth, near});
    target.lineTo({left + radius, near});
    target.curveTo({left, near}, {left, near + inward});
    target.lineTo({left, far - inward});
    target.curveTo({left, far}, {left + radius, far});
    target.lineTo({right - radius, far});
    target.curveTo({right, far}, {right, far - inward});
    target.lineTo({right, near + inward});
    target.curveTo({right, near}, {right - radius, near});
    target.lineTo({middle + pointerHalfWidth, near});
    target.lineTo({middle, top ? near - pointerHeight : near + pointerHeight});
    target.lineTo({middle - pointerHalfWidth, near});
    target.endFill();
}

// The stage has no blur filter, so a few translucent layers take its place.
void DrawUtils::addGlow(stage::Graphics& target, const Rect& box, double radius) {
    constexpr base::Colour glowColour = 0xD2D2DA;
    target.noStroke();
    // The layers overlap, so the opacity grows toward the box: 0.08 in the outer ring, about 0.15
    // in the next and 0.22 within. They cover the inside as well, so the box itself has to be
    // drawn afterwards.
    for (const double reach : {3, 2, 1}) {
        target.fill(glowColour, 0.08);
        target.roundRect(box.grown(reach), {2 * (radius + reach), 2 * (radius + reach)});
        target.endFill();
    }
}

void DrawUtils::addShadow(stage::Graphics& target, const Rect& box, double radius, double distance) {
    // Equal shifts right and down whose diagonal is `distance`: 4 gives about 2.83 each way.
    const double shift = distance / std::sqrt(2.0);
    addGlow(target, box.shifted({shift, shift}), radius);
}

}  // namespace chart
