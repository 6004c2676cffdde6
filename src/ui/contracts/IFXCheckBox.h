// A choice of yes or no in a dialog.
#pragma once

#include "ui/contracts/IFXControl.h"

namespace ui {

class IFXCheckBox : public IFXControl {
public:
    virtual bool checked() const = 0;
    virtual void setChecked(bool checked) = 0;
};

}  // namespace ui
