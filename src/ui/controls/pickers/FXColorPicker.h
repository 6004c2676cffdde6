// A colour picker that the logic of a dialog can read.
#pragma once

#include "ui/contracts/IFXColorPicker.h"
#include "ui/controls/FXControl.h"
#include "ui/controls/pickers/ColorPicker.h"

namespace ui {

class FXColorPicker final : public FXControl<ColorPicker, IFXColorPicker> {
public:
    std::uint32_t color() const override { return ColorPicker::color(); }
    void setColor(std::uint32_t color) override { ColorPicker::setColor(color); }
    bool isFocused() const override { return false; }
};

}  // namespace ui
