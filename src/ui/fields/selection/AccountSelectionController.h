// The account that a dialog works on, chosen by its name.
#pragma once

#include "ui/fields/selection/RowSelectionController.h"

namespace ui {

class AccountSelectionController : public RowSelectionController, public virtual IAccountSelectionController {
public:
    AccountSelectionController(std::shared_ptr<IFXComboBox> combo, model::FXDataModel& model);

    std::string accountId() const override;
    void setAccountId(std::string_view id) override;
};

}  // namespace ui
