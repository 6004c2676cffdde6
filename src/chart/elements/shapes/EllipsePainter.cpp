#include "chart/elements/shapes/EllipsePainter.h"

#include <numbers>
#include <vector>

#include "chart/elements/ElementGeometry.h"
#include "chart/elements/settings/ShapeSettings.h"

namespace chart {

using base::Point;
using base::Rect;

namespace {

// Replaces arcs by chords: short ones where the arc is visible, and few long ones elsewhere.
// Angles run counterclockwise from the right end of the horizontal axis.
class EllipseTracer {
public:
    EllipseTracer(const Rect& box, const Rect& visible)
        : mBox(box), mVisible(visible), mFineAngle(std::sqrt(16 * tolerance / std::max(box.width, box.height))) {}

    std::vector<Point> trace(int firstQuarter, int quarters) {
        // The coarse chords are the same wherever the view is, so the dashes stay in place while the chart scrolls.
        constexpr int coarseChords = 8;
        constexpr double step = std::numbers::pi / 2 / coarseChords;
        mPoints = {pointAt(firstQuarter * coarseChords * step)};
        for (int i = firstQuarter * coarseChords; i < (firstQuarter + quarters) * coarseChords; ++i)
            addArc(i * step, (i + 1) * step, maxDepth);
        return std::move(mPoints);
    }

private:
    static constexpr double tolerance = 0.1, longestVisibleChord = 64;
    static constexpr int maxDepth = 40;

    Point pointAt(double angle) const {
        return mBox.center() + Point{std::cos(angle) * mBox.width / 2, -std::sin(angle) * mBox.height / 2};
    }

    // Within a quarter an arc stays inside the box of its ends.
    void addArc(double from, double to, int depth) {
        const Point a = mPoints.back(), b = pointAt(to);
        const double length = pointDistance(a, b);
        const bool isFine = length < 1 || (to - from <= mFineAngle && length <= longestVisibleChord);
        if (isFine || depth == 0 || !boxBetween(a, b).grown(1).intersects(mVisible)) return mPoints.push_back(b);
        addArc(from, (from + to) / 2, depth - 1);
        addArc((from + to) / 2, to, depth - 1);
    }

    Rect mBox, mVisible;
    double mFineAngle;
    std::vector<Point> mPoints;
};

// Points beyond the limit are moved onto it, which changes nothing inside.
void drawLimitedPolyline(stage::Graphics& graphics, const std::vector<Point>& points, const Rect& limit) {
    const auto limited = [&](Point p) {
        return Point{std::clamp(p.x, limit.x, limit.right()), std::clamp(p.y, limit.y, limit.bottom())};
    };
    graphics.moveTo(limited(points.front()));
    for (std::size_t i = 1; i < points.size(); ++i) graphics.lineTo(limited(points[i]));
}

}  // namespace

std::optional<Point> EllipsePainter::getClosestPoint(Point point, const Rect& box) {
    if (box.empty()) return {};
    const Point offset = point - box.center();
    const double radii = std::hypot(offset.x / (box.width / 2), offset.y / (box.height / 2));
    if (radii == 0) return Point{box.center().x, box.bottom()};
    return box.center() + Point{offset.x / radii, offset.y / radii};
}

std::optional<double> EllipsePainter::getDistanceToEllipse(Point point, const Rect& box) {
    if (box.empty() || point == box.center()) return {};
    return pointDistance(point, *getClosestPoint(point, box));
}

void EllipsePainter::drawEllipse(stage::Graphics& graphics, const Rect& box, const Rect& visible,
                                 const ShapeBaseSettings& look, double borderWidth, double fillAlpha,
                                 EllipseQuarter quarter) {
    const bool whole = quarter == EllipseQuarter::Whole;
    const base::Stroke pen{.width = borderWidth, .colour = look.borderColor, .caps = base::Caps::round};
    const auto dashes = DrawUtils::styleToPattern(look.borderStyle, borderWidth);
    if (box.empty()) {
        graphics.stroke(pen);
        if (whole)
            DrawUtils::drawPatternLine(graphics, box.origin(), {box.right(), box.bottom()}, dashes, {}, visible);
        return;
    }

    constexpr int leftEnd = 2;
    EllipseTracer tracer(box, visible);
    const auto points = whole ? tracer.trace(leftEnd, 4) : tracer.trace(static_cast<int>(quarter) - 1, 1);
    if (whole && look.showBackground) {
        graphics.noStroke();
        graphics.fill(look.backgroundColor, fillAlpha);
        drawLimitedPolyline(graphics, points, visible);
        graphics.endFill();
    }
    graphics.stroke(pen);
    if (dashes.pattern.isSolid()) return drawLimitedPolyline(graphics, points, visible);
    DrawUtils::Dashes state;
    for (std::size_t i = 1; i < points.size(); ++i)
        state = DrawUtils::drawPatternLine(graphics, points[i - 1], points[i], dashes, state, visible);
}

}  // namespace chart
