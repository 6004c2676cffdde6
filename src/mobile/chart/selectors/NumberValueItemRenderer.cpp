#include "mobile/chart/selectors/NumberValueItemRenderer.h"

#include <cmath>

#include "base/NumberText.h"
#include "chart/frames/MathUtils.h"

namespace mobile {

NumberValueItemRenderer::NumberValueItemRenderer() {
    addStyleType("NumberValueItemRenderer");
    mEdit->setId("valueEdit");
    mSubscriptions += subscribe(stage::doubleClick, this, &NumberValueItemRenderer::onDoubleTap);
    mSubscriptions += mEdit->subscribe(stage::change, [this](base::Event&) { onEditChange(); });
    mSubscriptions += mEdit->subscribe(
        stage::touchBegin, [this](stage::TouchEvent&) { mUneditedText = mEdit->text(); }, {.capture = true});
}

void NumberValueItemRenderer::setData(base::ItemRef data) {
    mDataChanged = true;
    CheckedListItemRenderer::setData(std::move(data));
}

void NumberValueItemRenderer::createChildren() {
    CheckedListItemRenderer::createChildren();
    addChild(mEdit);
}

void NumberValueItemRenderer::commitProperties() {
    CheckedListItemRenderer::commitProperties();
    mEdit->setVisible(isEditing());
    labelDisplay()->setVisible(!isEditing());
    if (!std::exchange(mDataChanged, false) || !data()) return;
    const int precision = data()->get("precision").toInt();
    mEdit->setPrecision(precision);
    mEdit->setStep(std::pow(10, -precision));
    mEdit->setValue(data()->get("value").toNumber());
}

void NumberValueItemRenderer::updateDisplayList(double width, double height) {
    CheckedListItemRenderer::updateDisplayList(width, height);
    const double left = labelDisplay()->x(), own = mEdit->preferredHeight();
    mEdit->setLayoutBounds(
        {left, chart::roundHalfUp((height - own) / 2), width - left - getStyle("paddingRight").number(), own});
}

void NumberValueItemRenderer::onDoubleTap(stage::PointerEvent& tap) {
    if (!data() || isEditing() || isInsideCheckIcon(globalToLocal(tap.point))) return;
    data()->set("editMode", true);
    dispatch(base::Event(EDIT, true));
}

void NumberValueItemRenderer::onEditChange() {
    // Opening the number pad also dispatches "change". That must not round the value to the decimals shown.
    if (std::exchange(mUneditedText, mEdit->text()) == mEdit->text() || !isEditing()) return;
    data()->set("value", mEdit->value());
    data()->set("label", base::toFixed(mEdit->value(), mEdit->precision()));
}

}  // namespace mobile
