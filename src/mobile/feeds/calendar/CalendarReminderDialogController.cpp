#include "mobile/feeds/calendar/CalendarReminderDialogController.h"

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "mobile/feeds/calendar/CalendarReminderView.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "ui/contracts/IFXDialog.h"

namespace mobile {

namespace {

constexpr struct {
    std::string_view textId;
    std::chrono::minutes leadTime;
} reminderChoices[] = {
    {"LbReminderNone", std::chrono::minutes(0)},         {"LbReminder5MinBefore", std::chrono::minutes(5)},
    {"LbReminder15MinBefore", std::chrono::minutes(15)}, {"LbReminder30MinBefore", std::chrono::minutes(30)},
    {"LbReminder1HourBefore", std::chrono::hours(1)},    {"LbReminder2HourBefore", std::chrono::hours(2)},
};

}  // namespace

std::shared_ptr<ui::DialogControllerBase> CalendarReminderDialogController::show(LocalNotification reminder,
                                                                                 stage::ViewNavigator* navigator) {
    auto& factory = viewFactory();
    const auto page = factory.make(Screen::calendarReminder);
    dynamic_cast<CalendarReminderDialogController&>(*page).mReminder = std::move(reminder);
    factory.showDialog(page, navigator, factory.pushPageTransition(), factory.popPageTransition());
    return page;
}

ui::CheckedList& CalendarReminderDialogController::choices() const {
    return *dynamic_cast<CalendarReminderView&>(*dialog()->view()).list;
}

void CalendarReminderDialogController::initialize() {
    DialogControllerBase::initialize();
    const auto* scheduled = CalendarReminders::instance().registry().find(mReminder.id);
    const auto rows = std::make_shared<base::ObservableList>();
    mFirstChoice = 0;
    for (const auto& [textId, leadTime] : reminderChoices) {
        if (scheduled && scheduled->eventDate - scheduled->fireDate == leadTime)
            mFirstChoice = static_cast<int>(rows->length());
        rows->add(std::make_shared<base::Record>(base::Record{{"label", base::localizedText(textId)}}));
    }
    choices().setDataProvider(rows);
    choices().setSelectedIndex(mFirstChoice);
}

bool CalendarReminderDialogController::canClose() {
    const int choice = choices().selectedIndex();
    if (choice < 0 || choice == mFirstChoice) return true;
    auto& registry = CalendarReminders::instance().registry();
    if (choice == 0) {
        registry.cancel(mReminder.id);
        return true;
    }
    if (registry.schedule(mReminder.withLeadTime(reminderChoices[choice].leadTime))) return true;
    MobileAlertFactory().error(base::localizedText("MsgReminderPastNow"));
    return false;
}

}  // namespace mobile
