#include "mobile/trading/dealer/AcceptOrderDialogController.h"

#include "model/Row.h"
#include "ui/dialogs/IFXNumberEditBox.h"
#include "ui/fields/RateEditController.h"

namespace mobile {

void AcceptOrderDialogController::createControllers() {
    AcceptOrderDialogControllerBase::createControllers();
    const auto edit = getNumberEdit("editRate");
    if (const auto order = orderRow()) edit->setPrecision(order->ratePrecision());
    setRateEditController(std::make_shared<ui::RateEditController>(edit));
}

}  // namespace mobile
