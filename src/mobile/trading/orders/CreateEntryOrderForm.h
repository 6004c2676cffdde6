// The fields that place an entry order.
#pragma once

#include "mobile/trading/forms/FormViews.h"
#include "mobile/trading/forms/SymbolDialogView.h"
#include "mobile/trading/orders/CreateOrderForm.h"

namespace mobile {

class CreateEntryOrderForm final : public CreateOrderForm {
public:
    CreateEntryOrderForm();
};

namespace phone {
using CreateEntryOrderView = FormPage<CreateEntryOrderForm, SymbolDialogView>;
}  // namespace phone

namespace tablet {
using CreateEntryOrderView = FormDialog<CreateEntryOrderForm>;
}  // namespace tablet

}  // namespace mobile
