// Draws and measures the ellipse that fits into a box. All coordinates are pixels.
#pragma once

#include <optional>

#include "stage/Graphics.h"

namespace chart {

class ShapeBaseSettings;

// First is the upper right quarter; the others follow counterclockwise.
enum class EllipseQuarter { Whole = 0, First = 1, Second = 2, Third = 3, Fourth = 4 };

struct EllipsePainter {
    // Where the ray from the centre through the point crosses the ellipse, and how far that is from the point.
    // None for an empty box; the centre itself has no distance.
    static std::optional<base::Point> getClosestPoint(base::Point point, const base::Rect& box);
    static std::optional<double> getDistanceToEllipse(base::Point point, const base::Rect& box);

    // The work depends on what lies within `visible`, however large the box is. A single quarter is not filled.
    static void drawEllipse(stage::Graphics& graphics, const base::Rect& box, const base::Rect& visible,
                            const ShapeBaseSettings& look, double borderWidth, double fillAlpha,
                            EllipseQuarter quarter = EllipseQuarter::Whole);
};

}  // namespace chart
