#include "mobile/feeds/calendar/CalendarRemindersListController.h"

#include "base/Record.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

void CalendarRemindersListController::initialize() {
    EditableListController::initialize();
    const auto& registry = CalendarReminders::instance().registry();
    const auto rows = std::make_shared<base::ObservableList>();
    for (const auto& reminder : registry.scheduledNotifications()) {
        if (reminder.fireDate <= registry.now()) continue;
        rows->add(std::make_shared<base::Record>(
            base::Record{{"displayName", reminder.text}, {"id", reminder.id}, {"checked", false}}));
    }
    list().setDataProvider(rows);
}

void CalendarRemindersListController::setupListControl() {
    EditableListController::setupListControl();
    list().setShowCheckMark(true);
    list().setShowFlag(false);
    list().setCheckBySelection(false);
}

void CalendarRemindersListController::selectAll() {
    auto& rows = *list().dataProvider();
    for (const auto& row : rows.items()) row->set("checked", true);
    rows.update(rows.items());
}

const LocalNotification* CalendarRemindersListController::selectedItem() const {
    const auto row = list().selectedItem();
    return row ? CalendarReminders::instance().registry().find(row->get("id").toText()) : nullptr;
}

void CalendarRemindersListController::cancelSelected() {
    for (const auto& row : removeCheckedItems())
        CalendarReminders::instance().registry().cancel(row->get("id").toText());
}

}  // namespace mobile
