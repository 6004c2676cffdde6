#include "mobile/trading/entries/ChangeEntryOrderForm.h"

#include "config/texts/ViewResourceId.h"

namespace mobile {

using config::ViewResourceId;

ChangeEntryOrderForm::ChangeEntryOrderForm() {
    setTitleText(ViewResourceId::BtnChangeOrder);
    const auto costs = costHints();
    addRow({rateCell(costs.second), amountCell(costs.besideAmount)});
    // It is the order itself that trails, not a stop of it.
    expose("trailingGroup", *addTrailingRow("LbTrailingRateStep", "LbTrailingRate"));
}

}  // namespace mobile
