// The fields of the page that closes a position: how much of it, and how.
#pragma once

#include "ui/dialogs/CloseTradeDialogControllerBase.h"

namespace mobile {

class CloseTradeDialogController final : public ui::CloseTradeDialogControllerBase {
public:
    using CloseTradeDialogControllerBase::CloseTradeDialogControllerBase;

protected:
    void createControllers() override;
};

}  // namespace mobile
