// A check box that the logic of dialogs finds by its id.
#pragma once

#include "stage/CheckBox.h"
#include "ui/controls/FXControl.h"
#include "ui/dialogs/IFXCheckBox.h"

namespace ui {

class FXCheckBox : public FXControl<stage::CheckBox, IFXCheckBox> {
public:
    bool checked() const override { return selected(); }
    void setChecked(bool checked) override { setSelected(checked); }
    bool isFocused() const override { return false; }
};

}  // namespace ui
