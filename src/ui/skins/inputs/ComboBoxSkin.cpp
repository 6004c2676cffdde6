/*
 * Puts a drop button at the right and, for an editable host, a text field before it. The host is
 * asked once, in createChildren(); from then on the presence of mValueEdit tells measure() and
 * layoutParts() which form they deal with. The focus ring is made in commitState() and shown or
 * hidden in layoutParts().
 */
#include "ui/skins/inputs/ComboBoxSkin.h"

#include <algorithm>
#include <stdexcept>

#include "stage/Bitmap.h"
#include "ui/controls/pickers/MobileComboBox.h"
#include "ui/skins/FocusRing.h"

namespace ui {

void ComboBoxSkin::createChildren() {
    const bool editable = host<MobileComboBox>().editable();
    if (editable) {
        mField = stage::Bitmap::of(getStyle("fieldImage"));
        if (mField) addChild(mField);
        mValueEdit = stage::make<stage::TextInput>();
        mValueEdit->setStyleName(getStyle("valueEditStyle").text());
        addChild(mValueEdit);
        offerPart("valueEdit", mValueEdit);
    }
    const auto factory = getStyle("comboButtonClass").factory();
    mDropButton =
        factory ? std::dynamic_pointer_cast<ComboBoxDropButton>(factory.make()) : stage::make<ComboBoxDropButton>();
    // The cast gives null when the style's factory makes another kind of component, and everything
    // after this needs the button.
    if (!mDropButton) throw std::logic_error("the style comboButtonClass is no drop button");
    mDropButton->setStyleName(getStyle(editable ? "dropButtonEditStyle" : "dropButtonListStyle").text());
    addChild(mDropButton);
    offerPart("dropButton", mDropButton);
}

void ComboBoxSkin::commitState() {
    Skin::commitState();
    // layoutParts() uses the ring unchecked in the state "focused", so it has to exist before that
    // layout.
    if (state() == "focused" && !mRing) addChild(mRing = stage::make<FocusRing>());
}

void ComboBoxSkin::measure() {
    const double width = mDropButton->preferredWidth(), height = mDropButton->preferredHeight();
    if (!mValueEdit) return setMeasuredSize(width, height, width, height);
    // The field may shrink away, but the least size still holds the whole button.
    setMeasuredSize(width + mValueEdit->preferredWidth(), std::max(height, mValueEdit->preferredHeight()), width,
                    height);
}

void ComboBoxSkin::layoutParts(double width, double height) {
    // Without a field the button fills the width. With one it keeps its preferred width: 50 of 200
    // leaves 150 to the field.
    const double buttonWidth = mValueEdit ? mDropButton->preferredWidth() : width;
    mDropButton->setLayoutBounds({width - buttonWidth, 0, buttonWidth, mDropButton->preferredHeight()});
    if (mValueEdit)
        mValueEdit->setLayoutBounds({0, 0, std::max(0.0, width - buttonWidth), mValueEdit->preferredHeight()});
    if (mField) mField->setLayoutBounds({0, 0, width, mField->preferredHeight()});
    if (state() == "focused")
        mRing->show({width, height}, getStyle("focusColor").colour());
    else if (mRing)
        mRing->hide();
}

}  // namespace ui
