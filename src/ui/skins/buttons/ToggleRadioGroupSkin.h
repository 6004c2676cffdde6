// Two toggle buttons that share the width; a long label takes room from the other one.
#pragma once

#include "ui/skins/buttons/DialogButtonSkin.h"

namespace stage {
class ToggleButton;
}

namespace ui {

class ToggleRadioGroupSkin final : public stage::Skin {
protected:
    void createChildren() override;
    void commitState() override { stateChangeComplete(); }
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::ToggleButton> mLeft, mRight;
};

// The selected side's label has the weight of the style "selectedFontWeight".
class SideButtonSkin final : public RadioGroupButtonSkin {
protected:
    void commitState() override;
};

}  // namespace ui
