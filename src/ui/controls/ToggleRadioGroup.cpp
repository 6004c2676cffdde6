/*
 * Keeps the selection as one flag and writes it, inverted for the right button, into both skin
 * buttons. Setters, newly attached parts and taps all end in `show`, so flag and buttons agree. A
 * tap goes through `choose`, which can dispatch "change"; the setters stay silent.
 */
#include "ui/controls/ToggleRadioGroup.h"

#include "stage/Events.h"

namespace ui {

void ToggleRadioGroup::setLeftSelected(bool left) {
    mLeftSelected = left;
    show();
}

void ToggleRadioGroup::setLeftLabel(std::string label) {
    mLeftLabel = std::move(label);
    show();
}

void ToggleRadioGroup::setRightLabel(std::string label) {
    mRightLabel = std::move(label);
    show();
}

void ToggleRadioGroup::partAdded(const stage::SkinPartBase& part) {
    // The button has turned itself round by the time of the click: `show` puts both right again.
    if (part == mLeftButton)
        mLeftClick = mLeftButton->subscribe(stage::change, [this](base::Event&) { choose(true); });
    if (part == mRightButton)
        mRightClick = mRightButton->subscribe(stage::change, [this](base::Event&) { choose(false); });
    show();
}

void ToggleRadioGroup::partRemoved(const stage::SkinPartBase& part) {
    (part == mLeftButton ? mLeftClick : mRightClick).end();
}

void ToggleRadioGroup::choose(bool left) {
    // Compared before the flag is overwritten. A tap on the selected button is no change, but its
    // own toggling must still be undone.
    const bool changed = left != mLeftSelected;
    setLeftSelected(left);
    if (changed) dispatch(base::Event(stage::change));
}

void ToggleRadioGroup::show() {
    if (mLeftButton) {
        mLeftButton->setSelected(mLeftSelected);
        mLeftButton->setLabel(mLeftLabel);
    }
    if (mRightButton) {
        mRightButton->setSelected(!mLeftSelected);
        mRightButton->setLabel(mRightLabel);
    }
}

}  // namespace ui
