// Fills the rectangles of candles and histogram bars.
//
// On a crowded chart, rectangles of one pixel column that touch become one, in the colour of the tallest. So the
// size of the drawing depends on the canvas and not on the number of bars.
#pragma once

#include <optional>

#include "chart/frames/IConverter.h"
#include "stage/Graphics.h"

namespace chart {

class BoxFills {
public:
    BoxFills(stage::Graphics& target, const IConverter& converter);

    // Leaves out a box that is not in view or has a coordinate that is not a number.
    void add(double left, double width, double top, double bottom, base::Colour colour);
    void finish();

private:
    struct Box {
        double left, width, top, bottom;
        base::Colour colour;
        double tallest;
    };

    void drawPending();

    stage::Graphics& mTarget;
    const double mHeight;
    const bool mCrowded;
    std::optional<Box> mPending;
    bool mFilling = false;
};

}  // namespace chart
