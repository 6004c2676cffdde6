#include "chart/control/CanvasInput.h"

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/control/StateControllerFactory.h"
#include "chart/elements/PropertiesDialogsManager.h"
#include "chart/host/CursorManager.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"

namespace chart {

CanvasInput::CanvasInput(ChartCanvas& canvas) : mCanvas(canvas) {
    mSubscriptions += canvas.subscribe(stage::mouseDown, this, &CanvasInput::onMouseDown);
    mSubscriptions += canvas.subscribe(stage::mouseMove, this, &CanvasInput::onMouseMove);
    mSubscriptions += canvas.subscribe(stage::click, this, &CanvasInput::onClick);
    mSubscriptions += canvas.subscribe(stage::touchBegin, [this](auto&) { mWasPinched = mFinger.isFollowing(); });
    mSubscriptions += canvas.subscribe(stage::addedToStage, [this](auto&) { mPinch.initialize(mCanvas); });
    mSubscriptions += canvas.subscribe(stage::removedFromStage, [this](auto&) { abandonPress(); });
}

void CanvasInput::finalize() {
    mSubscriptions.clear();
    abandonPress();
    mPinch.finalize();
}

std::shared_ptr<IStateController> CanvasInput::currentController() const {
    return StateControllerFactory::getStateController(mCanvas.control()->getState(), mCanvas);
}

void CanvasInput::onMouseDown(stage::PointerEvent& event) {
    auto* display = mCanvas.stage();
    if (!display || !mCanvas.converter()) return;
    // A list around the chart must not scroll with this finger.
    if (!display->claimDrag(mCanvas)) return;
    abandonPress();
    mFinger.follow(*display, {}, [this](stage::PointerEvent* release) { onPressEnded(release); });
    const auto controller = mPressController = currentController();
    const auto undo = [this](auto&) {
        if (const auto pressed = mPressController) pressed->onSecondFinger();
    };
    mInterruptions += display->subscribe(stage::touchBegin, undo);
    // A divider nearby has taken the finger. What this press has selected would move with the next swipe.
    mInterruptions += mCanvas.control()->subscribe(ChartDisplayEvent::AREA_RESIZE, [this, undo](auto& resize) {
        undo(resize);
        if (mCanvas.control()->getState() == ChartState::DEFAULT) mCanvas.elementsManager().unSelectAll();
        abandonPress();
    });
    controller->onMouseDown(event, mCanvas);
}

void CanvasInput::onMouseMove(stage::PointerEvent& event) {
    if (!mFinger.isFollowing() || mPinch.isZooming()) return;
    const bool isCovered = mCanvas.stage()->popups().modalCount() > 0;
    if (isCovered && !mCanvas.viewSettings().getBoolean(PriceLines::IS_SIMPLE_CHART))
        return CursorManager::instance().removeAllCursors();
    currentController()->onMouseMove(event, mCanvas);
}

void CanvasInput::onPressEnded(const stage::PointerEvent* release) {
    mInterruptions.clear();
    const auto keepAlive = mCanvas.control()->shared_from_this();
    const auto controller = currentController();
    if (mPressController != controller) mPressController->onPressAbandoned();
    if (release) return controller->onMouseUp(*release, mCanvas);

    CursorManager::instance().removeCursor(CursorManager::instance().currentCursorId());
    controller->onMouseOut(stage::PointerEvent(stage::mouseOut, mCanvas.stage()->pointer()), mCanvas);
}

void CanvasInput::abandonPress() {
    const auto controller = std::exchange(mPressController, nullptr);
    mInterruptions.clear();
    if (!mFinger.isFollowing()) return;
    mFinger.end();
    controller->onPressAbandoned();
}

void CanvasInput::onClick(stage::PointerEvent& event) {
    if (mClickTime && event.time - *mClickTime <= DOUBLE_CLICK_DELAY) {
        mClickTime.reset();
        // Two quick taps of a drawing tool place two points. The dialog would end the tool and discard its drawing.
        const auto element = mCanvas.elementsManager().selectedElement();
        if (element && !element->isCreating()) PropertiesDialogsManager::showPropertiesDialog(*element, mCanvas);
        return;
    }
    mClickTime = event.time;
    const auto controller = currentController();
    if (std::exchange(mPressController, nullptr) == controller) controller->onClick(event, mCanvas);
}

}  // namespace chart
