// The page of one open position.
#pragma once

#include "mobile/details/PhoneRowDetailsView.h"

namespace mobile {

class TradeDetailsPhoneView final : public PhoneRowDetailsView {
public:
    TradeDetailsPhoneView();
};

}  // namespace mobile
