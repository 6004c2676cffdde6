// The popup views for a stop or a limit, over a chart: the rate, whether it is in pips, and the trailing of a stop.
#pragma once

#include "mobile/screens/ColumnPopup.h"

namespace mobile {

class QuickOrderPopupView : public ColumnPopup {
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
