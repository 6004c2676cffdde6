// A button that the logic of dialogs finds by its id.
#pragma once

#include "stage/controls/Button.h"
#include "ui/contracts/IFXButton.h"
#include "ui/controls/FXControl.h"

namespace ui {

class FXButton : public FXControl<stage::Button, IFXButton> {
public:
    FXButton() = default;
    FXButton(std::string id, std::string label) {
        setId(std::move(id));
        setLabel(std::move(label));
    }

    std::string text() const override { return label(); }
    void setText(std::string text) override { setLabel(std::move(text)); }
};

}  // namespace ui
