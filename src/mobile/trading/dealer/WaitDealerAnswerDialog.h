// The view of a ui::WaitDealerAnswerDialogController.
#pragma once

#include "mobile/trading/TradingPopup.h"

namespace mobile::phone {

class WaitDealerAnswerDialog final : public TradingPopup {
public:
    WaitDealerAnswerDialog();
};

}  // namespace mobile::phone
