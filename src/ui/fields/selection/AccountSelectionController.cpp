/*
 * Lists the model's accounts by name in a combo box, translates between the selected row and its
 * account id, and shows customers an additional kind of account in reports.
 */
#include "ui/fields/selection/AccountSelectionController.h"

#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/fields/selection/AccountReportSelectionController.h"

namespace ui {

AccountSelectionController::AccountSelectionController(std::shared_ptr<IFXComboBox> combo,
                                                       model::FXDataModel& model)
    : RowSelectionController(std::move(combo), model, model.accounts(), "accountName") {
    // Needs this->, because the parameter of the same name hides the method and has already been
    // moved from.
    this->combo().setVisibleCount(5);
}

std::string AccountSelectionController::accountId() const {
    const auto account = row();
    return account ? account->getString("accountId") : "";
}

// An unknown id or a missing table leaves the selection as it was.
void AccountSelectionController::setAccountId(std::string_view id) {
    if (!table()) return;
    if (const auto account = table()->findRow("accountId", id)) setRow(account);
}

bool AccountReportSelectionController::isRowVisible(const model::RowRef& account) const {
    constexpr std::string_view managedKind = "38";  // those that the default filter hides
    if (mUserKind == model::UserKind::Customer && account->getString("kind") == managedKind) return true;
    return AccountSelectionController::isRowVisible(account);
}

}  // namespace ui
