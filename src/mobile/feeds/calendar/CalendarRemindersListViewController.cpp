#include "mobile/feeds/calendar/CalendarRemindersListViewController.h"

#include "mobile/feeds/calendar/CalendarReminderDialogController.h"
#include "mobile/feeds/calendar/CalendarRemindersListController.h"
#include "mobile/feeds/calendar/CalendarRemindersListView.h"
#include "ui/lists/CheckedList.h"
#include "ui/lists/CheckedListItemEvent.h"
#include "ui/lists/EditModeEvent.h"

namespace mobile {

CalendarRemindersListView& CalendarRemindersListViewController::page() const {
    return dynamic_cast<CalendarRemindersListView&>(*view());
}

std::shared_ptr<ui::EditableListController> CalendarRemindersListViewController::createListController() {
    return mReminders = std::make_shared<CalendarRemindersListController>(*page().list());
}

void CalendarRemindersListViewController::initialize() {
    EditableListViewControllerBase::initialize();
    mIsLeaving = false;
    page().showDeleteBar(false);
    const auto updateDeleteBar = [this](base::Event&) { page().showDeleteBar(hasCheckedItems()); };
    mEvents += page().list()->subscribe(ui::CheckedListItemEvent::EVENT_CHECK_CLICK, updateDeleteBar);
    mEvents += page().list()->dataProvider()->subscribe(base::collectionChange, updateDeleteBar);
    mEvents += page().subscribe(ui::EditModeEvent::EDIT_ITEM, [this](base::Event&) { editSelected(); });
    mEvents += page().deleteBar->getButton("deleteButton")->subscribe(stage::click, [this](base::Event&) {
        mReminders->cancelSelected();
    });
    mEvents += page().backButton->subscribe(stage::click, this, &CalendarRemindersListViewController::back);
    mEvents += page().subscribe(stage::backKey, this, &CalendarRemindersListViewController::back);
}

void CalendarRemindersListViewController::finalize() {
    mEvents.clear();
    mReminders.reset();
    EditableListViewControllerBase::finalize();
}

void CalendarRemindersListViewController::editSelected() {
    const auto* reminder = mReminders->selectedItem();
    if (reminder && !std::exchange(mIsLeaving, true)) CalendarReminderDialogController::show(*reminder);
}

void CalendarRemindersListViewController::back(base::Event& event) {
    event.preventDefault();
    if (!std::exchange(mIsLeaving, true)) popView();
}

}  // namespace mobile
