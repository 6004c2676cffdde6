// Fills the page of one calendar event, and opens the page of its reminder.
#pragma once

#include "indicators/data/EconomicCalendarEvent.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class CalendarEventDetailsDialogController final : public ui::DialogControllerBase, private ApplicationAccess {
public:
    // A page of the main navigator on the phone, a popup on the tablet.
    static void show(indicators::EconomicCalendarEventRef event);

    indicators::EconomicCalendarEventRef event;  // set before the page is shown

    // Opens the reminder page above this one and returns its controller. For a past event it shows a message and
    // returns null.
    std::shared_ptr<ui::DialogControllerBase> showSetReminder();

    void initialize() override;
    void finalize() override;

private:
    base::Subscription mReminderClick;
};

}  // namespace mobile
