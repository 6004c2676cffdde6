// The base of the pages of the card wizard: their transaction and the indicator of their three steps.
#pragma once

#include <array>

#include "mobile/deposits/pages/WizardDialogController.h"
#include "mobile/deposits/records/DepositTransaction.h"
#include "ui/lists/PagerControlItemData.h"

namespace mobile {

class DepositsDialogControllerBase : public WizardDialogController {
public:
    std::shared_ptr<DepositTransaction> transaction;  // set with `depositConfig`

protected:
    using Step = ui::PagerControlItemData;

    void showSteps(const std::array<Step::State, 3>& states);  // address, payment, receipt
};

}  // namespace mobile
