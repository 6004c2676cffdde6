#include "mobile/deposits/pages/DepositsReceitDialogController.h"

#include "config/texts/ViewResourceId.h"
#include "mobile/deposits/pages/DepositReceipt.h"

namespace mobile {
namespace {

DepositReceipt::Outcome cardOutcome(DepositTransactionStatus status) {
    using Text = config::ViewResourceId;
    if (status == DepositTransactionStatus::Completed)
        return {Text::LbDepositCompleted, Text::LbDepositCompletedInfo, true};
    if (status == DepositTransactionStatus::InReview)
        return {Text::LbDepositInReview, Text::LbDepositInReviewInfo, true};
    return {Text::LbDepositFailed, Text::LbDepositFailedInfo, false};
}

}  // namespace

void DepositsReceitDialogController::initialize() {
    DepositsDialogControllerBase::initialize();
    showSteps({Step::COMPLETE, Step::COMPLETE, Step::COMPLETE});
    const DepositReceipt receipt{cardOutcome(transaction->status), transaction->deposit,
                                 transaction->billingAddress, depositConfig->accountType,
                                 transaction->order.orderNumber};
    receipt.showOn(*dialog());
    enableOK(true);
}

}  // namespace mobile
