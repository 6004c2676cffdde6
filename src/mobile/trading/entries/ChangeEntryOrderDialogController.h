// The controller of the page that changes one entry order.
#pragma once

#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/ChangeEntryDialogControllerBase.h"

namespace mobile {

class ChangeEntryOrderDialogController final : public ui::ChangeEntryDialogControllerBase,
                                               private ApplicationAccess {
protected:
    void createControllers() override;

private:
    void addFigures();
};

}  // namespace mobile
