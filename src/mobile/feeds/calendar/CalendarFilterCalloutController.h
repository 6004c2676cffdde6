// Shows the calendar filter in the callout of the filter button. The filter is stored when the callout closes.
#pragma once

#include "mobile/screens/CalloutController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/ApplicationAccess.h"
#include "stage/controls/Callout.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class CalendarFilterCalloutController final : public CalloutController, private ApplicationAccess {
public:
    using CalloutController::CalloutController;

protected:
    void initializeCallout() override {
        const auto filter = viewFactory().make(Screen::calendarFilter);
        filter->dialog()->show(callout().get());
    }
};

}  // namespace mobile
