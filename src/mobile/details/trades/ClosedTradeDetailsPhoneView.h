// The page of one closed position.
#pragma once

#include "mobile/details/PhoneRowDetailsView.h"

namespace mobile {

class ClosedTradeDetailsPhoneView final : public PhoneRowDetailsView {
public:
    ClosedTradeDetailsPhoneView();
};

}  // namespace mobile
