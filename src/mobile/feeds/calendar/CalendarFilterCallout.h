// The tablet's calendar filter: the list of check marks in a callout of the filter button.
#pragma once

#include "mobile/feeds/calendar/CalendarFilterList.h"
#include "stage/controls/Callout.h"

namespace mobile {

class CalendarFilterCallout final : public stage::Callout {
public:
    CalendarFilterCallout() {
        setPlacement({.vertical = Position::after});
        setMinWidth(stage::byDensity(300, 450, 600));
        addElement(makeMember<CalendarFilterList>("list"));
    }
};

}  // namespace mobile
