/*
 * Connects the Alerts tab's list and clear button to the shared notifications, from initialize
 * until finalize undoes both links.
 */
#include "mobile/notifications/ActionsViewController.h"

#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "stage/controls/Button.h"
#include "stage/controls/List.h"

namespace mobile {

ActionsViewController::ActionsViewController(GlobalNotificationCenter& notifications)
    : ViewControllerBase(TradingViewId::Actions), mNotifications(notifications) {}

void ActionsViewController::initialize() {
    ViewControllerBase::initialize();
    auto& list = *get<stage::List>("actionsList");
    list.setLabelField("text");
    list.setDataProvider(mNotifications.notifications());
    mClear = get<stage::Button>("clearButton")->subscribe(stage::click, [this](base::Event&) {
        mNotifications.clear();
    });
}

void ActionsViewController::finalize() {
    // The list may be missing by now, hence the test. Dropping the provider detaches it from the
    // shared notifications.
    if (auto* list = get<stage::List>("actionsList")) list->setDataProvider(nullptr);
    // The click handler captures this, so it must not outlast the controller.
    mClear.end();
    ViewControllerBase::finalize();
}

}  // namespace mobile
