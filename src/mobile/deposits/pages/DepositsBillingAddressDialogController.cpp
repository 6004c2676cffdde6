#include "mobile/deposits/pages/DepositsBillingAddressDialogController.h"

#include "base/Convertor.h"
#include "base/CrashReport.h"
#include "base/LocalizedText.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "config/AppStaticConfig.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/deposits/forms/BillingAddressControl.h"
#include "mobile/deposits/pages/UnavailableMessage.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "stage/Events.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/format/CurrencyAmountFormatter.h"
#include "ui/format/MoneyText.h"

namespace mobile {

void DepositsBillingAddressDialogController::initialize() {
    DepositsDialogControllerBase::initialize();
    mFields.emplace(*dialog(), dataModel(), transaction->deposit, transaction->billingAddress, *depositConfig);
    registerController(mFields->accounts());
    listCurrencies();
    showLimits();
    showProgress(!mFields->isAddressComplete());

    mWhileActive += mFields->subscribe(FundingFields::CHANGE, [this](auto&) { enableOK(mFields->isComplete()); });
    mWhileActive += mFields->addressControl().subscribe(BillingAddressControl::EVENT_EXPAND,
                                                        [this](auto&) { showProgress(true); });
    mWhileActive += getCombo("currencyCombo")->events().subscribe(stage::change, [this](auto&) { showLimits(); });
    mWhileActive += webService->subscribe(KWDWebServiceEvent::DEPOSIT_CREATED, [this](auto&) { onCreated(); });
    mWhileActive += webService->subscribe(KWDWebServiceEvent::FAILED, [this](auto& event) { onFailed(event); });
}

void DepositsBillingAddressDialogController::deactivate() {
    DepositsDialogControllerBase::deactivate();
    mFields.reset();
}

// ---- currency and limits

void DepositsBillingAddressDialogController::listCurrencies() {
    const auto items = std::make_shared<base::ObservableList>();
    for (const auto& each : depositConfig->enabledCurrencies)
        items->add(std::make_shared<base::Record>(base::Record{{"label", each.currency}}));
    const auto combo = getCombo("currencyCombo");
    combo->setItems(items);
    combo->setEnabled(items->length() > 1);
    if (items->empty()) return;

    const auto* preferred = depositConfig->getCurrency(transaction->deposit.currency);
    if (!preferred) preferred = depositConfig->getCurrency(dataModel().properties().accountCurrency());
    const auto index = preferred ? preferred - depositConfig->enabledCurrencies.data() : 0;
    combo->setSelectedItem(items->at(static_cast<std::size_t>(index)));
}

std::string DepositsBillingAddressDialogController::currency() const { return getCombo("currencyCombo")->text(); }

const DepositCurrencyConfig* DepositsBillingAddressDialogController::limits() const {
    const auto* chosen = depositConfig->getCurrency(currency());
    return chosen && chosen->isLimited() ? chosen : nullptr;
}

void DepositsBillingAddressDialogController::showLimits() {
    const auto money = [this](double amount) { return ui::CurrencyAmountFormatter::format(amount, currency()); };
    const auto* range = limits();
    getLabel("amountLimitLabel")
        ->setText(range ? base::localizedText(config::ViewResourceId::LbDepositMinMax,
                                              {money(range->minAmount), money(range->maxAmount)})
                        : "");
}

void DepositsBillingAddressDialogController::showProgress(bool isEditingAddress) {
    showSteps({isEditingAddress ? Step::INCOMPLETE : Step::ACTIVE, Step::EMPTY, Step::EMPTY});
}

// ---- creating the deposit

void DepositsBillingAddressDialogController::onOK() {
    if (!mFields->isComplete()) return;
    const double amount = mFields->amount();
    if (const auto* range = limits(); range && (amount < range->minAmount || amount > range->maxAmount)) {
        const auto money = [](double limit) {
            return ui::MoneyText::withSeparatorsOfLanguage(base::Convertor::formatMoney(limit));
        };
        return showError(config::MessagesResourceId::MsgDepositOutsideMinMax,
                         {money(range->minAmount), money(range->maxAmount)});
    }
    mFields->fillDeposit();
    transaction->deposit.currency = currency();
    setBusy(true);
    base::CrashReport::log("Create new deposit in GA");
    webService->createDeposit(transaction, *depositConfig);
    Analytics::instance().logEvent(TrackedEvent::CCDeposit1, {{TrackedParameter::Amount, mFields->amountText()},
                                                              {TrackedParameter::Currency, currency()}});
}

void DepositsBillingAddressDialogController::onCreated() {
    base::CrashReport::log("New GA deposit was created, proceed to the payment page");
    dialog()->setBusy(false);
    const auto& edition = application().appStaticConfig();
    application().platformTools().kountCollect(edition.text("deposit.collectorUrl"),
                                               edition.text("deposit.merchantId"),
                                               transaction->order.kountSessionId);
    raise(WizardEvent::NEXT);
}

void DepositsBillingAddressDialogController::onFailed(KWDWebServiceEvent& event) {
    base::CrashReport::log("New GA deposit failed to create: " + event.message);
    setBusy(false);
    showError(unavailableMessageId(event.errorCode));
}

}  // namespace mobile
