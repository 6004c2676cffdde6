// How a dialog's market order is executed.
#pragma once

#include "model/enums/ExecutionType.h"
#include "ui/contracts/IFXController.h"

namespace ui {

class IOrderTypeController : public virtual IFXController {
public:
    virtual model::ExecutionType orderType() const = 0;
    virtual void setOrderType(model::ExecutionType type) = 0;
    virtual double atMarket() const = 0;  // pips by which the rate may differ; 0 for a type without such a range
    virtual void setAtMarket(double pips) = 0;
};

}  // namespace ui
