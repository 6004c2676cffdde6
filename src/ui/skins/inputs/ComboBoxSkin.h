// A closed combo box: the drop button, before it a field if the trader may type, and a ring around a focused one.
#pragma once

#include "stage/Skin.h"

namespace stage {
class Bitmap;
class TextInput;
}  // namespace stage

namespace ui {

class ComboBoxDropButton;
class FocusRing;

class ComboBoxSkin : public stage::Skin {
protected:
    void createChildren() override;
    void commitState() override;
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::Bitmap> mField;  // behind both parts of an editable one
    std::shared_ptr<stage::TextInput> mValueEdit;
    std::shared_ptr<ComboBoxDropButton> mDropButton;
    std::shared_ptr<FocusRing> mRing;  // from the first focus on
};

}  // namespace ui
