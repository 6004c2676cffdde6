// The stop or limit of a new market order.
#pragma once

#include "ui/fields/stops/NewOrderStopLimitEditController.h"

namespace ui {

// Adapts the new-order stop or limit to market orders. The constructor passes its arguments on to
// the base class and the class keeps no state; it overrides just the choice of restrictions and
// the rate from which pips count.
class MarketOrderStopLimitEditController final : public NewOrderStopLimitEditController {
public:
    MarketOrderStopLimitEditController(model::CloseOrderType type, StopLimitControls controls,
                                       std::shared_ptr<IRowSelectionController> offers,
                                       std::shared_ptr<IMarketSideController> side, model::FXDataModel& model)
        : NewOrderStopLimitEditController(type, std::move(controls), std::move(offers), std::move(side), model) {}

protected:
    const model::IStopLimitRestrictions& restrictions() const override;
    double baseRate() const override;
};

}  // namespace ui
