/*
 * Builds the phone page for an entry order by adding rows from top to bottom, with the shared rows
 * coming from the base class and the rate, time in force and expiration from here.
 */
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
    // The controller for entry orders looks the rate field up as "rateEdit", so the id must stay
    // the same in both.
    addAmountBeside(caption(ViewResourceId::LbRate), makeMember<ui::FXNumberEditBox>("rateEdit"), false);
    addStopAndLimit();
    fields().addRow(
        {{caption(ViewResourceId::LbTimeInForce), nullptr, makeMember<ui::FXComboBox>("timeInForceCombo")},
         {caption(ViewResourceId::LbExpiration), nullptr, makeMember<ui::DatePicker>("expirationDatePicker")}});
}

}  // namespace mobile::phone
