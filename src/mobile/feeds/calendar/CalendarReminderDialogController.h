// Sets, moves or cancels the reminder of one event. The choice takes effect when the page is left.
#pragma once

#include "mobile/settings/reminders/LocalNotification.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace stage {
class ViewNavigator;
}
namespace ui {
class CheckedList;
}

namespace mobile {

class CalendarReminderDialogController final : public ui::DialogControllerBase, private ApplicationAccess {
public:
    // By default on the main navigator. The reminder may be a scheduled one or a new one; its own fire date is not
    // used.
    static std::shared_ptr<ui::DialogControllerBase> show(LocalNotification reminder,
                                                          stage::ViewNavigator* navigator = nullptr);

    void initialize() override;
    bool canClose() override;

private:
    ui::CheckedList& choices() const;

    LocalNotification mReminder;
    int mFirstChoice = 0;
};

}  // namespace mobile
