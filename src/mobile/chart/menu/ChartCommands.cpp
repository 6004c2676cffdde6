#include "mobile/chart/menu/ChartCommands.h"

#include "base/DeviceClass.h"
#include "chart/control/ChartControl.h"
#include "mobile/chart/commands/ChartMenuCommandProcessor.h"
#include "mobile/chart/commands/ChartShortcutsToolbar.h"
#include "mobile/chart/commands/IChartPage.h"
#include "mobile/chart/menu/ChartMenuCalloutController.h"
#include "mobile/chart/menu/ChartMenuViewController.h"
#include "mobile/chart/screen/ChartContainer.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/controls/Button.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/IconButtonBar.h"

namespace mobile {

ChartCommands::ChartCommands() : mProcessor(std::make_shared<ChartMenuCommandProcessor>()) {}

ChartCommands::~ChartCommands() = default;

void ChartCommands::initialize(ChartContainer& container) {
    mToolbar = std::make_unique<ChartShortcutsToolbar>(*container.shortcutsBar, *mProcessor);
    if (!base::DeviceClass::current().isPhone())
        mCallout = std::make_unique<ChartMenuCalloutController>(*container.customizeButton, mProcessor);
}

void ChartCommands::bind(const std::shared_ptr<ChartViewController>& chart, stage::Component& page) {
    mProcessor->bind(chart, dynamic_cast<IChartPage&>(page));
    mToolbar->bind(*chart, page);
    mMenuButton = chart->chartContainer().customizeButton->subscribe(
        stage::click, [this, &chart = *chart](base::Event&) { openMenu(chart); });
    mProcessor->executePendingCommand();
}

void ChartCommands::finalize() {
    mMenuButton.end();
    mCallout.reset();
    mToolbar.reset();
    mProcessor->pageCovered();
}

void ChartCommands::openMenu(const ChartViewController& chart) {
    if (!chart.isAttached() || !chart.control().instrument()) return;
    if (mCallout) return mCallout->toggle();
    if (application().view().navigator().isAskedToChange()) return;  // a second tap
    mProcessor->menuOpened();
    viewFactory().make(Screen::chartMenu)->setProcessor(mProcessor);
}

}  // namespace mobile
