// The view of an IdleLogoutWarningController.
#pragma once

#include "ui/controls/views/TradingDialogView.h"

namespace mobile {

class IdleLogoutWarningView final : public ui::TradingDialogView {
public:
    IdleLogoutWarningView();
};

}  // namespace mobile
