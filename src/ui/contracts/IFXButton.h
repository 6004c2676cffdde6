// A button of a dialog; its "click" is what the logic listens for.
#pragma once

#include "ui/contracts/IFXControl.h"

namespace ui {

class IFXButton : public IFXControl {
public:
    virtual std::string text() const = 0;  // its caption
    virtual void setText(std::string text) = 0;
};

}  // namespace ui
