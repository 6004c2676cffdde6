// The offer of another rate by the dealer, with the digits that the order's symbol has.
#pragma once

#include "ui/dialogs/AcceptOrderDialogControllerBase.h"

namespace mobile {

class AcceptOrderDialogController final : public ui::AcceptOrderDialogControllerBase {
protected:
    void createControllers() override;
};

}  // namespace mobile
