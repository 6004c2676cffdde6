/*
 * Supplies the title, the side and the stop and limit rows that forms for new orders have in
 * common. The constructor adds the side first, so rows from derived forms always come below it.
 */
#include "mobile/trading/orders/CreateOrderForm.h"

#include "config/texts/DialogResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "ui/controls/numbers/FXNumberEditBox.h"

namespace mobile {

using config::ViewResourceId;

CreateOrderForm::CreateOrderForm(std::string_view titleId) {
    setTitleText(titleId);
    addWhole(sideToggle("sideToggle"));
}

void CreateOrderForm::addStopAndLimit(const Part& cost) {
    addRow({{checkBox("stopCheck", config::DialogResourceId::CheckStop), hint("stopRestrictionLabel"),
             control<ui::FXNumberEditBox>("stopRateEdit")},
            {checkBox("limitCheck", config::DialogResourceId::CheckLimit), hint("limitRestrictionLabel"),
             control<ui::FXNumberEditBox>("limitRateEdit")}});
    // The cell has no control of its own, which leaves room for the cost hint beside the check
    // box.
    addRow({{checkBox("inPipsCheck", ViewResourceId::CheckInPips), cost, nullptr}});
    addTrailingRow();
}

}  // namespace mobile
