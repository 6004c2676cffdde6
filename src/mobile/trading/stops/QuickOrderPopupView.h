// The popup views for a stop or a limit, over a chart: the rate, whether it is in pips, and the trailing of a stop.
#pragma once

#include "mobile/screens/ColumnPopup.h"
#include "mobile/screens/IFormPopup.h"

namespace mobile {

class QuickOrderPopupView : public ColumnPopup, public IFormPopup {
public:
    // Without the focus on Cancel, an Enter too many does not discard the typed rate.
    stage::Button* refusalButton() const override { return nullptr; }
    stage::Button* leavingButton() const override { return ColumnPopup::refusalButton(); }

protected:
    QuickOrderPopupView(std::string_view titleId, bool trails);
};

class QuickStopOrderPopupView final : public QuickOrderPopupView {
public:
    QuickStopOrderPopupView();
};

class QuickLimitOrderPopupView final : public QuickOrderPopupView {
public:
    QuickLimitOrderPopupView();
};

}  // namespace mobile
