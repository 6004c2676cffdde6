#include "mobile/deposits/pages/DepositsReceitDialogController.h"

#include "mobile/deposits/pages/DepositReceipt.h"
#include "mobile/deposits/pages/UnseenPayment.h"
#include "mobile/shell/ViewConfig.h"

namespace mobile {

void DepositsReceitDialogController::initialize() {
    DepositsDialogControllerBase::initialize();
    showSteps({Step::COMPLETE, Step::COMPLETE, Step::COMPLETE});
    const DepositReceipt receipt{transaction->outcome(), transaction->deposit, transaction->billingAddress,
                                 depositConfig->accountType, transaction->order.orderNumber};
    receipt.showOn(*dialog(), *viewConfig().dateConverter);
    enableOK(true);
}

void DepositsReceitDialogController::onOK() {
    UnseenPayment::forget();
    DepositsDialogControllerBase::onOK();
}

}  // namespace mobile
