// The account of a report: a customer also sees those on which nobody trades any more.
#pragma once

#include "model/enums/UserKind.h"
#include "ui/fields/selection/AccountSelectionController.h"

namespace ui {

class AccountReportSelectionController final : public AccountSelectionController {
public:
    AccountReportSelectionController(std::shared_ptr<IFXComboBox> combo, model::FXDataModel& model,
                                     model::UserKind userKind)
        : AccountSelectionController(std::move(combo), model), mUserKind(userKind) {}

    bool isRowVisible(const model::RowRef& account) const override;

private:
    const model::UserKind mUserKind;
};

}  // namespace ui
