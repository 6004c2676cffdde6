// The list of alerts in a popup whose view declares "actionsList". OK clears the list, Cancel leaves it.
#pragma once

#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class ActionsDialogController final : public ui::DialogControllerBase, private ApplicationAccess {
protected:
    void initialize() override;
    void onOK() override;
};

}  // namespace mobile
