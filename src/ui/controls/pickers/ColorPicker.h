// A button that shows a colour and opens a grid of others. It dispatches no change event.
#pragma once

#include <memory>

#include "stage/controls/DropDownController.h"
#include "ui/controls/pickers/ColorButton.h"

namespace ui {

class PopupColorList;

class ColorPicker : public ColorButton {
public:
    ColorPicker();
    ~ColorPicker() override;

    void closeDropDown() { mDropDown.closeDropDown(); }

protected:
    void toggle() override;  // a tap does not toggle this button

private:
    std::shared_ptr<stage::Component> open();

    std::shared_ptr<PopupColorList> mList;
    stage::DropDownController mDropDown;
    base::Subscription mPick;
};

}  // namespace ui
