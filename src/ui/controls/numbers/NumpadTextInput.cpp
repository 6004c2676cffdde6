#include "ui/controls/numbers/NumpadTextInput.h"

#include <algorithm>
#include <cmath>

#include "base/Utf8.h"
#include "stage/Events.h"
#include "stage/Stage.h"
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

std::size_t NumpadTextInput::length() const { return base::characterCount(mText); }

void NumpadTextInput::setText(std::string text) {
    if (mText == text) return;
    mText = std::move(text);
    mAnchor = mActive = length();
    invalidateProperties();
}

void NumpadTextInput::setSelection(int anchor, int active) {
    const auto end = static_cast<int>(length());
    const bool inside = std::min(anchor, active) >= 0 && std::max(anchor, active) <= end;
    mAnchor = static_cast<std::size_t>(inside ? anchor : end);
    mActive = static_cast<std::size_t>(inside ? active : end);
    invalidateProperties();
}

void NumpadTextInput::replace(std::size_t from, std::size_t to, std::string_view text) {
    mText = std::string(base::characters(mText, 0, from)) + std::string(text) +
            std::string(base::characters(mText, to));
    mAnchor = mActive = from + base::characterCount(text);
    invalidateProperties();
}

void NumpadTextInput::insertText(std::string_view text) {
    replace(std::min(mAnchor, mActive), std::max(mAnchor, mActive), text);
}

void NumpadTextInput::erase() {
    if (mAnchor != mActive)
        insertText({});
    else if (mActive > 0)
        replace(mActive - 1, mActive, {});
}

// An account number is longer than the others, and its digits smaller.
void NumpadTextInput::setInputStyle(NumberInputStyle style) {
    setStyleName(style == NumberInputStyle::ACCOUNT_NUMBER ? "accountSymbolControl" : "");
}

// ---- touching it

void NumpadTextInput::placeCursor(const stage::PointerEvent& event, bool extend) {
    validateProperties();
    mActive = mLine->positionAt(mLine->globalToLocal(event.point).x);
    if (!extend) mAnchor = mActive;
    invalidateProperties();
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

void NumpadTextInput::commitProperties() { mLine->show({mText, mAnchor, mActive, true, true, false}); }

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
