// A flag of a dialog, as the other fields see it.
#pragma once

#include "ui/contracts/IFXController.h"

namespace ui {

class IFlagController : public virtual IFXController {
public:
    virtual bool boolValue() const = 0;
    virtual void setBoolValue(bool value) = 0;
};

}  // namespace ui
