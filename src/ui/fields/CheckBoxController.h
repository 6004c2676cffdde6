// A flag that the trader sets with a check box.
#pragma once

#include <memory>

#include "ui/contracts/BaseController.h"
#include "ui/fields/IFlagController.h"

namespace ui {

class IFXCheckBox;

class CheckBoxController final : public BaseController, public virtual IFlagController {
public:
    // The control must not be null, since the methods use it without a test.
    explicit CheckBoxController(std::shared_ptr<IFXCheckBox> check) : mCheck(std::move(check)) {}
    void initialize() override;
    void finalize() override;
    void enableAccess(bool enabled) override;

    bool boolValue() const override;
    void setBoolValue(bool value) override;

private:
    const std::shared_ptr<IFXCheckBox> mCheck;
    // Lasts from `initialize` to `finalize`. Its callback uses this object, so it must not outlive
    // it.
    base::Subscription mChange;
};

}  // namespace ui
