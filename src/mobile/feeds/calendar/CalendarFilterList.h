// The check marks of the calendar filter. The list fills its parent.
#pragma once

#include "mobile/feeds/calendar/CalendarFilterItemRenderer.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/AdvancedListGroupItemRenderer.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

class CalendarFilterList final : public ui::CheckedList {
public:
    CalendarFilterList() {
        setItemRenderer(stage::factory<CalendarFilterItemRenderer>());
        setGroupHeight(ui::AdvancedListGroupItemRenderer::defaultHeight());
        setItemHeight(stage::byDensity(44, 66, 88));
        setPercentWidth(100);
        setPercentHeight(100);
    }
};

}  // namespace mobile
