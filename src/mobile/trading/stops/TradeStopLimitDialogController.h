// The stop or the limit of an open position, with the position's profit or loss at that rate.
#pragma once

#include "mobile/trading/stops/StopLimitDialogController.h"

namespace mobile {

class TradeStopLimitDialogController final : public StopLimitDialogController {
public:
    TradeStopLimitDialogController() : StopLimitDialogController(Rows::positions) {}

protected:
    void createControllers() override;
    Editor createEditor(model::CloseOrderType kind, ui::StopLimitControls controls) override;
};

}  // namespace mobile
