#include "mobile/trading/stops/EntryStopLimitDialogController.h"

#include "ui/fields/StopLimitEditControllerFactory.h"

namespace mobile {

EntryStopLimitDialogController::Editor EntryStopLimitDialogController::createEditor(
    model::CloseOrderType kind, ui::StopLimitControls controls) {
    return stopLimitFactory().createEntryController(kind, std::move(controls), selector());
}

}  // namespace mobile
