#include "ui/dialogs/BasicStopLimitDialogController.h"

#include <cmath>

#include "ui/fields/stops/ITrailingStopController.h"
#include "ui/fields/stops/StopLimitEditControllerFactory.h"
#include "ui/trading/DialogEnvironment.h"

namespace ui {

BasicStopLimitDialogController::~BasicStopLimitDialogController() = default;

void BasicStopLimitDialogController::initialize() {
    mStopLimitFactory =
        std::make_shared<StopLimitEditControllerFactory>(dataModel(), environment().rateFormatter());
    CommandDialogControllerBase::initialize();
}

void BasicStopLimitDialogController::onInitializeComplete() {
    mStopRateController->setEnabled(mStopChecked);
    mLimitRateController->setEnabled(mLimitChecked);
    if (!std::isnan(mDefaultStopRate)) mStopRateController->setRegularRate(mDefaultStopRate);
    if (!std::isnan(mDefaultLimitRate)) mLimitRateController->setRegularRate(mDefaultLimitRate);
}

}  // namespace ui
