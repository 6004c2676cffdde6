// How long a dialog's order stays valid.
#pragma once

#include <optional>

#include "base/CivilTime.h"
#include "model/enums/TimeInForceType.h"
#include "ui/contracts/IFXController.h"

namespace ui {

class ITimeInForceController : public virtual IFXController {
public:
    virtual model::TimeInForceType timeInForce() const = 0;
    virtual void setTimeInForce(model::TimeInForceType type) = 0;
    virtual bool isMarketOrder() const = 0;  // set it before `initialize`: it decides which choices are offered
    virtual void setMarketOrder(bool isMarketOrder) = 0;
    virtual std::optional<base::CivilTime> expirationDate() const = 0;  // UTC; none where it can't be chosen
};

}  // namespace ui
