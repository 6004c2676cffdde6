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
    virtual bool isDirty() const = 0;  // true once the trader has changed it
    virtual void setDirty(bool dirty) = 0;
    void resetDirty() { setDirty(false); }
    virtual void setDefault(
        double value) = 0;  // ignored while it is dirty; shown later while the pad is open on it
};

}  // namespace ui
