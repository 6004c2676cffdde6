// The settings page of the scheduled reminders: their list, and under it a bar for deleting the ticked ones.
#pragma once

#include "mobile/lists/EditableListViewBase.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/views/DialogActionGroup.h"

namespace mobile {

class CalendarRemindersListView final : public EditableListViewBase {
public:
    CalendarRemindersListView();

    void showDeleteBar(bool show);

    const std::shared_ptr<ui::FXButton> backButton, selectAllButton;
    const std::shared_ptr<ui::DialogActionGroup> deleteBar;  // its button is "deleteButton"

protected:
    void createChildren() override;
    std::shared_ptr<ui::CheckedList> createList() override;
    void layoutListControl(double width, double height) override;
};

}  // namespace mobile
