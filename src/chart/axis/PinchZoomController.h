// Turns a pinch on one canvas into zoom steps. Sideways it changes the number of bars and keeps the bar under the
// first finger in place; up and down it changes the price range, unless the area scales itself.
#pragma once

#include <optional>

#include "base/Subscriptions.h"
#include "chart/axis/IRuleCanvas.h"
#include "stage/Events.h"

namespace chart {

class PinchZoomController {
public:
    void initialize(IRuleCanvas& canvas);
    void finalize();

    // From the second finger's touch until all fingers are lifted. The canvas passes on no moves meanwhile.
    bool isZooming() const { return mZooming; }

    // For devices that report a pinch as one gesture with a scale, as a touchpad does.
    void onZoomGesture(double scaleX, bool ended);
    // Zooms by 1.01 to the power of the exponent, doubling that until the number of bars changes; false if it
    // never does.
    bool scaleStep(int exponent, bool repeat = true);

private:
    struct Finger {
        int id;
        base::Point point;  // in the canvas
    };

    void onTouchBegin(stage::TouchEvent& touch);
    void onTouchMove(stage::TouchEvent& touch);
    void onTouchEnd(stage::TouchEvent& touch);
    void onTouchOut(stage::TouchEvent& touch);
    void reset();
    void refresh();

    double barDistance(const IConverter& converter) const;
    double pointDistance(const IConverter& converter) const;
    void stepHorizontally(IConverter& converter);
    void stepVertically(IConverter& converter);

    IRuleCanvas* mCanvas = nullptr;
    base::Subscriptions mTouches;
    std::optional<Finger> mFirst, mSecond;
    bool mZooming = false, mFollowing = false;
    double mReferenceBars = 0, mReferencePoints = 0;  // between the fingers
    double mAnchorBar = 0;                            // under the first finger when the second came down
};

}  // namespace chart
