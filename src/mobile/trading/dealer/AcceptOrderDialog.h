// The view of an AcceptOrderDialogController: the order, the offered rate, large, and the time that is left.
#pragma once

#include "mobile/screens/ColumnPopup.h"
#include "mobile/screens/ReturningPopup.h"

namespace mobile {

class AcceptOrderDialog final : public ColumnPopup, public ReturningPopup {
public:
    AcceptOrderDialog();
};

}  // namespace mobile
