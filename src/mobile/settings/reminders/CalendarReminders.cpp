/*
 * Ties the reminder registry to stored options, to the timer and to the application's life cycle.
 * The registry is filled from the stored text, the scheduler watches it, and each change of the
 * registry is written back and saved. Reminders that come due and reminders named by a launch
 * action both end in a message and a cancel, which in turn updates the stored text. The instance
 * is created at the started moment, so instance() must not be called earlier.
 */
#include "mobile/settings/reminders/CalendarReminders.h"

#include "base/Context.h"
#include "base/ports/Device.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/settings/reminders/StoredReminders.h"
#include "mobile/shell/ApplicationActivity.h"
#include "mobile/shell/InvokeAction.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/ToolsExtension.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {
namespace {

void presentLocalNotification(const LocalNotification& reminder) {
    TradingApplication::instance().activity().presentLocalNotification(reminder.text);
}

}  // namespace

// The registry has to be constructed before the scheduler, whose constructor already asks it for
// the time.
CalendarReminders::CalendarReminders(TradingApplication& application)
    : mRegistry(application.ports().loop, application.ports().tools,
                readReminders(config::Options::getString(config::OptionId::CalendarReminders))),
      mScheduler(application.ports().loop, mRegistry,
                 [&device = application.ports().device](const LocalNotification& due) {
                     presentLocalNotification(due);
                     device.showNotification(due.text);
                 }) {
    mSubscriptions += mRegistry.subscribe(LocalNotificationRegistry::CHANGE, [this, &application](base::Event&) {
        config::Options::setValue(config::OptionId::CalendarReminders,
                                  writeReminders(mRegistry.scheduledNotifications()));
        application.options().save();
    });
    // Without the parameter the id is empty and finds no restored reminder, because readReminders
    // drops entries without an id.
    mSubscriptions += application.subscribe(InvokeActionEvent::NOTIFY, [this](InvokeActionEvent& event) {
        presentAndCancel(event.action.param("notification").value_or(""));
    });
    mScheduler.start();
}

CalendarReminders& CalendarReminders::instance() { return *base::Context::current().find<CalendarReminders>(); }

void CalendarReminders::registerSteps(const Registries& registries) {
    registries.moments.at(Moment::started, [](TradingApplication& application) {
        base::Context::current().put(std::make_shared<CalendarReminders>(application));
    });
    registries.moments.at(Moment::activated, [](TradingApplication&) { instance().mScheduler.start(); });
    registries.moments.at(Moment::deactivated, [](TradingApplication& application) {
        // The timer stops in the background only where the device can show notifications itself;
        // elsewhere it is left running, as nothing else would report a due reminder.
        if (application.platformTools().canScheduleNotifications()) instance().mScheduler.stop();
    });
}

void CalendarReminders::presentAndCancel(std::string_view id) {
    const auto* reminder = mRegistry.find(id);
    if (!reminder) return;
    // Shown before the cancel, which erases the reminder that the pointer refers to.
    presentLocalNotification(*reminder);
    mRegistry.cancel(reminder->id);
}

}  // namespace mobile
