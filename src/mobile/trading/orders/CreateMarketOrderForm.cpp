/*
 * Stacks the rows of the market order form, from the live rate down to a cost disclaimer, below
 * the title and side from the base constructor.
 */
#include "mobile/trading/orders/CreateMarketOrderForm.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/text/Label.h"

namespace mobile {

using config::ViewResourceId;

CreateMarketOrderForm::CreateMarketOrderForm() : CreateOrderForm(ViewResourceId::BtnCreateMarketOrder) {
    addLiveRate();
    const auto costs = costHints();
    addRow({amountCell(costs.besideAmount), orderTypeCell()});
    addStopAndLimit(costs.second);
    addRow({marketRangeCell(), timeInForceCell()});

    auto disclaimer = stage::make<stage::Label>(base::localizedText(ViewResourceId::LbCostDisclaimer));
    disclaimer->setStyleName("orderCaption");
    disclaimer->setMaxDisplayedLines(0);
    // The box around the label is exposed by its id because CreateMarketOrderDialogController
    // shows or hides it under that name.
    const auto box = addWhole(disclaimer);
    box->setId("costDisclaimerBox");
    expose(box->id(), *box);
}

}  // namespace mobile
