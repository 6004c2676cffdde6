// A label that the controller of a dialog finds by its id.
#pragma once

#include "stage/text/Label.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/controls/FXControl.h"

namespace ui {

class FXLabel : public FXControl<stage::Label, IFXLabel> {
public:
    using FXControl::FXControl;

    const std::string& text() const override { return Label::text(); }
    void setText(std::string text) override { Label::setText(std::move(text)); }
    bool isFocused() const override { return false; }
};

}  // namespace ui
