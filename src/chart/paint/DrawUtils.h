// Lines, dashes, handles and small shapes that the whole chart draws with, and the geometry behind them.
//
// "Chart coordinates" are a bar index and a price; all others are pixels. The caller sets stroke and fill unless
// a function takes a colour.
#pragma once

#include <optional>

#include "chart/frames/IConverter.h"
#include "chart/paint/LinePattern.h"
#include "chart/paint/Location.h"
#include "stage/Graphics.h"

namespace indicators {
enum class LineStyle;
}

namespace chart {

// The chart's pen: horizontal and vertical lines of it cover whole pixels. Width 0 is the thinnest line.
inline base::Stroke crispStroke(double width, base::Colour colour, base::Caps caps = base::Caps::none) {
    return {.width = width, .colour = colour, .crisp = true, .caps = caps};
}

struct DrawUtils {
    using Point = base::Point;
    using Rect = base::Rect;
    using Dashes = std::optional<PatternState>;

    static constexpr double SQRT3_2 = 0.8660254037844386;
    static constexpr double OVERRUN_MIN = -100, OVERRUN_MAX = 100;  // pixels by which a line may pass the canvas

    // ---- Lines

    // A segment in chart coordinates. Only what is near the canvas is drawn, however long the segment is.
    // Returns the state for the next segment of a dashed polyline.
    static Dashes drawLine(stage::Graphics& target, Point from, Point to, const IConverter& converter,
                           const PatternDescription& dashes = {}, Dashes state = {});
    // A segment in pixels. With `visible`, dashes outside that rectangle cost nothing and the others stay in place;
    // without it, everything further than some screens from the origin is left out.
    static Dashes drawPatternLine(stage::Graphics& target, Point from, Point to, const PatternDescription& dashes,
                                  Dashes state = {}, std::optional<Rect> visible = {});
    // The gaps widen by `extraGap`, for which the painters pass their line width.
    static PatternDescription styleToPattern(indicators::LineStyle style, double extraGap = 0);

    // Changes both points from chart coordinates to pixels. False, and no change, for a segment that lies wholly
    // above or below the canvas.
    static bool lineToScreen(Point& p1, Point& p2, const IConverter& converter, bool clip = true);
    // Moves the ends onto the top and bottom edge if one of them lies far beyond.
    static void clipLine(Point& p1, Point& p2, const IConverter& converter);
    // Moves the ends that lie outside the rectangle onto its sides; false when the segment misses it.
    static bool validateLine(const Rect& rect, Point& p1, Point& p2);

    // ---- Geometry

    static Rect screenWithOverrun(const IConverter& converter);
    static bool isPointInScreen(Point p, const IConverter& converter);
    static bool isLineInScreen(Point p1, Point p2, const IConverter& converter);
    // The foot of the perpendicular from p; an end that is not extended stops it.
    static Point getPointLineProjection(Point p, Point a, Point b, bool isStartExtended, bool isEndExtended);
    static bool hasRectIntersection(Point a, Point b, const Rect& rect);  // the segment crosses a side
    // Of the infinite lines; none for parallel ones.
    static std::optional<Point> getLinesIntersection(Point a1, Point a2, Point b1, Point b2);

    // ---- Shapes

    static double calcBulletWidth(double size);
    // The square handle of a drawing. On an axis that is not centred, the point is its corner.
    static void drawBullet(stage::Graphics& target, Point point, double size, bool centerX = true,
                           bool centerY = true);
    static void drawRegularTriangle(stage::Graphics& target, Point baseCenter, double side);  // apex up
    static void drawCircle(stage::Graphics& target, Point center, double radius);             // ends the fill
    static void drawRuleCircle(stage::Graphics& target, Point center, base::Colour colour);
    // The dot of the time axis: the image "skinUnitBullet" of ".chartsRule" over a disc of the colour.
    static void drawBitmapCircle(stage::Graphics& target, Point center, base::Colour colour);
    // The outline of a tag, with a pointer on its top side, or else on its bottom side. Ends the fill.
    static void drawGradientRoundRectWithTriangle(stage::Graphics& target, const Rect& box, double radius,
                                                  double pointerHalfWidth, double pointerHeight, Location location);

    // A soft halo around a rounded box, and the same shifted down and right. Draw them before the box.
    static void addGlow(stage::Graphics& target, const Rect& box, double radius);
    static void addShadow(stage::Graphics& target, const Rect& box, double radius, double distance);
};

}  // namespace chart
