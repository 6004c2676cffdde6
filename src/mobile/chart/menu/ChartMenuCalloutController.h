// Shows the chart menu of a tablet in a callout at the chart's customize button, and runs the trader's choice when
// the callout has closed.
#pragma once

#include "base/Subscriptions.h"
#include "mobile/shell/ApplicationAccess.h"
#include "stage/controls/DropDownController.h"

namespace mobile {

class ChartMenuCallout;
class ChartMenuCommandProcessor;

class ChartMenuCalloutController : private ApplicationAccess {
public:
    // The button must outlive it. Destroying it closes the callout.
    ChartMenuCalloutController(stage::Component& button, std::shared_ptr<ChartMenuCommandProcessor> processor);

    void toggle() { mDropDown.toggleDropDown(); }

private:
    std::shared_ptr<stage::Component> openCallout();
    void onClosed();

    stage::Component& mButton;
    const std::shared_ptr<ChartMenuCommandProcessor> mProcessor;
    std::shared_ptr<ChartMenuCallout> mCallout;
    base::Subscriptions mWhileOpen;
    stage::DropDownController mDropDown;
};

}  // namespace mobile
