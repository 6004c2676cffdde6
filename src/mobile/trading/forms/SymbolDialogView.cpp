/*
 * Makes the rate row renderer that pages with this view's cache id share.
 */
#include "mobile/trading/forms/SymbolDialogView.h"

#include "mobile/tables/rates/RateListItemRenderer.h"

namespace mobile {

std::shared_ptr<ui::DetailedListItemRenderer> SymbolDialogView::createRenderer() const {
    return stage::make<RateListItemRenderer>();
}

}  // namespace mobile
