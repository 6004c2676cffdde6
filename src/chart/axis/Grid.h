// The grid of one canvas: lines at the levels of the price axis and at the marks of the time axis, and a border.
//
// While only the position of the lines changes, as in a scroll, they are moved instead of drawn again.
#pragma once

#include <memory>
#include <vector>

#include "base/Subscriptions.h"
#include "chart/axis/IRuleCanvas.h"
#include "chart/paint/LinePattern.h"
#include "stage/DisplayObject.h"

namespace chart {

class Grid {
public:
    Grid(IRuleCanvas& canvas, std::shared_ptr<stage::DisplayObject> gridLayer);

    void setXCoords(const std::vector<double>& pixels) { mXCoords = pixels; }  // the last one gets no line
    void setYCoords(const std::vector<double>& prices) { mPrices = prices; }
    void draw();
    void finalize() { mSubscriptions.clear(); }

private:
    // The parallel lines of one direction, as they were last drawn.
    struct Lines {
        std::shared_ptr<stage::DisplayObject> layer;
        std::vector<double> positions;
        double length = 0;
        bool valid = false;
    };

    void readOptions();
    void drawBorder(base::Size size);
    void update(Lines& lines, const std::vector<double>& positions, double length, bool vertical);

    IRuleCanvas& mCanvas;
    std::shared_ptr<stage::DisplayObject> mLayer;
    base::Subscriptions mSubscriptions;
    std::vector<double> mXCoords, mPrices;
    Lines mHorizontal, mVertical;
    base::Size mBorderSize;  // as drawn; empty without a border

    base::Colour mColor = 0, mBorderColor = 0;
    LinePattern mPattern;
    bool mShown = false;
};

}  // namespace chart
