// A message and two buttons beside each other.
#pragma once

#include "mobile/screens/ColumnPopup.h"

namespace mobile {

class OrderConfirmationView final : public ColumnPopup {
public:
    OrderConfirmationView();
};

}  // namespace mobile
