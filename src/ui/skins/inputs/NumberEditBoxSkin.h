// The text of a number field between its two buttons, with a ring around all while the pad edits it. The baseline
// of an invalid number has another colour.
#pragma once

#include "stage/Skin.h"

namespace stage {
class Button;
class TextInput;
}  // namespace stage

namespace ui {

class FocusRing;

class NumberEditBoxSkin : public stage::Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::Button> addButton(const char* id, const char* styleName);
    void drawRing(double width, double height);

    std::shared_ptr<stage::TextInput> mEditBox;
    std::shared_ptr<stage::Button> mDownButton, mUpButton;
    std::shared_ptr<FocusRing> mRing;  // from the first time on
};

}  // namespace ui
