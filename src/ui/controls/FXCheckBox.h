// A check box that the logic of dialogs finds by its id.
#pragma once

#include "stage/controls/CheckBox.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/controls/FXControl.h"

namespace ui {

class FXCheckBox : public FXControl<stage::CheckBox, IFXCheckBox> {
public:
    bool checked() const override { return selected(); }
    void setChecked(bool checked) override { setSelected(checked); }
    bool isFocused() const override { return false; }
};

}  // namespace ui
