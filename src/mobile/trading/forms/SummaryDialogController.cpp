/*
 * Ties the row at the top of a phone page to one summary and returns the row's controller, already
 * supplied with view, renderer and data.
 */
#include "mobile/trading/forms/SummaryDialogController.h"

#include "mobile/tables/summary/SummaryDetailsController.h"
#include "mobile/trading/forms/PhoneDialogView.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/lists/DetailedListItemRenderer.h"

namespace mobile {

std::shared_ptr<ui::IFXController> SummaryDialogController::create(const ui::IFXDialog& dialog,
                                                                   const model::RowRef& summary, bool hedging) {
    const auto page = std::dynamic_pointer_cast<PhoneDialogView>(dialog.view());
    // The order of the tests matters: the renderer can only be asked for once the cast has shown
    // that the view is a phone page.
    if (!page || !page->renderer() || !summary) return nullptr;
    auto row = std::make_shared<SummaryDetailsController>(hedging, page->header());
    row->setView(*page->renderer());
    row->setRenderer(page->renderer());
    row->setRow(summary);
    row->setUpdatePeriod(
        SingleRowViewController::Milliseconds(0));  // the rates that are shown are those that are sent
    return row;
}

}  // namespace mobile
