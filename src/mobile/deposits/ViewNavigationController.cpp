#include "mobile/deposits/ViewNavigationController.h"

#include "mobile/deposits/pages/WizardDialogController.h"
#include "mobile/screens/IViewFactory.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

void ViewNavigationController::start() {
    mStartLength = mNavigator.length();
    listen(WizardEvent::NEXT, [this] { next(); });
    listen(WizardEvent::BACK, [this] { back(); });
    listen(WizardEvent::CANCEL, [this] { cancel(); });
    listen(WizardEvent::RESET, [this] { returnTo(resetPage()); });
    mSubscriptions += mNavigator.subscribe(stage::lengthChanged, [this](base::Event&) { onLengthChanged(); });
    ViewNavigationController::next();
}

// Only the current page counts: a second tap can still reach the page that the first tap has left.
void ViewNavigationController::listen(base::EventType<WizardEvent> type, std::function<void()> react) {
    mSubscriptions += mNavigator.subscribe(type, [this, react](WizardEvent& event) {
        const auto keepAlive = shared_from_this();
        const auto host = mPages.back()->dialog();
        if (host && host->view().get() == event.target()) react();
    });
}

void ViewNavigationController::next() {
    const auto page = createNextView(mPages.size());
    if (!page) return cancel();
    if (!mPages.empty()) mPages.back()->deactivate();
    mPages.push_back(page);
    auto& screens = viewFactory();
    screens.showDialog(page, &mNavigator, screens.pushPageTransition());
}

void ViewNavigationController::back() {
    if (viewIndex() == 0) return cancel();
    returnTo(viewIndex() - 1);
}

void ViewNavigationController::returnTo(std::size_t index) {
    while (viewIndex() > index) {
        mPages.back()->deactivate();
        mPages.pop_back();
        mNavigator.pop(viewFactory().popPageTransition());
    }
}

void ViewNavigationController::cancel() {
    const auto keepAlive = shared_from_this();
    if (!mPages.empty()) mNavigator.validateNow();  // so that its length includes the pending changes
    if (mPages.empty()) return;
    for (auto length = mNavigator.length(); length > mStartLength; --length) mNavigator.pop();
    finalize();
}

void ViewNavigationController::onLengthChanged() {
    if (mNavigator.length() <= mStartLength) finalize();
}

void ViewNavigationController::finalize() {
    if (mPages.empty()) return;
    const auto keepAlive = shared_from_this();
    mSubscriptions.clear();
    for (const auto& page : std::exchange(mPages, {})) page->deactivate();
    onFinalize();
    dispatch(base::Event(ui::complete));
}

}  // namespace mobile
