/*
 * Shows the order that a dealer's offer is about and keeps its description current while the
 * dialog is open. The timer starts once initialization is complete and ends in finalize.
 */
#include "mobile/trading/dealer/AcceptOrderDialogController.h"

#include "base/Loop.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/tables/RowDescription.h"
#include "model/FXDataModel.h"
#include "model/rows/Row.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/fields/rates/RateEditController.h"

namespace mobile {

void AcceptOrderDialogController::createControllers() {
    AcceptOrderDialogControllerBase::createControllers();
    const auto edit = getNumberEdit("editRate");
    // The precision comes from the order, so that the rate shows its digits; without an order the
    // box keeps its own.
    if (const auto order = orderRow()) edit->setPrecision(order->ratePrecision());
    setRateEditController(std::make_shared<ui::RateEditController>(edit));
}

void AcceptOrderDialogController::onInitializeComplete() {
    AcceptOrderDialogControllerBase::onInitializeComplete();
    // Fills the label at once, without waiting for the first half second to pass.
    describeOrder();
    // A net order closes what is open when it is carried out.
    mDescription = dataModel().loop().every(std::chrono::milliseconds(500), [this] { describeOrder(); });
}

void AcceptOrderDialogController::finalize() {
    // The timer's callback uses this object, so it stops before the base class finalizes.
    mDescription.end();
    AcceptOrderDialogControllerBase::finalize();
}

void AcceptOrderDialogController::describeOrder() {
    // If the order is gone, the last text stays.
    if (const auto order = orderRow()) getLabel("labelOrder")->setText(describeCounted(*order));
}

// A message over it would cost the trader time.
void AcceptOrderDialogController::onCountdown(bool isRunning) { MobileAlertFactory::setUndisturbed(isRunning); }

}  // namespace mobile
