/*
 * Picks the caption once, when the controller is initialized, so a later change of the amount mode
 * does not reach a page that is already open.
 */
#include "mobile/trading/forms/AmountLabelController.h"

#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/DialogResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/format/AmountMode.h"

namespace mobile {

void AmountLabelController::initialize() {
    BaseController::initialize();
    // A code that matches no mode is unequal to PointTrade and gets the plain amount caption.
    const auto mode = ui::amountModeFromCode(config::Options::getInt(config::OptionId::AmountMode));
    if (mode == ui::AmountMode::PointTrade)
        mLabel->setText(
            base::localizedText(config::ViewResourceId::LbCurrencyPoint, {mModel.properties().accountCurrency()}));
    else
        mLabel->setText(base::localizedText(config::DialogResourceId::LbAmount));
}

}  // namespace mobile
