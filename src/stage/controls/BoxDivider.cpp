#include "stage/controls/BoxDivider.h"

#include <cmath>

#include "stage/Stage.h"
#include "stage/controls/VDividedBox.h"

namespace stage {

BoxDivider::BoxDivider() {
    addStyleType("BoxDivider");
    mPress = subscribe(mouseDown, this, &BoxDivider::press);
    const auto roll = [this](PointerEvent& event) {
        mOver = event.type() == rollOver.name;
        invalidateDisplay();
    };
    mRollOver = subscribe(rollOver, roll);
    mRollOut = subscribe(rollOut, roll);
}

void BoxDivider::createChildren() {
    mKnob = make<DisplayObject>();
    mKnob->setPointerEnabled(false);
    addChild(mKnob);
}

void BoxDivider::updateDisplayList(double width, double height) {
    graphics().clear();
    graphics().fill(getStyle("backgroundColor").colour());
    graphics().rect({0, 0, width, height});
    graphics().endFill();

    const double knobWidth = getStyle("knobWidth").number(), knobHeight = getStyle("knobHeight").number();
    auto& canvas = mKnob->graphics();
    canvas.clear();
    canvas.fill(getStyle(mDown ? "focusColor" : "knobColor").colour());
    canvas.rect({0, 0, knobWidth, knobHeight});
    canvas.endFill();
    mKnob->setPosition({std::floor((width - knobWidth) / 2 + 0.5), std::floor((height - knobHeight) / 2 + 0.5)});
}

void BoxDivider::press(PointerEvent& event) {
    auto* box = ancestor<VDividedBox>();
    if (!box || !stage()) return;
    mDown = true;
    mPressed = event.point.y;
    invalidateDisplay();
    box->dividerPressed();
    stage()->claimDrag(*this);  // no scroller around it follows this finger
    mFinger.follow(
        *stage(), [this](const PointerEvent& move) { drag(move); },
        [this](PointerEvent*) {
            mDown = false;
            invalidateDisplay();
        });
}

void BoxDivider::drag(const PointerEvent& move) {
    if (auto* box = ancestor<VDividedBox>()) box->dragDivider(*this, move.point.y - mPressed);
}

}  // namespace stage
