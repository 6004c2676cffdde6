#include "mobile/trading/orders/CreateEntryOrderForm.h"

#include "config/texts/ViewResourceId.h"

namespace mobile {

using config::ViewResourceId;

CreateEntryOrderForm::CreateEntryOrderForm() : CreateOrderForm(ViewResourceId::TitleCreateEntry) {
    addRow({rateCell(), amountCell(hint("usedMarginLabel"))});
    addStopAndLimit();
    addRow({timeInForceCell(), expirationCell()});
}

}  // namespace mobile
