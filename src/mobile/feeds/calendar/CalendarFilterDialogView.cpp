#include "mobile/feeds/calendar/CalendarFilterDialogView.h"

#include "base/LocalizedText.h"
#include "mobile/feeds/calendar/CalendarFilterItemRenderer.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/AdvancedListGroupItemRenderer.h"

namespace mobile {

CalendarFilterDialogView::CalendarFilterDialogView() : list(stage::make<ui::CheckedList>()) {
    setActionBarVisible(true);
    setLogoVisible(false);
    setTitle(base::localizedText("TitleCalendarFilter"));
    list->setItemRenderer(stage::factory<CalendarFilterItemRenderer>());
    list->setGroupHeight(ui::AdvancedListGroupItemRenderer::defaultHeight());
    list->setItemHeight(stage::byDensity(44, 66, 88));
    list->setPercentWidth(100);
    list->setPercentHeight(100);
}

void CalendarFilterDialogView::createChildren() {
    DialogView::createChildren();
    addElement(list);
}

}  // namespace mobile
