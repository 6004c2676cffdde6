#include "mobile/chart/menu/ChartMenuCallout.h"

#include "stage/styles/ByDevice.h"
#include "ui/controls/tabs/EntViewNavigator.h"

namespace mobile {

ChartMenuCallout::ChartMenuCallout() : navigator(stage::make<ui::EntViewNavigator>()) {
    setStyleName("popupMenuCallout");
    setPlacement({Position::after, Position::start});
    setMinWidth(stage::byDensity(450, 450, 900));
    navigator->setPercentWidth(100);
    navigator->setPercentHeight(100);
    navigator->setTransitionsEnabled(false);
    addElement(navigator);
}

}  // namespace mobile
