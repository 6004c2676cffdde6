// The page that places an entry order.
#pragma once

#include "mobile/trading/orders/CreateOrderView.h"

namespace mobile::phone {

class CreateEntryOrderView final : public CreateOrderView {
public:
    CreateEntryOrderView();
};

}  // namespace mobile::phone
