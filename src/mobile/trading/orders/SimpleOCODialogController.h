// The fields of the page for a pair of OCO orders. These orders carry no stop and no limit.
#pragma once

#include "ui/dialogs/SimpleOCODialogControllerBase.h"

namespace mobile {

class SimpleOCODialogController final : public ui::SimpleOCODialogControllerBase {
protected:
    void createControllers() override;
};

}  // namespace mobile
