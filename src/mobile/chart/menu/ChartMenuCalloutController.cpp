#include "mobile/chart/menu/ChartMenuCalloutController.h"

#include "base/Lifetime.h"
#include "base/ports/Ports.h"
#include "mobile/chart/commands/ChartMenuCommandProcessor.h"
#include "mobile/chart/commands/ToolSelection.h"
#include "mobile/chart/menu/ChartMenuCallout.h"
#include "mobile/chart/menu/ChartMenuContainerEvent.h"
#include "mobile/chart/menu/ChartMenuViewController.h"
#include "mobile/screens/IViewFactory.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

ChartMenuCalloutController::ChartMenuCalloutController(stage::Component& button,
                                                       std::shared_ptr<ChartMenuCommandProcessor> processor)
    : mButton(button),
      mProcessor(std::move(processor)),
      mDropDown(button, [this] { return openCallout(); }, [this] { onClosed(); }) {}

std::shared_ptr<stage::Component> ChartMenuCalloutController::openCallout() {
    mCallout = stage::make<ChartMenuCallout>();
    auto& pages = *mCallout->navigator;
    mProcessor->menuOpened();
    viewFactory().make(Screen::chartMenu, pages)->setProcessor(mProcessor);
    mWhileOpen += pages.subscribe(ui::complete, [this](base::Event&) { mDropDown.closeDropDown(); });
    // Only the pages of drawing tools are shown inside the callout.
    mWhileOpen += mCallout->subscribe(ChartMenuContainerEvent::COMMAND, [this](ChartMenuContainerEvent& event) {
        if (!ToolSelection::isGroup(event.command)) mDropDown.closeDropDown();
    });
    mCallout->open(mButton);
    return mCallout;
}

void ChartMenuCalloutController::onClosed() {
    mWhileOpen.clear();
    base::destroyLater(ports().loop, mCallout);
    mProcessor->executePendingCommand();
}

}  // namespace mobile
