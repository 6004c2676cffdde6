// How a stop follows the market.
#pragma once

#include <cstdint>

#include "model/enums/TrailingType.h"
#include "ui/contracts/IFXController.h"

namespace ui {

class ITrailingStopController : public virtual IFXController {
public:
    virtual model::TrailingType trailingType() const = 0;
    virtual void setTrailingType(model::TrailingType type) = 0;
    virtual std::int32_t trailingStep() const = 0;  // as servers take it: 0 none, 1 dynamic, else pips
    virtual void setTrailingStep(std::int32_t step) = 0;
    virtual bool isChanged() const = 0;  // it differs from what the order has now
};

}  // namespace ui
