#include "ui/controls/numbers/NumpadTextInput.h"

#include <algorithm>
#include <cmath>

#include "stage/Events.h"
#include "stage/Stage.h"
#include "stage/styles/Look.h"
#include "stage/text/EditedText.h"

namespace ui {

NumpadTextInput::NumpadTextInput() {
    addStyleType("NumpadTextInput");
    setPointerChildren(false);
    mLine = stage::make<stage::EditedText>();
    mLine->setStyleName("numpadLine");
    mPress = subscribe(stage::mouseDown, this, &NumpadTextInput::press);
}

void NumpadTextInput::createChildren() { addChild(mLine); }

// An account number is longer than the others, and its digits smaller.
void NumpadTextInput::setInputStyle(NumberInputStyle style) {
    setStyleName(style == NumberInputStyle::ACCOUNT_NUMBER ? "accountSymbolControl" : "");
}

void NumpadTextInput::setRefused(bool refused) {
    mLine->setStyle("color", refused ? stage::look::down : stage::StyleValue());
}

// ---- touching it

void NumpadTextInput::placeCursor(const stage::PointerEvent& event, bool extend) {
    validateProperties();
    const auto touched = mLine->positionAt(mLine->globalToLocal(event.point).x);
    edit([&](TypedNumber& number) { number.select(extend ? number.anchor() : touched, touched); });
}

void NumpadTextInput::press(stage::PointerEvent& event) {
    placeCursor(event, false);
    if (!stage()) return;
    mMove = subscribe(stage::mouseMove, [this](stage::PointerEvent& move) { placeCursor(move, true); });
    mRelease = stage()->subscribe(stage::mouseUp,
                                  [this](stage::PointerEvent&) {
                                      mMove.end();
                                      mRelease.end();
                                  },
                                  {.capture = true});
}

// ---- showing it

void NumpadTextInput::commitProperties() {
    mLine->show({mNumber.text(), mNumber.anchor(), mNumber.active(), true, true, false});
}

void NumpadTextInput::measure() {
    const double paddings = getStyle("paddingTop").number() + getStyle("paddingBottom").number();
    setMeasuredSize(getStyle("paddingLeft").number() + mLine->preferredWidth() + getStyle("paddingRight").number(),
                    std::max(getStyle("controlHeight").number(), mLine->preferredHeight() + paddings));
}

void NumpadTextInput::updateDisplayList(double width, double height) {
    graphics().clear();
    graphics().fill(0, 0);  // all of it can be touched
    graphics().rect({0, 0, width, height});
    graphics().endFill();
    const double left = getStyle("paddingLeft").number(), line = mLine->preferredHeight();
    mLine->setLayoutBounds({left, std::floor((height - line) / 2 + 0.5),
                            std::max(0.0, width - left - getStyle("paddingRight").number()), line});
}

}  // namespace ui
