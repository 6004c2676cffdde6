#include "mobile/deposits/pages/ACHDepositsReceiptDialogController.h"

#include "base/CrashReport.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/deposits/pages/DepositReceipt.h"

namespace mobile {
namespace {

DepositReceipt::Outcome transferOutcome(const ACHDepositTransaction::Response& response) {
    using Text = config::ViewResourceId;
    if (response.isApproved()) return {Text::LbACHTransactionApproved, Text::LbACHTransactionApprovedDesc, true};
    if (response.isDeclined()) return {Text::LbDepositFailed, Text::LbACHTransactionDeclinedDesc, false};
    return {"LbDepositStatusUnknown", "LbDepositStatusUnknownInfo", false};
}

}  // namespace

void ACHDepositsReceiptDialogController::initialize() {
    ACHDepositsDialogControllerBase::initialize();
    const auto& response = transaction->response;
    base::CrashReport::log("ACH Transaction result: " + response.resultCode);
    const DepositReceipt receipt{transferOutcome(response), transaction->deposit, transaction->billingAddress,
                                 depositConfig->accountType, response.traceNumber};
    receipt.showOn(*dialog());
    enableOK(true);
}

}  // namespace mobile
