#include "mobile/feeds/calendar/CalendarEventPopupController.h"

#include "mobile/feeds/calendar/CalendarEventDetailsDialogController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/PopupWizardView.h"
#include "stage/Events.h"
#include "stage/Stage.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXDialog.h"

namespace mobile {

stage::ViewNavigator& CalendarEventPopupController::pages() const {
    return dynamic_cast<PopupWizardView&>(*dialog()->view()).navigator();
}

void CalendarEventPopupController::initialize() {
    DialogControllerBase::initialize();
    auto& factory = viewFactory();
    mDetails = std::dynamic_pointer_cast<CalendarEventDetailsDialogController>(
        factory.make(Screen::calendarEventDetailsPage));
    mDetails->event = event;
    factory.showDialog(mDetails, &pages());
    mSubscriptions +=
        getButton("setReminder")->events().subscribe(stage::click, [this](base::Event&) { openReminder(); });
    // Runs before the popup passes the key to its active page: an open reminder page closes first.
    const auto onBack = [this](base::Event& key) {
        if (mReminder) return;
        key.stopAtOnce();
        cancel();
    };
    mSubscriptions += dialog()->view()->asComponent()->subscribe(stage::backPressed, onBack, {.priority = 1});
    // The reminder page is the only one that covers the event's page.
    mSubscriptions += pages().subscribe(stage::viewChangeComplete, [this](base::Event&) {
        if (pages().length() > 1) return;
        mReminder.reset();
        dialog()->showGroup("setReminder", true);
    });
}

void CalendarEventPopupController::finalize() {
    mSubscriptions.clear();
    mDetails.reset();
    mReminder.reset();
    DialogControllerBase::finalize();
}

void CalendarEventPopupController::openReminder() {
    mReminder = mDetails->showSetReminder();
    dialog()->showGroup("setReminder", !mReminder);
}

// Closing applies the choice on an open reminder page, which may refuse it.
void CalendarEventPopupController::onCancel() {
    const auto page = mReminder ? mReminder->dialog() : nullptr;
    if (page && page->view() && !mReminder->canClose()) return;
    DialogControllerBase::onCancel();
}

}  // namespace mobile
