// A page with a Back button in its action bar.
#pragma once

#include "mobile/pages/TradingViewBase.h"
#include "ui/controls/FXButton.h"

namespace mobile {

class TitledChildView : public TradingViewBase {
public:
    TitledChildView();

    const std::shared_ptr<ui::FXButton> backButton;
};

}  // namespace mobile
