// The view of a ui::WaitDealerAnswerDialogController.
#pragma once

#include "mobile/screens/ColumnPopup.h"
#include "mobile/screens/ReturningPopup.h"

namespace mobile {

class WaitDealerAnswerDialog final : public ColumnPopup, public ReturningPopup {
public:
    WaitDealerAnswerDialog();
};

}  // namespace mobile
