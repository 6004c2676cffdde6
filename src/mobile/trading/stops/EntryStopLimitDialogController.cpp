/*
 * Extends the stop and limit dialog for entry orders: it adds the order's row to the page and
 * supplies editors made for entry orders.
 */
#include "mobile/trading/stops/EntryStopLimitDialogController.h"

#include "mobile/trading/entries/OrderRow.h"
#include "ui/fields/stops/StopLimitEditControllerFactory.h"

namespace mobile {

void EntryStopLimitDialogController::createControllers() {
    StopLimitDialogController::createControllers();
    // createController may return null, and the dialog then works without this row.
    if (auto row = OrderRow::createController(*dialog(), selectedRow())) registerController(std::move(row));
}

EntryStopLimitDialogController::Editor EntryStopLimitDialogController::createEditor(
    model::CloseOrderType kind, ui::StopLimitControls controls) {
    return stopLimitFactory().createEntryController(kind, std::move(controls), selector());
}

}  // namespace mobile
