// The controller of the page that changes one entry order.
#pragma once

#include "ui/dialogs/ChangeEntryDialogControllerBase.h"

namespace mobile {

class ChangeEntryOrderDialogController final : public ui::ChangeEntryDialogControllerBase {
protected:
    void createControllers() override;

private:
    void addFigures();
};

}  // namespace mobile
