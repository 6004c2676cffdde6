#include "mobile/feeds/calendar/CalendarEventDetailsDialogController.h"

#include "base/LocalizedText.h"
#include "mobile/feeds/calendar/CalendarEventPopupController.h"
#include "mobile/feeds/calendar/CalendarEventText.h"
#include "mobile/feeds/calendar/CalendarReminderDialogController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/PageGuard.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/ViewConfig.h"
#include "stage/navigation/View.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXDialog.h"

namespace mobile {

void CalendarEventDetailsDialogController::show(indicators::EconomicCalendarEventRef event) {
    if (!PageGuard::isFirstInFrame()) return;
    auto& factory = viewFactory();
    const auto details = factory.make(Screen::showCalendarEventDetails);
    if (auto* popup = dynamic_cast<CalendarEventPopupController*>(details.get()))
        popup->event = std::move(event);
    else
        dynamic_cast<CalendarEventDetailsDialogController&>(*details).event = std::move(event);
    factory.showDialog(details, nullptr, factory.pushPageTransition(), factory.popPageTransition());
}

void CalendarEventDetailsDialogController::initialize() {
    DialogControllerBase::initialize();
    if (!event) return;
    const auto& text = dynamic_cast<CalendarEventText&>(*dialog()->view()->asComponent()->member("content"));
    text.eventTitleLabel->setText(event->description);
    text.eventCommentLabel->setText(event->comment.empty() ? base::localizedText("LbNoEventDescription")
                                                           : event->comment);
    if (const auto button = getButton("buttonSetReminder"))
        mReminderClick = button->events().subscribe(stage::click, [this](base::Event&) { showSetReminder(); });
}

void CalendarEventDetailsDialogController::finalize() {
    mReminderClick.end();
    DialogControllerBase::finalize();
}

std::shared_ptr<ui::DialogControllerBase> CalendarEventDetailsDialogController::showSetReminder() {
    const auto page = std::dynamic_pointer_cast<stage::View>(dialog() ? dialog()->view() : nullptr);
    if (!page) return nullptr;
    const auto& registry = CalendarReminders::instance().registry();
    if (event->date <= registry.now()) {
        MobileAlertFactory().information(base::localizedText("MsgReminderEventPassed"));
        return nullptr;
    }
    mReminderClick.end();  // a second tap must not open a second page
    const auto* scheduled = registry.findForEvent(event->date, event->description);
    const auto& dates = *viewConfig().dateConverter;
    return CalendarReminderDialogController::show(
        scheduled ? *scheduled : LocalNotification::forEvent(event->date, event->description, {}, dates),
        page->navigator());
}

}  // namespace mobile
