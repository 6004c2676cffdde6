// The view of a ui::WaitDealerAnswerDialogController.
#pragma once

#include "mobile/screens/ColumnPopup.h"

namespace mobile {

class WaitDealerAnswerDialog final : public ColumnPopup {
public:
    WaitDealerAnswerDialog();
};

}  // namespace mobile
