// The view of an AcceptOrderDialogController: the offered rate, large, and the time that is left.
#pragma once

#include "mobile/trading/TradingPopup.h"

namespace mobile {

class AcceptOrderDialog final : public TradingPopup {
public:
    AcceptOrderDialog();
};

}  // namespace mobile
