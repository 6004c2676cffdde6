// A button of a ButtonBar. The bar decides what is selected.
#pragma once

#include "stage/controls/ItemRenderer.h"
#include "stage/controls/ToggleButton.h"

namespace stage {

class ButtonBarButton : public ToggleButton, public ItemRenderer {
public:
    ButtonBarButton() { addStyleType("ButtonBarButton"); }

    const std::string& label() const { return ToggleButton::label(); }
    void setLabel(std::string label) override {
        ItemRenderer::setLabel(label);
        ToggleButton::setLabel(std::move(label));
    }
    bool selected() const { return ToggleButton::selected(); }
    void setSelected(bool selected) override {
        ItemRenderer::setSelected(selected);
        ToggleButton::setSelected(selected);
    }

protected:
    void toggle() override {}
};

}  // namespace stage
