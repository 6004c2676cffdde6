/*
 * Stacks the rows of the entry order form below the title and side that the base constructor has
 * already added.
 */
#include "mobile/trading/orders/CreateEntryOrderForm.h"

#include "config/texts/ViewResourceId.h"

namespace mobile {

using config::ViewResourceId;

CreateEntryOrderForm::CreateEntryOrderForm() : CreateOrderForm(ViewResourceId::TitleCreateEntry) {
    // One hint goes beside the amount, the other beside the pips check box.
    const auto costs = costHints();
    addRow({rateCell(), amountCell(costs.besideAmount)});
    addStopAndLimit(costs.second);
    addRow({timeInForceCell(), expirationCell()});
}

}  // namespace mobile
