// A message and two buttons beside each other.
#pragma once

#include "mobile/screens/ColumnPopup.h"
#include "stage/controls/Button.h"

namespace mobile {

class OrderConfirmationView final : public ColumnPopup {
public:
    OrderConfirmationView();

    stage::Button* refusalButton() const override { return dynamic_cast<stage::Button*>(member("buttonLeft")); }
};

}  // namespace mobile
