#include "mobile/feeds/calendar/CalendarEventsView.h"

#include "mobile/feeds/calendar/CalendarEventListItemRenderer.h"
#include "stage/styles/ByDevice.h"
#include "ui/contracts/ControlId.h"

namespace mobile {

CalendarEventsView::CalendarEventsView() : listEvents(makeMember<ui::CheckedList>("listEvents")) {
    listEvents->setItemRenderer(stage::factory<CalendarEventListItemRenderer>());
    listEvents->setShowCheckMark(false);
    listEvents->setAllowMultipleSelection(false);
    listEvents->setHeight(stage::byDensity(200, 300, 400));
    setColumn({listEvents});
    setButtons({{ui::ControlId::CancelButton, "BtnCloseWindow"}});
}

}  // namespace mobile
