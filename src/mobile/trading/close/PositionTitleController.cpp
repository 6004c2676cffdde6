/*
 * Keeps a dialog's title in step with the selected position. Changes of the selection and updates
 * of its table both lead to update, which rewrites the title only if the description differs.
 */
#include "mobile/trading/close/PositionTitleController.h"

#include "mobile/tables/RowDescription.h"
#include "mobile/trading/forms/DialogTitle.h"
#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/fields/selection/IRowSelectionController.h"

namespace mobile {

PositionTitleController::PositionTitleController(ui::IFXDialog& dialog,
                                                 std::shared_ptr<ui::IRowSelectionController> positions)
    : mDialog(dialog), mPositions(std::move(positions)), mTitle(dialog.title()) {}

void PositionTitleController::initialize() {
    BaseController::initialize();
    mUpdates += mPositions->subscribe(ui::FXChangeEvent::CHANGE, [this](ui::FXChangeEvent&) { update(); });
    if (auto* table = mPositions->table()) mUpdates += table->rows().subscribe(*this);
    update();
}

void PositionTitleController::finalize() {
    mUpdates.clear();
    BaseController::finalize();
}

void PositionTitleController::update() {
    const auto position = mPositions->row();
    if (!position) return;
    auto description = describeWithId(*position);
    // Updates of other rows in the table arrive here too, and mostly end at this test.
    if (description == mDescription) return;
    mDescription = std::move(description);
    // Starting from the bare title keeps the former description out of the new one.
    mDialog.setTitle(mTitle);
    addSymbolToTitle(mDialog, mDescription);
}

}  // namespace mobile
