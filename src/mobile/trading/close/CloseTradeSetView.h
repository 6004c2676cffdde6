// The page that closes all positions of a symbol, or those of one side.
#pragma once

#include "mobile/trading/PhoneDialogView.h"

namespace mobile::phone {

class CloseTradeSetView final : public PhoneDialogView {
public:
    CloseTradeSetView();
};

}  // namespace mobile::phone
