// The controller of the page that closes a position: amount, order type and time in force.
#pragma once

#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/CloseTradeDialogControllerBase.h"

namespace mobile {

class CloseTradeDialogController final : public ui::CloseTradeDialogControllerBase, private ApplicationAccess {
public:
    using CloseTradeDialogControllerBase::CloseTradeDialogControllerBase;

protected:
    void createControllers() override;
};

}  // namespace mobile
