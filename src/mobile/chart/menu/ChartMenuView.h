// The page of the chart menu.
#pragma once

#include "mobile/pages/TitledChildView.h"

namespace mobile {

class ChartMenuContainer;

class ChartMenuView : public TitledChildView {
public:
    ChartMenuView();

    const std::shared_ptr<ChartMenuContainer> menu;
};

// The first page in the tablet's callout.
class TabletChartMenuView final : public ChartMenuView {
public:
    TabletChartMenuView() { setActionBarVisible(false); }
};

}  // namespace mobile
