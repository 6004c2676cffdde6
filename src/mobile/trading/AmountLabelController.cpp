#include "mobile/trading/AmountLabelController.h"

#include "config/DialogResourceId.h"
#include "config/OptionId.h"
#include "config/Options.h"
#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "ui/dialogs/IFXLabel.h"
#include "ui/fields/AmountMode.h"

namespace mobile {

void AmountLabelController::initialize() {
    BaseController::initialize();
    const auto mode = ui::amountModeFromCode(config::Options::getInt(config::OptionId::AmountMode));
    if (mode == ui::AmountMode::PointTrade)
        mLabel->setText(
            screenText(config::ViewResourceId::LbCurrencyPoint, {mModel.properties().accountCurrency()}));
    else
        mLabel->setText(screenText(config::DialogResourceId::LbAmount));
}

}  // namespace mobile
