// A text that a dialog's logic writes: a margin, a restriction, the worth of a pip.
#pragma once

#include "ui/contracts/IFXControl.h"

namespace ui {

class IFXLabel : public IFXControl {
public:
    virtual const std::string& text() const = 0;
    virtual void setText(std::string text) = 0;
};

}  // namespace ui
