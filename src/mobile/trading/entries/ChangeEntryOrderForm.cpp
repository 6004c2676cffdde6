#include "mobile/trading/entries/ChangeEntryOrderForm.h"

#include "config/texts/ViewResourceId.h"

namespace mobile {

using config::ViewResourceId;

ChangeEntryOrderForm::ChangeEntryOrderForm() {
    setTitleText(ViewResourceId::BtnChangeOrder);
    addRow({rateCell(hint("currencyPerPointLabel")), amountCell(hint("usedMarginLabel"))});
    expose("trailingGroup", *addTrailingRow());
}

}  // namespace mobile
