/*
 * Shows the result of the transfer through a DepositReceipt, with the trace number as its number,
 * and keeps the stored payment until the trader presses OK.
 */
#include "mobile/deposits/pages/ACHDepositsReceiptDialogController.h"

#include "base/CrashReport.h"
#include "mobile/deposits/pages/DepositReceipt.h"
#include "mobile/deposits/pages/UnseenPayment.h"
#include "mobile/shell/ViewConfig.h"

namespace mobile {

void ACHDepositsReceiptDialogController::initialize() {
    ACHDepositsDialogControllerBase::initialize();
    const auto& response = transaction->response;
    base::CrashReport::log("ACH Transaction result: " + response.resultCode);
    const DepositReceipt receipt{transaction->outcome(), transaction->deposit, transaction->billingAddress,
                                 depositConfig->accountType, response.traceNumber};
    receipt.showOn(*dialog(), *viewConfig().dateConverter);
    enableOK(true);
}

void ACHDepositsReceiptDialogController::onOK() {
    // Forgetting waits for OK because until then nothing shows that the trader has seen the
    // result.
    UnseenPayment::forget();
    ACHDepositsDialogControllerBase::onOK();
}

}  // namespace mobile
