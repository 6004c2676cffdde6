/*
 * Runs the page that collects an amount and a bank account and sends the transfer. initialize()
 * creates the fields, then subscribes to them and to the web service, so that edits re-evaluate
 * the submit button. onOK() copies the entries into the shared transaction, stores the payment
 * with an unknown outcome and makes the call; onAnswer() or onFailed() then stores what became of
 * it, unless the transfer is unanswered. Beside this, the check box and mSavingDecided settle
 * whether the saved bank account is read in, replaced or removed.
 */
#include "mobile/deposits/pages/ACHDepositsPaymentDialogController.h"

#include "base/CrashReport.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/ports/Ports.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/deposits/forms/BillingAddressControl.h"
#include "mobile/deposits/pages/SavedBankAccount.h"
#include "mobile/deposits/pages/UnseenPayment.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/TradingApplication.h"
#include "net/session/AuthenticationParams.h"
#include "stage/Events.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/format/CurrencyAmountFormatter.h"
#include "ui/format/MoneyText.h"

namespace mobile {
namespace {

constexpr std::string_view routingNumberId = "editRoutingNumber", bankAccountNumberId = "editBankAccountNumber",
                           saveBankAccountId = "checkSaveInfo";

// Reading, saving and removing all come through here, so they use the same secrets and the same
// login.
SavedBankAccount bankAccountOfTrader(const TradingApplication& application) {
    return {application.ports().secrets, application.lastLogin().authenticationParams->login()};
}

}  // namespace

void ACHDepositsPaymentDialogController::initialize() {
    ACHDepositsDialogControllerBase::initialize();
    // This has to come first: the steps below, canSubmit() and onInitializeComplete() all use
    // mFields without testing that it is set.
    mFields.emplace(*dialog(), dataModel(), transaction->deposit, transaction->billingAddress, *depositConfig);
    registerController(mFields->accounts());
    if (transaction->billingAddress.phoneNumber.empty()) mFields->addressControl().expand(true);
    updateAmountLimit();
    enableOK(false);
    // Another page has covered this one while the transfer was on its way.
    if (transaction->isUnanswered) return cancelSoon();

    // An unanswered transfer never gets this far, so its page stays without subscriptions and its
    // button stays disabled.
    const auto update = [this](base::Event&) { updateContinueButton(); };
    mWhileActive += mFields->subscribe(FundingFields::CHANGE, update);
    for (const auto id : {routingNumberId, bankAccountNumberId})
        mWhileActive += getNumberEdit(id)->events().subscribe(stage::change, update);
    mWhileActive += webService->subscribe(KWDWebServiceEvent::ACH_DEPOSIT_CREATED, [this](auto&) { onAnswer(); });
    mWhileActive += webService->subscribe(KWDWebServiceEvent::FAILED, [this](auto& event) { onFailed(event); });
    loadBankAccount();
}

void ACHDepositsPaymentDialogController::deactivate() {
    ACHDepositsDialogControllerBase::deactivate();
    // From here on mFields is empty, and methods that use it must not run until initialize() has
    // filled it again.
    mFields.reset();
}

// The back office's limits only decide whether ours are shown.
void ACHDepositsPaymentDialogController::updateAmountLimit() {
    const auto& currency = transaction->deposit.currency;
    const auto* offered = depositConfig->getCurrency(currency);
    if (!offered || !offered->isLimited()) return;
    const auto money = [&](double amount) { return ui::CurrencyAmountFormatter::format(amount, currency, 0); };
    getLabel("amountLimitLabel")
        ->setText(base::localizedText(config::ViewResourceId::LbACHAmountLimit,
                                      {money(AMOUNT_MIN), money(AMOUNT_MAX), money(AMOUNT_MONTH)}));
}

// Tests the entries for presence and leaves the comparison with AMOUNT_MIN and AMOUNT_MAX to
// onOK(), which can explain the refusal in a message.
bool ACHDepositsPaymentDialogController::canSubmit() const {
    return mFields->isComplete() && !transaction->billingAddress.phoneNumber.empty() &&
           !getNumberEdit(routingNumberId)->text().empty() && !getNumberEdit(bankAccountNumberId)->text().empty();
}

// ---- the saved bank account

void ACHDepositsPaymentDialogController::loadBankAccount() {
    const auto check = getCheck(saveBankAccountId);
    check->setEnabled(ports().secrets.available());
    // The box is cleared before the subscription below, so that this change does not count as a
    // decision of the trader.
    check->setChecked(false);
    mSavingDecided = false;
    if (!ports().secrets.available()) return;
    mWhileActive += check->events().subscribe(stage::change, [this](base::Event&) { mSavingDecided = true; });
    mWhileActive += bankAccountOfTrader(application()).read([this, check](const std::optional<BankAccount>& saved) {
        if (!saved) return;  // nothing is stored, or it cannot be read today
        // The exchange returns the old value. If the trader changed the box before the read was
        // answered, it is true and his choice stays; otherwise the box is checked, since an
        // account is stored.
        const bool wasFaster = std::exchange(mSavingDecided, true);
        if (!wasFaster) check->setChecked(true);
        const auto routing = getNumberEdit(routingNumberId), account = getNumberEdit(bankAccountNumberId);
        // One filled field is enough to leave both alone, so a stored routing number is never
        // paired with an account number that the trader typed.
        if (!routing->text().empty() || !account->text().empty()) return;  // the trader was faster
        routing->setText(saved->routingNumber);
        account->setText(saved->accountNumber);
        updateContinueButton();
    });
}

void ACHDepositsPaymentDialogController::storeBankAccount() {
    // An untouched box is unchecked until the read is answered. Without the second test, a quick
    // submit would take that for a refusal and remove the stored account.
    if (!ports().secrets.available() || !mSavingDecided) return;  // the box does not show yet what is stored
    if (getCheck(saveBankAccountId)->checked())
        bankAccountOfTrader(application()).save(transaction->bankAccount);
    else
        bankAccountOfTrader(application()).remove();
}

// ---- the transfer

void ACHDepositsPaymentDialogController::onOK() {
    if (!canSubmit()) return;
    const double amount = mFields->amount();
    // Both limits are inclusive: 100 and 50,000 pass, while 99.99 and 50,000.01 get the message.
    // The range applies only if the configuration knows the currency.
    if (depositConfig->getCurrency(transaction->deposit.currency) && (amount < AMOUNT_MIN || amount > AMOUNT_MAX)) {
        return showError(config::MessagesResourceId::MsgDepositOutsideMinMax,
                         {ui::MoneyText::format(AMOUNT_MIN, 0), ui::MoneyText::format(AMOUNT_MAX, 0)});
    }
    // The transaction is filled only after the checks, so a refused amount leaves it as it was.
    mFields->fillDeposit();
    transaction->bankAccount.routingNumber = getNumberEdit(routingNumberId)->text();
    transaction->bankAccount.accountNumber = getNumberEdit(bankAccountNumberId)->text();
    // This one may be empty, as canSubmit() does not ask for it.
    transaction->deposit.checkNumber = getNumberEdit("editCheckNumber")->text();
    setBusy(true);
    // The time is set before the record is stored, and the record before the call is made. If the
    // app ends before the answer comes, the payment has already been noted as unknown.
    transaction->deposit.sentAt = ports().loop.wallClock();
    UnseenPayment::store(transaction->deposit, DepositOutcome::unknown);
    base::CrashReport::log("Create new ACH deposit in GA");
    webService->createACHDeposit(transaction);
    // Needs the bank account that was copied into the transaction above.
    storeBankAccount();
    Analytics::instance().logEvent(TrackedEvent::CCACHDepositSubmit,
                                   {{TrackedParameter::Amount, mFields->amountText()}});
}

void ACHDepositsPaymentDialogController::onAnswer() {
    setBusy(false);
    UnseenPayment::store(transaction->deposit, transaction->outcome());
    // Only transferFailed keeps the trader on this page. Any other outcome, a declined transfer
    // included, goes on to the next page.
    if (transaction->outcome() == DepositOutcome::transferFailed)
        return showError(config::ViewResourceId::LbACHTransactionFailed);
    base::CrashReport::log("New GA ACH deposit was created, proceed to the payment page");
    // setBusy(false) has ended the busy state, so the button is disabled here to keep the same
    // transfer from being submitted twice.
    enableOK(false);
    raise(WizardEvent::NEXT);
}

void ACHDepositsPaymentDialogController::onFailed(KWDWebServiceEvent& event) {
    base::CrashReport::log("New GA ACH deposit failed to create: " + event.message);
    // This test comes before the store below, so that the unknown outcome from onOK() is not
    // overwritten with a failure nobody has confirmed.
    if (transaction->isUnanswered) return cancel();  // the navigation reports that the status is unknown
    setBusy(false);
    UnseenPayment::store(transaction->deposit, DepositOutcome::transferFailed);
    showError(config::MessagesResourceId::MsgDepositInvalidEntity);
}

}  // namespace mobile
