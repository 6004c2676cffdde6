/*
 * Presets the order type, market range and time in force of a closing dialog, and stores the
 * trader's choice in a shared profile. Both selectors must exist once the base's `initialize`
 * returns, because they are used right after it.
 */
#include "ui/dialogs/MarketCommandDialogControllerBase.h"

#include "ui/fields/IOrderTypeController.h"
#include "ui/fields/ITimeInForceController.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TradingConfig.h"

namespace ui {

DefaultSettingsProfile& MarketCommandDialogControllerBase::profile() const {
    return environment().config().defaults().getProfile(mProfileId);
}

void MarketCommandDialogControllerBase::initialize() {
    CommandDialogControllerBase::initialize();
    const auto& last = profile();
    mTimeInForceSelector->setTimeInForce(timeInForceEnabled() ? mDefaultTimeInForce.value_or(last.timeInForce)
                                                              : model::TimeInForceType::GTC);
    mOrderTypeSelector->setOrderType(mDefaultOrderType.value_or(last.orderType));
    // -1 means none in both places: a default of -1 with a remembered 3 sets 3, and two times -1
    // leaves the selector's own value.
    const double atMarket = mDefaultAtMarket == -1 ? last.atMarket : mDefaultAtMarket;
    if (atMarket != -1) mOrderTypeSelector->setAtMarket(atMarket);
}

void MarketCommandDialogControllerBase::saveSettings() {
    auto& last = profile();
    // The GTC forced on a disabled field is not a choice, so it does not overwrite the remembered
    // one.
    if (timeInForceEnabled()) last.timeInForce = mTimeInForceSelector->timeInForce();
    last.orderType = mOrderTypeSelector->orderType();
    if (last.orderType == model::ExecutionType::MARKETRANGE) last.atMarket = mOrderTypeSelector->atMarket();
}

}  // namespace ui
