// The rows of the reminders that are still to come. Their check marks are always shown.
#pragma once

#include "mobile/settings/reminders/LocalNotification.h"
#include "ui/lists/EditableListController.h"

namespace mobile {

class CalendarRemindersListController final : public ui::EditableListController {
public:
    using EditableListController::EditableListController;

    void initialize() override;
    void selectAll() override;

    const LocalNotification* selectedItem() const;  // null for none, and for one that has fired meanwhile
    void cancelSelected();                          // the ticked ones

protected:
    void setupListControl() override;
};

}  // namespace mobile
