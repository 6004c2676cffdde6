// The stop or the limit of an open position, with what the position would win or lose there.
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
