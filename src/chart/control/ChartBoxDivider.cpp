#include "chart/control/ChartBoxDivider.h"

#include <cmath>

#include "stage/Stage.h"

namespace chart {

void ChartBoxDivider::createChildren() {
    BoxDivider::createChildren();
    if (const auto skin = getStyle("backgroundSkin").factory()) {
        mBackgroundSkin = skin.make();
        addChildAt(mBackgroundSkin, 0);
    }
    // On the box, not on the stage: a press on a popup that covers the band is not meant for the divider.
    mPressInBox = parent()->subscribe(stage::mouseDown, this, &ChartBoxDivider::onPressInBox, {.capture = true});
}

void ChartBoxDivider::updateDisplayList(double width, double height) {
    BoxDivider::updateDisplayList(width, height);
    if (state() == "down") graphics().clear();
    if (mBackgroundSkin) placeSkin(width);
}

void ChartBoxDivider::placeSkin(double width) {
    const double left = getStyle("dividerPaddingLeft").number(), right = getStyle("dividerPaddingRight").number();
    if (isFirst()) knob().setY(knob().y() - getStyle("dividerPaddingBottom").number());
    const double height = mBackgroundSkin->preferredHeight();
    const double top = knob().y() + std::floor((getStyle("knobHeight").number() - height) / 2);
    mBackgroundSkin->setLayoutBounds({left, top, width - left - right, height});
}

bool ChartBoxDivider::isFirst() const {
    for (const auto& sibling : parent()->children()) {
        if (dynamic_cast<const BoxDivider*>(sibling.get())) return sibling.get() == this;
    }
    return false;
}

void ChartBoxDivider::onPressInBox(stage::PointerEvent& event) {
    const base::Point point = globalToLocal(event.point);
    if (!visible() || point.x < 0 || point.x >= width()) return;
    const double band = getStyle("outsideAffordance").number();
    const bool above = -band < point.y && point.y < 0;
    const bool below = band > 0 && height() <= point.y && point.y <= height() + band;
    if (!above && !below) return;
    mUndecided.follow(
        *stage(), [this, start = event](stage::PointerEvent& move) { decide(start, move); }, [](auto*) {});
}

// A sideways drag belongs to what lies there: it scrolls the bars or, on the time axis, zooms them.
void ChartBoxDivider::decide(stage::PointerEvent start, stage::PointerEvent& move) {
    if (!stage()) return mUndecided.end();
    const base::Point way = move.point - start.point;
    if (std::hypot(way.x, way.y) < stage()->density() / 32.0) return move.stopAtOnce();
    mUndecided.end();
    if (std::abs(way.y) <= std::abs(way.x)) return;
    press(start);
    drag(move);
}

}  // namespace chart
