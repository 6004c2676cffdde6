// The row of a calendar event beside a symbol: without an arrow, and with its border lines at the top.
#pragma once

#include "mobile/feeds/calendar/CalendarItemRenderer.h"

namespace mobile {

class CalendarShortItemRenderer final : public CalendarItemRenderer {
public:
    CalendarShortItemRenderer() { addStyleType("CalendarShortItemRenderer"); }

protected:
    void createChildren() override;
    void renderBackground(double width, double height) override;
};

}  // namespace mobile
