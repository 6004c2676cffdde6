#include "mobile/feeds/calendar/CalendarRemindersListView.h"

#include "base/LocalizedText.h"
#include "mobile/feeds/calendar/CalendarEventListItemRenderer.h"
#include "mobile/screens/BackButton.h"
#include "ui/controls/ImageSeparator.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

CalendarRemindersListView::CalendarRemindersListView()
    : backButton(makeBackButton()),
      selectAllButton(stage::make<ui::FXButton>()),
      deleteBar(stage::make<ui::DialogActionGroup>()) {
    setTitle(base::localizedText("TitleCalendarReminders"));
    selectAllButton->setStyleName("actionBarButton");
    selectAllButton->setLabel(base::localizedText("BtnSelectAll"));
    declareMember("selectAllButton", selectAllButton.get());
    setNavigationContent({backButton, stage::make<ui::ActionBarSeparator>()});
    setActionContent({stage::make<ui::ActionBarSeparator>(), selectAllButton});
    deleteBar->setDataProvider({{"deleteButton", "BtnDelete"}});
}

void CalendarRemindersListView::showDeleteBar(bool show) {
    deleteBar->setVisible(show);
    invalidateDisplay();
}

void CalendarRemindersListView::createChildren() {
    EditableListViewBase::createChildren();
    addChild(deleteBar);
}

std::shared_ptr<ui::CheckedList> CalendarRemindersListView::createList() {
    auto list = EditableListViewBase::createList();
    list->setItemRenderer(stage::factory<CalendarEventListItemRenderer>());
    return list;
}

void CalendarRemindersListView::layoutListControl(double width, double height) {
    const double barHeight = deleteBar->preferredHeight();
    deleteBar->setLayoutBounds({0, height - barHeight, width, barHeight});
    list()->setLayoutBounds({0, 0, width, height - (deleteBar->visible() ? barHeight : 0)});
}

}  // namespace mobile
