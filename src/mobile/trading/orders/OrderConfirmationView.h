// A message and two buttons beside each other.
#pragma once

#include "ui/controls/PopupDialogView.h"

namespace mobile {

class OrderConfirmationView final : public ui::PopupDialogView {
public:
    OrderConfirmationView();
};

}  // namespace mobile
