// Sets, moves or cancels the reminder of one event. The choice takes effect when the page is left.
#pragma once

#include "mobile/settings/reminders/LocalNotification.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace ui {
class CheckedList;
}

namespace mobile {

class CalendarReminderDialogController final : public ui::DialogControllerBase {
public:
    // On the main navigator. The reminder may be a scheduled one or a new one; its own fire date is not used.
    static void show(LocalNotification reminder);

    void initialize() override;
    bool canClose() override;

private:
    ui::CheckedList& choices() const;

    LocalNotification mReminder;
    int mFirstChoice = 0;
};

}  // namespace mobile
