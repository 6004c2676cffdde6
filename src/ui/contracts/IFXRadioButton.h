// One choice of several in a dialog.
#pragma once

#include "ui/contracts/IFXControl.h"

namespace ui {

class IFXRadioButton : public IFXControl {
public:
    virtual bool selected() const = 0;
    virtual void setSelected(bool selected) = 0;
};

}  // namespace ui
