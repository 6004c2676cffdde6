// Geometry that all drawings share. Stored numbers may be anything, so nothing here assumes that they are finite.
#pragma once

#include <algorithm>
#include <cmath>

#include "base/CivilTime.h"
#include "base/drawing/Geometry.h"
#include "chart/frames/IConverter.h"
#include "chart/paint/DrawUtils.h"

namespace chart {

inline bool isFinite(base::Point p) { return std::isfinite(p.x) && std::isfinite(p.y); }
inline double pointDistance(base::Point a, base::Point b) { return std::hypot(a.x - b.x, a.y - b.y); }
inline base::Point roundedPoint(base::Point p) { return {roundHalfUp(p.x), roundHalfUp(p.y)}; }

inline base::Rect plotRect(const IConverter& converter) {
    return {0, 0, static_cast<double>(converter.width()), static_cast<double>(converter.height())};
}

// The right and the bottom edge are included.
inline bool isOnPlot(base::Point p, const IConverter& converter) {
    return p.x >= 0 && p.y >= 0 && p.x <= converter.width() && p.y <= converter.height();
}

// Beyond this range, differences of coordinates are no longer exact to a pixel.
inline bool isWithinRange(base::Point p) { return std::abs(p.x) < 1e13 && std::abs(p.y) < 1e13; }

inline base::Rect boxBetween(base::Point a, base::Point b) {
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(a.x - b.x), std::abs(a.y - b.y)};
}

// The place of a rate at the middle of the bar that contains the date; and its pixel.
inline base::Point exactScreenPoint(base::CivilTime date, double rate, const IConverter& converter) {
    return {converter.toScreenX2(date), converter.toScreenY(rate)};
}
inline base::Point logicalToScreen(base::CivilTime date, double rate, const IConverter& converter) {
    return roundedPoint(exactScreenPoint(date, rate, converter));
}

// The date of the bar that lies so many bars after the one that contains the date.
inline base::CivilTime moveDate(base::CivilTime date, int bars, const IConverter& converter) {
    return converter.getXDateByPeriod(wholePart(static_cast<double>(converter.getXIndex(date)) + bars));
}

// A stored line width as it can be drawn.
inline double drawableWidth(double width) {
    constexpr double widest = 50;
    return width >= 0 ? std::min(width, widest) : 1;
}

// The square handle of a selected drawing, sized for the width of its line.
inline void drawHandle(stage::Graphics& graphics, base::Point point, double lineWidth, base::Colour colour,
                       bool centerX = true, bool centerY = true) {
    graphics.stroke(crispStroke(0, colour));
    graphics.fill(colour);
    DrawUtils::drawBullet(graphics, point, lineWidth, centerX, centerY);
    graphics.endFill();
}

}  // namespace chart
