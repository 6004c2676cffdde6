// A rate of a dialog, as the other fields see it.
#pragma once

#include "ui/contracts/IFXController.h"

namespace ui {

class IFXRateController : public virtual IFXController {
public:
    virtual double rate() const = 0;
    virtual void setRate(double rate) = 0;
};

// One that follows a default until the trader changes it.
class IFXRateEditController : public virtual IFXRateController {
public:
    virtual bool isDirty() const = 0;  // he has
    virtual void setDirty(bool dirty) = 0;
    void resetDirty() { setDirty(false); }
    virtual void setDefault(double value) = 0;  // counts only while he hasn't, and isn't typing
};

}  // namespace ui
