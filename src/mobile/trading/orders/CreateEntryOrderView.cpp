#include "mobile/trading/orders/CreateEntryOrderView.h"

#include "config/ViewResourceId.h"
#include "mobile/trading/FieldRows.h"
#include "ui/controls/DatePicker.h"
#include "ui/controls/FXComboBox.h"
#include "ui/controls/FXNumberEditBox.h"

namespace mobile::phone {

using config::ViewResourceId;

CreateEntryOrderView::CreateEntryOrderView() : CreateOrderView(ViewResourceId::TitleCreateEntry) {
    addSide();
    addAmountBeside(caption(ViewResourceId::LbRate), control<ui::FXNumberEditBox>("rateEdit"), false);
    addStopAndLimit();
    fields().addRow(
        {{caption(ViewResourceId::LbTimeInForce), nullptr, control<ui::FXComboBox>("timeInForceCombo")},
         {caption(ViewResourceId::LbExpiration), nullptr, control<ui::DatePicker>("expirationDatePicker")}});
}

}  // namespace mobile::phone
