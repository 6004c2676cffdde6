// Makes a component of the stage a control that the logic of dialogs can drive:
//
//     class FXButton final : public FXControl<stage::Button, IFXButton> { ... };
#pragma once

#include "stage/Component.h"
#include "stage/FocusManager.h"
#include "stage/Stage.h"
#include "ui/contracts/IFXControl.h"

namespace ui {

template <class Component, class Contract = IFXControl>
class FXControl : public Component, public Contract {
public:
    using Component::Component;

    const std::string& id() const override { return Component::id(); }
    bool enabled() const override { return Component::enabled(); }
    void setEnabled(bool enabled) override { Component::setEnabled(enabled); }
    bool visible() const override { return Component::visible(); }
    void setVisible(bool visible) override { Component::setVisible(visible); }
    bool isFocused() const override { return this->stage() && this->stage()->focus().focused() == this; }
    void setFocus() override {
        if (this->stage()) this->stage()->focus().setFocus(this);
    }
    base::EventDispatcher& events() override { return *this; }
};

}  // namespace ui
