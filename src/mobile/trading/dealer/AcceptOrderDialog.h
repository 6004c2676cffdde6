// The view of an AcceptOrderDialogController: the offered rate, large, and the time that is left.
#pragma once

#include "mobile/screens/ColumnPopup.h"

namespace mobile {

class AcceptOrderDialog final : public ColumnPopup {
public:
    AcceptOrderDialog();
};

}  // namespace mobile
