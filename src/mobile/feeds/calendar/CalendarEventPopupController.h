// The tablet's popup for one calendar event. Its navigator holds the event's page and, on request, the reminder
// page.
#pragma once

#include "base/Subscriptions.h"
#include "indicators/data/EconomicCalendarEvent.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace stage {
class ViewNavigator;
}

namespace mobile {

class CalendarEventDetailsDialogController;

class CalendarEventPopupController final : public ui::DialogControllerBase, private ApplicationAccess {
public:
    indicators::EconomicCalendarEventRef event;  // set before the popup is shown

protected:
    void initialize() override;
    void finalize() override;
    void onCancel() override;

private:
    stage::ViewNavigator& pages() const;
    void openReminder();

    std::shared_ptr<CalendarEventDetailsDialogController> mDetails;
    std::shared_ptr<ui::DialogControllerBase> mReminder;  // null unless its page is open
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
