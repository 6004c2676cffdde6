// The last page of the bank-transfer wizard: the transfer is approved or declined, or the answer says neither.
#pragma once

#include "mobile/deposits/pages/ACHDepositsDialogControllerBase.h"

namespace mobile {

class ACHDepositsReceiptDialogController final : public ACHDepositsDialogControllerBase {
protected:
    void initialize() override;
    void onOK() override;
};

}  // namespace mobile
