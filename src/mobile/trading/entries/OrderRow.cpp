/*
 * Connects the header and the renderer of a phone page with an order, so that a details controller
 * can fill the row.
 */
#include "mobile/trading/entries/OrderRow.h"

#include "mobile/tables/orders/OrderDetailsController.h"
#include "mobile/tables/orders/OrderListItemRenderer.h"
#include "ui/contracts/IFXDialog.h"

namespace mobile {

std::shared_ptr<ui::DetailedListItemRenderer> OrderRow::createRenderer() {
    return stage::make<OrderListItemRenderer>();
}

std::shared_ptr<ui::IFXController> OrderRow::createController(const ui::IFXDialog& dialog,
                                                              const model::RowRef& order) {
    const auto page = std::dynamic_pointer_cast<PhoneDialogView>(dialog.view());
    // A view that is no phone page fails the cast and gives null, as do a page without a renderer
    // and a missing order. Callers test the result before they register it.
    if (!page || !page->renderer() || !order) return nullptr;
    auto row = std::make_shared<OrderDetailsController>(page->header());
    row->setView(*page->renderer());
    row->setRenderer(page->renderer());
    row->setRow(order);
    return row;
}

}  // namespace mobile
