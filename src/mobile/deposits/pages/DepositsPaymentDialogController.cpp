#include "mobile/deposits/pages/DepositsPaymentDialogController.h"

#include "base/CrashReport.h"
#include "base/Loop.h"
#include "base/StringUtils.h"
#include "base/TimeZoneManager.h"
#include "base/ports/Ports.h"
#include "config/texts/MessagesResourceId.h"
#include "mobile/deposits/pages/DepositReceipt.h"
#include "mobile/deposits/pages/UnseenPayment.h"
#include "mobile/shell/Analytics.h"
#include "stage/Events.h"
#include "ui/contracts/IFXEditBox.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/controls/numbers/NumpadControl.h"
#include "ui/controls/pickers/DatePicker.h"

namespace mobile {
namespace {

using config::MessagesResourceId;

constexpr std::string_view cardNumberId = "editCardNumber", cardCodeId = "editCVC",
                           cardExpiryId = "datePickerExpiration";

std::string acceptedCardsText(const std::vector<std::string>& types) {
    std::string text;
    for (const auto& type : types) {
        const auto name = type == CreditCardType::Visa         ? "VISA"
                          : type == CreditCardType::MasterCard ? "MasterCard"
                                                               : type;
        text = base::StringUtils::appendWithComma(text, name);
    }
    return "(" + text + ")";
}

}  // namespace

void DepositsPaymentDialogController::initialize() {
    DepositsDialogControllerBase::initialize();
    showSteps({Step::COMPLETE, Step::ACTIVE, Step::EMPTY});
    fillFields();
    updateSubmit();
    // Another page has covered this one while the payment was on its way.
    if (transaction->outcome() == DepositOutcome::unknown) return cancelSoon();

    for (const auto id : {cardNumberId, cardCodeId})
        mWhileActive += getNumberEdit(id)->events().subscribe(stage::change, [this](auto&) { updateSubmit(); });
    listenToServices();
    mWhileActive += ports().loop.after(VERIFI_TIMEOUT, [this] {
        mExpired = true;
        if (!dialog()->isBusy()) startOver(MessagesResourceId::MsgDepositVerifiExpired);
    });
}

void DepositsPaymentDialogController::deactivate() {
    DepositsDialogControllerBase::deactivate();
    mVerifiService.reset();
}

void DepositsPaymentDialogController::fillFields() {
    getLabel("labelCardType")->setText(acceptedCardsText(depositConfig->enabledCards));
    getLabel("labelDepositAmount")
        ->setText(DepositReceipt::amountText(transaction->deposit.amount, transaction->deposit.currency));
    const auto name = getEdit("editName");
    name->setText(transaction->billingAddress.firstName + " " + transaction->billingAddress.lastName);
    name->setEnabled(false);

    const auto today = base::TimeZoneManager::instance().deviceTime().fields();
    auto& expiry = *viewMember<ui::DatePicker>(cardExpiryId);
    expiry.setMinDate(base::CivilTime::of(today.year, 1, 1));  // so that the month can be chosen before the year
    expiry.setMaxDate(base::CivilTime::of(today.year + 20, 12, 31));
    expiry.setSelectedDate(base::CivilTime::of(today.year, today.month, 1));
}

void DepositsPaymentDialogController::listenToServices() {
    mVerifiService.emplace(webService->http());
    mWhileActive +=
        mVerifiService->subscribe(VerifiWebServiceEvent::COMPLETE, [this](auto& event) { onToken(event); });
    mWhileActive +=
        mVerifiService->subscribe(VerifiWebServiceEvent::FAILED, [this](auto& event) { onGatewayFailed(event); });

    mWhileActive += webService->subscribe(KWDWebServiceEvent::DEPOSIT_PROCESSED, [this](auto&) {
        finish("The payment was finalized by KWD WS", WizardEvent::NEXT);
    });
    mWhileActive += webService->subscribe(KWDWebServiceEvent::REJECTED, [this](auto&) {
        finish("The payment finalization was rejected by KWD WS", WizardEvent::NEXT);
    });
    // The navigation then reports that the status is unknown.
    mWhileActive += webService->subscribe(KWDWebServiceEvent::FAILED, [this](auto&) {
        finish("The payment finalization failed in KWD WS", WizardEvent::CANCEL);
    });
}

void DepositsPaymentDialogController::updateSubmit() {
    enableOK(!getNumberEdit(cardNumberId)->text().empty() && !getNumberEdit(cardCodeId)->text().empty());
}

// ---- paying

void DepositsPaymentDialogController::onOK() {
    const auto number = ui::NumpadControl::getCreditCard(getNumberEdit(cardNumberId)->text());
    if (!CreditCard::validateNumber(number)) return showError(MessagesResourceId::MsgDepositInvalidCardNumber);

    transaction->creditCard = {.holderName = getEdit("editName")->text(),
                               .number = number,
                               .cvc = getNumberEdit(cardCodeId)->text(),
                               .expireDate = viewMember<ui::DatePicker>(cardExpiryId)->selectedDate()};
    base::CrashReport::log("Send payment info to Verifi");
    ++mAttemptIndex;
    setBusy(true);
    transaction->deposit.sentAt = ports().loop.wallClock();
    UnseenPayment::store(transaction->deposit, DepositOutcome::interrupted);
    mVerifiService->postPayment(transaction->order.verifiPostURL, transaction->creditCard);
    transaction->creditCard = {};
    for (const auto id : {cardNumberId, cardCodeId}) getNumberEdit(id)->setText({});
    Analytics::instance().logEvent(TrackedEvent::CCDeposit2);
}

void DepositsPaymentDialogController::onToken(VerifiWebServiceEvent& event) {
    base::CrashReport::log("The payment was processed by Verifi. Finalize by KWD WS");
    UnseenPayment::store(transaction->deposit, DepositOutcome::unknown);
    webService->processDeposit(transaction, event.tokenId);
}

void DepositsPaymentDialogController::onGatewayFailed(VerifiWebServiceEvent& event) {
    base::CrashReport::log("Verifi failed to process the payment: " + event.message);
    dialog()->setBusy(false);  // Submit stays disabled until the card is typed again
    if (mExpired) return startOver(MessagesResourceId::MsgDepositVerifiExpired);
    if (mAttemptIndex == 1) return showError(MessagesResourceId::MsgDepositNotCompleted);
    transaction->status = DepositTransactionStatus::Failed;
    startOver(MessagesResourceId::MsgDepositConnectionLost);
}

void DepositsPaymentDialogController::finish(std::string_view logLine, base::EventType<WizardEvent> next) {
    base::CrashReport::log(logLine);
    UnseenPayment::store(transaction->deposit, transaction->outcome());
    dialog()->setBusy(false);
    raise(next);
}

void DepositsPaymentDialogController::startOver(std::string_view messageId) {
    showError(messageId);
    raise(WizardEvent::RESET);
}

}  // namespace mobile
