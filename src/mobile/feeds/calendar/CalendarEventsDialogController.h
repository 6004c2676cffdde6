// Lists the calendar events of one bar of a chart. The caller sets both members before it shows the dialog.
#pragma once

#include "indicators/data/EconomicCalendarEvent.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class CalendarEventsDialogController final : public ui::DialogControllerBase {
public:
    std::vector<indicators::EconomicCalendarEventRef> events;
    std::string title;

    void initialize() override;
};

}  // namespace mobile
