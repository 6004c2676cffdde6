// Connects the chart of one details page to its menu and its shortcut toolbar. It lives as long as the page's
// controller, so that a choice in the menu can wait for the page to return.
#pragma once

#include <memory>

#include "base/Subscription.h"
#include "mobile/shell/ApplicationAccess.h"

namespace stage {
class Component;
}

namespace mobile {

class ChartContainer;
class ChartMenuCalloutController;
class ChartMenuCommandProcessor;
class ChartShortcutsToolbar;
class ChartViewController;

class ChartCommands : private ApplicationAccess {
public:
    ChartCommands();
    ~ChartCommands();

    void initialize(ChartContainer& container);  // shows the shortcuts
    // The chart has started. The page must be an IChartPage. Runs what the trader chose while it was covered.
    void bind(const std::shared_ptr<ChartViewController>& chart, stage::Component& page);
    void finalize();  // before the container or the page's view is released

private:
    void openMenu(const ChartViewController& chart);

    const std::shared_ptr<ChartMenuCommandProcessor> mProcessor;
    std::unique_ptr<ChartShortcutsToolbar> mToolbar;
    std::unique_ptr<ChartMenuCalloutController> mCallout;  // on a tablet
    base::Subscription mMenuButton;
};

}  // namespace mobile
