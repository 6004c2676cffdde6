#include "ui/skins/inputs/NumberEditBoxSkin.h"

#include <algorithm>

#include "ui/controls/numbers/MobileNumberEditBox.h"
#include "ui/skins/FocusRing.h"

namespace ui {

namespace {
class StepButton final : public stage::Button {
public:
    StepButton() { addStyleType("StepButton"); }
};
}  // namespace

std::shared_ptr<stage::Button> NumberEditBoxSkin::addButton(const char* id, const char* styleName) {
    auto button = stage::make<StepButton>();
    button->setId(id);
    button->setStyleName(styleName);
    addChild(button);
    offerPart(id, button);
    return button;
}

void NumberEditBoxSkin::createChildren() {
    mEditBox = stage::make<stage::TextInput>();
    mEditBox->setId("editBox");
    mEditBox->setStyleName(getStyle("textInputStyle").text());
    addChild(mEditBox);
    offerPart("editBox", mEditBox);
    if (!host<MobileNumberEditBox>().showButtons()) return;
    mDownButton = addButton("downButton", "stepDownButton");
    mUpButton = addButton("upButton", "stepUpButton");
}

void NumberEditBoxSkin::measure() {
    if (!mUpButton) return setMeasuredSize(mEditBox->preferredWidth(), mEditBox->preferredHeight());
    setMeasuredSize(mEditBox->preferredWidth() + mUpButton->preferredWidth() + mDownButton->preferredWidth(),
                    std::max(mEditBox->preferredHeight(), mDownButton->preferredHeight()));
}

void NumberEditBoxSkin::layoutParts(double width, double height) {
    const double down = mDownButton ? mDownButton->preferredWidth() : 0,
                 up = mUpButton ? mUpButton->preferredWidth() : 0;
    if (mUpButton) {
        mUpButton->setLayoutBounds({width - up, 0, up, mUpButton->preferredHeight()});
        mDownButton->setLayoutBounds({0, 0, down, mDownButton->preferredHeight()});
    }
    mEditBox->setLayoutBounds({down, 0, std::max(0.0, width - up - down), mEditBox->preferredHeight()});
    drawRing(width, height);
    const auto edge = state() == "invalid" ? getStyle("invalidColor") : stage::StyleValue();
    for (stage::Component* part :
         std::initializer_list<stage::Component*>{mEditBox.get(), mUpButton.get(), mDownButton.get()})
        if (part) part->setStyle("edgeColor", edge);
}

void NumberEditBoxSkin::drawRing(double width, double height) {
    const bool focused = state() == "focused";
    if (focused && !mRing) addChild(mRing = stage::make<FocusRing>());
    if (focused)
        mRing->show({width, height}, getStyle("focusColor").colour());
    else if (mRing)
        mRing->hide();
}

}  // namespace ui
