// The settings page of the scheduled reminders: a tap changes one, and ticked ones can be deleted together.
#pragma once

#include "mobile/lists/EditableListViewControllerBase.h"

namespace mobile {

class CalendarRemindersListController;
class CalendarRemindersListView;

class CalendarRemindersListViewController final : public EditableListViewControllerBase {
public:
    CalendarRemindersListViewController() : EditableListViewControllerBase("calendarReminderList") {}

    void initialize() override;
    void finalize() override;

private:
    std::shared_ptr<ui::EditableListController> createListController() override;
    CalendarRemindersListView& page() const;
    void editSelected();
    void back(base::Event& event);

    std::shared_ptr<CalendarRemindersListController> mReminders;
    bool mIsLeaving = false;  // for a reminder's page, or back
    base::Subscriptions mEvents;
};

}  // namespace mobile
