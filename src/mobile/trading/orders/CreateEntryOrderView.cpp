#include "mobile/trading/orders/CreateEntryOrderView.h"

#include "config/texts/ViewResourceId.h"
#include "mobile/trading/FieldRows.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/controls/pickers/FXComboBox.h"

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
