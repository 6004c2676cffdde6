#include "mobile/feeds/calendar/CalendarReminderView.h"

#include "base/LocalizedText.h"

namespace mobile {

CalendarReminderView::CalendarReminderView() : list(stage::make<ui::CheckedList>()) {
    setActionBarVisible(true);
    setLogoVisible(false);
    setTitle(base::localizedText("TitleCalendarReminder"));
    list->setAllowMultipleSelection(false);
    list->setPercentWidth(100);
    list->setPercentHeight(100);
}

void CalendarReminderView::createChildren() {
    DialogView::createChildren();
    addElement(list);
}

}  // namespace mobile
