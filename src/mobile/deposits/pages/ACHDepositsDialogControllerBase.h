// The base of the pages of the bank-transfer wizard.
#pragma once

#include "mobile/deposits/pages/WizardDialogController.h"
#include "mobile/deposits/records/ACHDepositTransaction.h"

namespace mobile {

class ACHDepositsDialogControllerBase : public WizardDialogController {
public:
    std::shared_ptr<ACHDepositTransaction> transaction;  // set by the navigation before the page is shown
};

}  // namespace mobile
