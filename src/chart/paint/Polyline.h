// Draws the segments of one line of a series. Adjoining segments become one stroke, and dashes run on across them.
//
// On a crowded chart all points of one pixel column become one vertical stroke, so the size of the drawing depends
// on the canvas and not on the number of bars.
#pragma once

#include <optional>

#include "chart/paint/DrawUtils.h"

namespace chart {

class Polyline {
public:
    Polyline(stage::Graphics& target, const IConverter& converter, double width, base::Caps caps,
             const PatternDescription& dashes = {});

    void segment(base::Point from, base::Point to, base::Colour colour);  // in chart coordinates
    void finish();                                                        // draws what is still pending

private:
    struct Column {
        double x;
        double endIndex;  // where the next column begins, as a bar index
        double lowest, highest;
    };

    void beginColumn(base::Point from, base::Point to, base::Colour colour);
    void draw(base::Point from, base::Point to);

    stage::Graphics& mTarget;
    const IConverter& mConverter;
    const double mWidth;
    const base::Caps mCaps;
    const PatternDescription mDashes;
    const base::Rect mVisible;
    const bool mCrowded;

    base::Colour mColour = 0;
    std::optional<base::Colour> mStrokeColour;  // as set on the target
    std::optional<base::Point> mLastEnd;        // of the last segment, in chart coordinates
    std::optional<base::Point> mPen;            // where the last solid stroke ended
    std::optional<Column> mColumn;
    DrawUtils::Dashes mDashState;
};

}  // namespace chart
