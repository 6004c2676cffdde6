// The fields that change an entry order: its rate, its amount, and how it trails.
#pragma once

#include "mobile/trading/entries/OrderRow.h"
#include "mobile/trading/forms/FormViews.h"

namespace mobile {

class ChangeEntryOrderForm final : public FieldRows {
public:
    ChangeEntryOrderForm();
};

namespace phone {
using ChangeEntryOrderView = FormPage<ChangeEntryOrderForm, WithOrderRow<PhoneDialogView>>;
}  // namespace phone

namespace tablet {
using ChangeEntryOrderView = FormDialog<ChangeEntryOrderForm>;
}  // namespace tablet

}  // namespace mobile
