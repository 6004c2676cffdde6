// The amount of an order: a list of ready amounts, or a number where amounts are money for each point.
#pragma once

#include <memory>
#include <optional>

#include "ui/contracts/IFXControl.h"

namespace ui {

enum class AmountMode;
class IFXComboBox;
class IFXNumberEditBox;

class IFXAmountInput : public IFXControl {
public:
    // Only one of the two exists, depending on the mode; setting another mode replaces it at once.
    virtual std::shared_ptr<IFXComboBox> comboBox() const = 0;
    virtual std::shared_ptr<IFXNumberEditBox> inputBox() const = 0;

    virtual std::optional<AmountMode> mode() const = 0;  // none at first
    virtual void setMode(AmountMode mode) = 0;

    virtual void setCountsThousands(bool counts) = 0;  // what is typed without a suffix; else single units
};

}  // namespace ui
