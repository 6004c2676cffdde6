#include "chart/control/DefaultController.h"

#include <algorithm>
#include <cmath>

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/ElementEvent.h"

namespace chart {

namespace {
// As drawn, so that what is dragged stays under the finger.
double pixelsPerPrice(const IConverter& converter) {
    return (converter.toScreenY(converter.yfirst()) - converter.toScreenY(converter.ylast())) / converter.ylength();
}
}  // namespace

ElementRef DefaultController::getHitElement(base::Point point, bool hover, const ChartCanvas& canvas) {
    const auto [x, y] = canvas.globalToLocal(point);
    const auto& elements = canvas.elementsManager().getElements(canvas.area());
    ElementRef best;
    int bestLevel = -1;
    std::optional<double> bestDistance;
    for (auto each = elements.rbegin(); each != elements.rend(); ++each) {
        auto& element = **each;
        if (!element.isVisible() || (hover && !element.trackMouseOver()) || !element.hit(x, y)) continue;
        const int layer = level(element.getPartLayer(element.getHitPart(x, y)));
        const auto distance = element.distanceTo(x, y);
        const bool isNearer = layer == bestLevel && distance && bestDistance && *distance < *bestDistance;
        if (layer <= bestLevel && !isNearer) continue;
        best = *each;
        bestLevel = layer;
        bestDistance = distance;
    }
    return best;
}

bool DefaultController::isDraggingElement() const {
    const auto element = mOverElement.lock();
    return element && element->type() != ElementType::INDICATOR;
}

void DefaultController::hitOverElement(base::Point point, bool hover, ChartCanvas& canvas) {
    const auto element = hitTestElement(point, hover, canvas);
    if (element != mOverElement.lock()) leaveOverElement(canvas);
    if (!element) return;

    const auto [x, y] = canvas.globalToLocal(point);
    const ElementPart part = element->getHitPart(x, y);
    element->setState(ElementState::OVER);
    element->draw();
    if (element->canMove(part)) showCursorOf(*element, part);
    mOverElement = element;
    mOverPart = part;
}

// The element may lie in another area than the finger does now.
void DefaultController::leaveOverElement(ChartCanvas& canvas) {
    const auto element = std::exchange(mOverElement, {}).lock();
    const ElementPart part = std::exchange(mOverPart, noPart);
    if (!element) return;
    if (std::ranges::count(canvas.elementsManager().getAllElements(), element) > 0) {
        element->setState(ElementState::COMMON);
        if (element->isVisible()) element->draw();
    }
    if (element->canMove(part)) {
        CursorManager::instance().removeAllCursors();
        mCursorId = CursorManager::NO_CURSOR;
    }
}

void DefaultController::showCursorOf(const ChartElement& element, ElementPart part) {
    auto& cursors = CursorManager::instance();
    const auto cursor = element.getCursorClass(part);
    const bool isShown = cursors.current() && cursors.currentCursorId() == mCursorId && part == mOverPart;
    if (isShown || cursor.empty()) return;
    cursors.removeCursor(mCursorId);
    mCursorId = cursors.setCursor(cursor, CursorManager::Priority::medium, element.getCursorOffset(cursor));
}

void DefaultController::onMouseDown(const stage::PointerEvent& event, ChartCanvas& canvas) {
    DefaultController::onPressAbandoned();
    BaseController::onMouseDown(event, canvas);
    const auto selectedBefore = canvas.elementsManager().selectedElement();
    hitOverElement(event.point, false, canvas);
    canvas.selectElement(mOverElement.lock());
    mPress = event;
    mSelectionUnchanged = canvas.elementsManager().selectedElement() == selectedBefore;
}

void DefaultController::onMouseMove(const stage::PointerEvent& event, ChartCanvas& canvas) {
    if (!mPress) return;
    if (!isMouseDown()) return hitOverElement(event.point, true, canvas);
    if (mGesture == Gesture::tap) {
        const base::Point travel = event.point - mPress->point;
        if (std::hypot(travel.x, travel.y) < mClickAffordance) return;
        const bool rested = event.time - mPress->time >= mMoveElementDelay;
        mGesture = rested || mSelectionUnchanged ? Gesture::elementMove : Gesture::scroll;
    }
    if (mGesture == Gesture::elementMove && moveElement(event, canvas)) return;
    scroll(event, canvas);
}

// False when there is nothing to move. The dealer starts at the press, so that the element catches up.
bool DefaultController::moveElement(const stage::PointerEvent& event, ChartCanvas& canvas) {
    if (mMoveDealer.isDragging()) {
        mMoveDealer.onDrag(event);
        return true;
    }
    const auto element = canvas.elementsManager().selectedElement();
    if (mScrollDealer.isDragging() || element != mOverElement.lock() || !isDraggingElement() ||
        !element->canMove(mOverPart))
        return false;
    mMoveDealer.setUnitY(pixelsPerPrice(*canvas.converter()));
    mMoveDealer.startMove(*mPress, canvas, element, mOverPart);
    return true;
}

void DefaultController::scroll(const stage::PointerEvent& event, ChartCanvas& canvas) {
    if (mScrollDealer.isDragging()) return mScrollDealer.onDrag(event);
    auto& converter = *canvas.converter();
    mScrollDealer.setUnitY(converter.yunit() * pixelsPerPrice(converter));
    mScrollDealer.setQuantum(true);
    mScrollDealer.startScroll(event, canvas, converter);
}

void DefaultController::onMouseUp(const stage::PointerEvent& event, ChartCanvas& canvas) {
    if (!isMouseDown()) return;  // another controller had the press
    BaseController::onMouseUp(event, canvas);
    const Gesture gesture = std::exchange(mGesture, Gesture::tap);
    auto& manager = canvas.elementsManager();
    if (gesture == Gesture::scroll) manager.unSelectAll();
    mMoveDealer.stopDrag();
    mScrollDealer.stopDrag();
    if (gesture != Gesture::tap || canvas.wasPinched()) return;
    if (const auto selected = manager.selectedElement())
        canvas.dispatch(ElementEvent(ElementEvent::CLICKED, selected, true));
    else if (mOverElement.expired())
        canvas.showSplash(canvas.globalToLocal(event.point));
}

void DefaultController::onClick(const stage::PointerEvent& event, ChartCanvas& canvas) {
    const auto element = mOverElement.lock();
    if (!element || !mPress || event.point != mPress->point) return;
    const auto [x, y] = canvas.globalToLocal(event.point);
    element->mouseClick(x, y, mOverPart);
}

void DefaultController::onMouseOut(const stage::PointerEvent& event, ChartCanvas& canvas) {
    if (!isMouseDown()) return;
    mGesture = Gesture::cancelled;
    onMouseUp(event, canvas);
}

void DefaultController::onPressAbandoned() {
    BaseController::onPressAbandoned();
    mGesture = Gesture::tap;
    mPress.reset();
    mMoveDealer.abandonMove();
    mScrollDealer.abandonDrag();
}

void DefaultController::onKeyUp(const stage::KeyEvent& event, ChartControl& control) {
    BaseController::onKeyUp(event, control);
    const auto& selected = control.elementsManager().selectedElement();
    if (event.key == stage::Key::remove && selected && selected->removable())
        control.elementsManager().removeSelectedElement();
}

}  // namespace chart
