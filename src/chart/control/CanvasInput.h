// Hands the presses, moves, releases and clicks on one canvas to the controller of the chart's interaction state,
// and lets two fingers pinch.
#pragma once

#include <chrono>
#include <memory>
#include <optional>

#include "base/Subscriptions.h"
#include "chart/axis/PinchZoomController.h"
#include "stage/FingerWatch.h"

namespace chart {

class ChartCanvas;
class IStateController;

class CanvasInput {
public:
    static constexpr std::chrono::milliseconds DOUBLE_CLICK_DELAY{300};

    explicit CanvasInput(ChartCanvas& canvas);
    void finalize();

    bool wasPinched() const { return mWasPinched; }  // a second finger has joined the last press

private:
    std::shared_ptr<IStateController> currentController() const;
    void onMouseDown(stage::PointerEvent& event);
    void onMouseMove(stage::PointerEvent& event);
    void onPressEnded(const stage::PointerEvent* release);  // null for a cancelled touch
    void abandonPress();
    void onClick(stage::PointerEvent& event);

    ChartCanvas& mCanvas;
    PinchZoomController mPinch;
    bool mWasPinched = false;
    std::shared_ptr<IStateController> mPressController;   // until its click, or the next press
    std::optional<std::chrono::milliseconds> mClickTime;  // of the last single click
    stage::FingerWatch mFinger;
    base::Subscriptions mInterruptions;  // during a press
    base::Subscriptions mSubscriptions;
};

}  // namespace chart
