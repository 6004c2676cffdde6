#include "mobile/deposits/pages/UnseenPayment.h"

#include "base/AsciiCase.h"
#include "base/LocalStore.h"
#include "base/LocalizedText.h"
#include "base/Log.h"
#include "base/Record.h"
#include "base/TimeZoneManager.h"
#include "mobile/deposits/pages/DepositReceipt.h"
#include "mobile/deposits/pages/WizardDialogController.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"

namespace mobile {
namespace {

std::shared_ptr<base::StoredValues> storedPayments() {
    return TradingApplication::instance().options().stores().open("AmbrelPayments");
}

// Servers accept a login in upper and lower case.
std::string payer() { return base::toLower(TradingApplication::instance().options().user()); }

void write(base::StoredValues& payments) {
    if (const auto written = payments.flush(); !written)
        base::Log::error("Failed to store the state of a payment: " + written.error().text);
}

std::shared_ptr<base::Item> find() {
    if (!TradingApplication::instance().session()) return nullptr;
    return storedPayments()->get(payer()).object<base::Item>();
}

}  // namespace

void UnseenPayment::store(const Deposit& deposit, DepositOutcome outcome) {
    const auto payments = storedPayments();
    payments->set(payer(),
                  std::make_shared<base::Record>(base::Record{
                      {"outcome", static_cast<int>(outcome)},
                      {"amount", deposit.amount},
                      {"currency", deposit.currency},
                      {"time", base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(deposit.sentAt)},
                  }));
    write(*payments);
}

void UnseenPayment::forget() {
    const auto payments = storedPayments();
    if (payments->remove(payer())) write(*payments);
}

bool UnseenPayment::exists() { return find() != nullptr; }

void UnseenPayment::tell() {
    const auto payment = find();
    if (!payment) return;
    const auto texts = DepositReceipt::textsOf(static_cast<DepositOutcome>(payment->get("outcome").toInt()));
    const auto time = payment->get("time");
    const auto what =
        DepositReceipt::amountText(payment->get("amount").toNumber(), payment->get("currency").toText()) +
        (time.time() ? "\n" + DepositReceipt::dateText(*time.time(),
                                                       *TradingApplication::instance().viewConfig().dateConverter)
                     : "");
    MobileAlertFactory::show(what + "\n\n" + base::localizedText(texts.descriptionId),
                             {.titleId = texts.statusId,
                              .topic = WizardDialogController::messageTopic,
                              .closed = [](auto) { forget(); }});
}

}  // namespace mobile
