/*
 * Runs a dialog that sends a pair of entry orders as one bunch. `initialize` gives both entries of
 * `mOrders` the shared selectors and opposite sides; from then on a change of account or symbol
 * updates the access to the stop and limit editors. `onOK` has an `OCOOrderCommandFactory` build
 * each command. Amount and time in force are stored for the next dialog.
 */
#include "ui/dialogs/SimpleOCODialogControllerBase.h"

#include <algorithm>
#include <vector>

#include "base/LocalizedText.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/IFeatureAccessController.h"
#include "net/session/ICommandFactory.h"
#include "ui/contracts/ControlId.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/ITimeInForceController.h"
#include "ui/fields/amounts/IAmountSelectionController.h"
#include "ui/fields/stops/IStopLimitEditController.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TradingConfig.h"

namespace ui {

DefaultSettingsProfile& SimpleOCODialogControllerBase::profile() const {
    return environment().config().defaults().getProfile(DefaultSettingsProfile::EntryOrder);
}

void SimpleOCODialogControllerBase::initialize() {
    CommandDialogControllerBase::initialize();
    for (auto& order : mOrders) {
        // Both orders point to the same two controls, so one choice of symbol or time in force
        // reaches both commands.
        order.symbol = mSymbolSelector;
        order.timeInForce = mTimeInForceSelector;
    }
    selectDefaults();
    mOrders[0].side->setMarketSide(model::MarketSide::SELL);
    mOrders[1].side->setMarketSide(model::MarketSide::BUY);
    mTimeInForceSelector->setTimeInForce(profile().timeInForce);

    const auto onChange = [this](FXChangeEvent&) { applyStopLimitAccess(); };
    mContextChanges += mAccountSelector->subscribe(FXChangeEvent::CHANGE, onChange);
    mContextChanges += mSymbolSelector->subscribe(FXChangeEvent::CHANGE, onChange);
}

void SimpleOCODialogControllerBase::onInitializeComplete() {
    // Whether the group is there at all is settled here, once. Later changes of account or symbol
    // only enable or disable the editors in it.
    if (isFeatureAvailable(model::Feature::CreateStopLimit) || isFeatureAvailable(model::Feature::ELS))
        applyStopLimitAccess();
    else
        dialog()->showGroup(ControlGroupId::StopLimit, false);

    const double amount =
        environment().config().defaults().getDefaultAmount(mAccountSelector->accountId(), selectedOfferId());
    // A default of 0 leaves the amount that the selector already has.
    if (amount != 0) mAmountSelector->setAmountK(amount);
}

void SimpleOCODialogControllerBase::finalize() {
    // The handlers hold `this` and use the selectors, so they go before the base class finalizes.
    mContextChanges.clear();
    CommandDialogControllerBase::finalize();
}

void SimpleOCODialogControllerBase::applyStopLimitAccess() {
    const model::FeatureContext context(mAccountSelector->accountId(), selectedOfferId());
    const bool allowed = dataModel().properties().featureAccess()->check(model::Feature::AnyStopLimit, context) ==
                         model::FeatureStatus::Enabled;
    for (const auto& order : mOrders) {
        order.stop->enableAccess(allowed);
        order.limit->enableAccess(allowed);
    }
}

// One order alone would wait without anything to cancel it, so either both are sent or none.
void SimpleOCODialogControllerBase::onOK() {
    const auto accountId = mAccountSelector->accountId();
    if (accountId.empty()) return environment().alerts().error(base::localizedText("MsgOrderWithoutAccount"));
    std::vector<Command> commands;
    const auto bunch = commandFactory().createOCOBulk();
    const auto create = [&](const OrderFields& order) {
        // The factory lives only for this call, but its command stays in `commands`. `all_of`
        // stops at the first failure: if the second order fails, the first is already in
        // `commands`, yet the bunch is still empty and nothing is sent.
        return OCOOrderCommandFactory(environment(), accountId, mAmountSelector->lots(), order)
            .createCommands(commands);
    };
    if (!bunch || !std::ranges::all_of(mOrders, create))
        return environment().alerts().error(base::localizedText("MsgOrderNotPossible"));

    for (const auto& command : commands) bunch->addCommand(command);
    // First, because the answer may close the dialog inside the send.
    auto refused =
        environment().config().defaults().rememberOrder(accountId, selectedOfferId(), [this] { saveSettings(); });
    sendBunch(bunch, std::move(refused));
}

// The amount is stored under the same account and offer that `onInitializeComplete` reads. The
// time in force is kept in the entry order profile, and only when its choice is enabled, so a
// forced value does not replace the trader's own.
void SimpleOCODialogControllerBase::saveSettings() {
    environment().config().defaults().setDefaultAmount(mAccountSelector->accountId(), selectedOfferId(),
                                                       mAmountSelector->amountK());
    if (timeInForceEnabled()) profile().timeInForce = mTimeInForceSelector->timeInForce();
}

}  // namespace ui
