/*
 * Works on plain vectors from a to b and from a to p, and handles a segment of zero length before
 * any division by its length.
 */
#include "chart/frames/MathUtils.h"

namespace chart {

using base::Point;

double MathUtils::round(double value, int digits) {
    const double scale = std::pow(10.0, digits);
    // Two digits turn 1.237 into 123.7, then 124, then 1.24.
    return roundHalfUp(value * scale) / scale;
}

Point MathUtils::getJointPoint(Point a, Point b, Point p) {
    const Point along = b - a, toPoint = p - a;
    const double squaredLength = along.x * along.x + along.y * along.y;
    // This dot product is the position along the segment times its squared length: for a (0, 0), b
    // (10, 0) and p (4, 3) it is 40 of 100, which gives (4, 0).
    const double projected = toPoint.x * along.x + toPoint.y * along.y;
    if (projected <= 0 || squaredLength == 0) return a;
    if (projected >= squaredLength) return b;
    if (along.y == 0) return {p.x, a.y};
    if (along.x == 0) return {a.x, p.y};
    return {a.x + along.x * projected / squaredLength, a.y + along.y * projected / squaredLength};
}

bool MathUtils::isPointBeyondBegin(Point p, Point begin, Point end) {
    const auto beyond = [](double value, double from, double to) {
        return from < to ? value < from : value > from;
    };
    return beyond(p.x, begin.x, end.x) && beyond(p.y, begin.y, end.y);
}

double MathUtils::getDistanceToLine(Point a, Point b, Point p) {
    const Point along = b - a, toPoint = p - a;
    const double length = std::hypot(along.x, along.y);
    if (length == 0) return std::hypot(toPoint.x, toPoint.y);
    // The cross product over the length; swapping a and b flips the sign.
    return (along.x * toPoint.y - along.y * toPoint.x) / length;
}

}  // namespace chart
