// The page that closes a position, or a part of it.
#pragma once

#include "mobile/trading/PhoneDialogView.h"

namespace mobile::phone {

class CloseTradeView final : public PhoneDialogView {
public:
    CloseTradeView();
};

using CloseByOpenView = CloseTradeView;  // an opposite order needs the same fields

}  // namespace mobile::phone
