// The view of a ui::WaitDealerAnswerDialogController.
#pragma once

#include "mobile/screens/ColumnPopup.h"

namespace mobile::phone {

class WaitDealerAnswerDialog final : public ColumnPopup {
public:
    WaitDealerAnswerDialog();
};

}  // namespace mobile::phone
