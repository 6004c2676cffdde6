// The stop or the limit of a waiting entry order.
#pragma once

#include "mobile/trading/stops/StopLimitDialogController.h"

namespace mobile {

class EntryStopLimitDialogController final : public StopLimitDialogController {
public:
    EntryStopLimitDialogController() : StopLimitDialogController(Rows::entryOrders) {}

protected:
    void createControllers() override;
    Editor createEditor(model::CloseOrderType kind, ui::StopLimitControls controls) override;
};

}  // namespace mobile
