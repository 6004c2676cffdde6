// The last page of the card wizard: the deposit is completed, in review, or has failed.
#pragma once

#include "mobile/deposits/pages/DepositsDialogControllerBase.h"

namespace mobile {

class DepositsReceitDialogController final : public DepositsDialogControllerBase {
protected:
    void initialize() override;
    void onOK() override;
};

}  // namespace mobile
