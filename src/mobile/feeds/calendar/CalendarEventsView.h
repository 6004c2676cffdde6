// The popup that lists the calendar events of one bar of a chart.
#pragma once

#include "mobile/screens/ColumnPopup.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

class CalendarEventsView final : public ColumnPopup {
public:
    CalendarEventsView();

    const std::shared_ptr<ui::CheckedList> listEvents;
};

}  // namespace mobile
