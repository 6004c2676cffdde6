// The page that opens a position at the market.
#pragma once

#include "mobile/trading/orders/CreateOrderView.h"

namespace mobile::phone {

class CreateMarketOrderView final : public CreateOrderView {
public:
    CreateMarketOrderView();
};

}  // namespace mobile::phone
