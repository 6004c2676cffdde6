// A flag without a control: the dialog sets it, and its listeners are notified.
#pragma once

#include "ui/contracts/BaseController.h"
#include "ui/fields/IFlagController.h"

namespace ui {

class StaticFlagController final : public BaseController, public virtual IFlagController {
public:
    explicit StaticFlagController(bool value = false) : mValue(value) {}

    bool boolValue() const override { return mValue; }
    void setBoolValue(bool value) override {
        if (value == mValue) return;
        mValue = value;
        dispatchChange(false);
    }

private:
    bool mValue;
};

}  // namespace ui
