// Fills the page of one calendar event, and opens the page of its reminder.
#pragma once

#include "indicators/data/EconomicCalendarEvent.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class CalendarEventDetailsDialogController final : public ui::DialogControllerBase {
public:
    static void show(indicators::EconomicCalendarEventRef event);  // on the main navigator

    void initialize() override;
    void finalize() override;

private:
    void showSetReminder();

    base::Subscription mReminderClick;
    indicators::EconomicCalendarEventRef mEvent;
};

}  // namespace mobile
