#include "mobile/trading/stops/TradeStopLimitDialogController.h"

#include "mobile/trading/close/TradeDialogController.h"
#include "model/FXDataModel.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/fields/stops/StopLimitEditControllerFactory.h"
#include "ui/fields/stops/StopLimitProfitLabelController.h"

namespace mobile {

void TradeStopLimitDialogController::createControllers() {
    StopLimitDialogController::createControllers();
    if (auto row = TradeDialogController::create(*dialog(), selectedRow(), dataModel())) registerController(row);
    const auto title = getLabel("labelLoss"), profit = getLabel("labelGrossPL");
    if (!title || !profit) return;
    registerController(std::make_shared<ui::StopLimitProfitLabelController>(editor(), selector(), title, profit,
                                                                            getLabel("labelRate"), dataModel()));
}

TradeStopLimitDialogController::Editor TradeStopLimitDialogController::createEditor(
    model::CloseOrderType kind, ui::StopLimitControls controls) {
    return stopLimitFactory().createTradeController(kind, std::move(controls), selector());
}

}  // namespace mobile
