// The content of a phone's dialog page. Beneath its last field it leaves room for the bar of buttons, which lies
// over it.
#pragma once

#include "ui/controls/views/DialogPaddings.h"
#include "ui/controls/views/TradingDialogLayout.h"

namespace ui {

class PhoneDialogContent : public TradingDialogContent {
public:
    PhoneDialogContent() {
        auto* rows = layoutAs<stage::VerticalLayout>();
        auto padding = rows->padding();
        padding.bottom += DialogPaddings::inst().actionHeight;
        rows->setPadding(padding);
    }
};

}  // namespace ui
