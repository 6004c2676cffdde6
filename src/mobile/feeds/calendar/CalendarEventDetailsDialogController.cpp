#include "mobile/feeds/calendar/CalendarEventDetailsDialogController.h"

#include "base/LocalizedText.h"
#include "mobile/feeds/calendar/CalendarEventDetailsView.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "ui/contracts/IFXDialog.h"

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
}

}  // namespace mobile
