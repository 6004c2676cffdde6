// The page that places an order which waits for its rate.
#pragma once

#include "mobile/trading/orders/CreateOrderView.h"

namespace mobile::phone {

class CreateEntryOrderView final : public CreateOrderView {
public:
    CreateEntryOrderView();
};

}  // namespace mobile::phone
