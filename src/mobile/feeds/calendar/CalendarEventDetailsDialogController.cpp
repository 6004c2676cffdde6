#include "mobile/feeds/calendar/CalendarEventDetailsDialogController.h"

#include "base/LocalizedText.h"
#include "mobile/feeds/calendar/CalendarEventDetailsView.h"
#include "mobile/feeds/calendar/CalendarReminderDialogController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/controls/FXButton.h"

namespace mobile {

void CalendarEventDetailsDialogController::show(indicators::EconomicCalendarEventRef event) {
    auto& factory = TradingApplication::instance().viewFactory();
    const auto details = factory.make(Screen::showCalendarEventDetails);
    dynamic_cast<CalendarEventDetailsDialogController&>(*details).mEvent = std::move(event);
    factory.showDialog(details, nullptr, factory.pushPageTransition(), factory.popPageTransition());
}

void CalendarEventDetailsDialogController::initialize() {
    DialogControllerBase::initialize();
    if (!mEvent) return;
    const auto& page = dynamic_cast<CalendarEventDetailsView&>(*dialog()->view());
    page.eventTitleLabel->setText(mEvent->description);
    page.eventCommentLabel->setText(mEvent->comment.empty() ? base::localizedText("LbNoEventDescription")
                                                            : mEvent->comment);
    mReminderClick = page.buttonSetReminder().subscribe(stage::click, [this](base::Event&) { showSetReminder(); });
}

void CalendarEventDetailsDialogController::finalize() {
    mReminderClick.end();
    DialogControllerBase::finalize();
}

void CalendarEventDetailsDialogController::showSetReminder() {
    const auto& registry = CalendarReminders::instance().registry();
    if (mEvent->date <= registry.now())
        return MobileAlertFactory().error(base::localizedText("MsgReminderEventPassed"));
    mReminderClick.end();  // a second tap must not open a second page
    const auto* scheduled = registry.findForEvent(mEvent->date, mEvent->description);
    const auto& dates = *TradingApplication::instance().viewConfig().dateConverter;
    CalendarReminderDialogController::show(
        scheduled ? *scheduled : LocalNotification::forEvent(mEvent->date, mEvent->description, {}, dates));
}

}  // namespace mobile
