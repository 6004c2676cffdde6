// The fields that open a position at the market.
#pragma once

#include "mobile/trading/forms/FormViews.h"
#include "mobile/trading/forms/SymbolDialogView.h"
#include "mobile/trading/orders/CreateOrderForm.h"

namespace mobile {

class CreateMarketOrderForm final : public CreateOrderForm {
public:
    CreateMarketOrderForm();
};

namespace phone {
using CreateMarketOrderView = FormPage<CreateMarketOrderForm, SymbolDialogView>;
}  // namespace phone

namespace tablet {
using CreateMarketOrderView = FormDialog<CreateMarketOrderForm>;
}  // namespace tablet

}  // namespace mobile
