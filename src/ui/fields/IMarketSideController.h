// The side of a dialog's order.
#pragma once

#include "model/enums/MarketSide.h"
#include "ui/contracts/IFXController.h"

namespace ui {

class IMarketSideController : public virtual IFXController {
public:
    virtual model::MarketSide marketSide() const = 0;
    virtual void setMarketSide(model::MarketSide side) = 0;
};

}  // namespace ui
