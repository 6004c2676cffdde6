/*
 * Shows the accounts in a popup that closes when one is chosen. open adds it to the stage,
 * validates it and then places it; createChildren connects the list to the session through a
 * controller. Leaving the stage, by close or otherwise, triggers release, which finalizes the
 * controller and drops what mWhileOpen holds.
 */
#include "mobile/accounts/AccountCalloutList.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/accounts/AccountsDetailedListController.h"
#include "mobile/shell/TradingApplication.h"
#include "net/session/ITradingSession.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

AccountCalloutList::AccountCalloutList() { addStyleType("AccountCalloutList"); }
AccountCalloutList::~AccountCalloutList() = default;

void AccountCalloutList::createChildren() {
    SkinnableContainer::createChildren();
    list->setPercentWidth(100);
    list->setPercentHeight(100);
    addElement(list);

    // A session must be bound by now, as its data model is dereferenced.
    auto& application = TradingApplication::instance();
    mController = std::make_shared<AccountsDetailedListController>(
        application.session()->dataModel(), *list, application.viewConfig(), application.hasMultipleAccounts());
    mController->initialize();
    // Closing waits until the change event is over, because it leads to release, which finalizes
    // the controller that is sending the event.
    mWhileOpen += mController->subscribe(AccountsDetailedListController::change,
                                         [this](base::Event&) { callLater([this] { close(); }); });
    mWhileOpen += subscribe(stage::removedFromStage, [this](base::Event&) { release(); });
}

void AccountCalloutList::partAdded(const stage::SkinPartBase& part) {
    SkinnableContainer::partAdded(part);
    if (part == mTitleLabel) mTitleLabel->setText(base::localizedText(config::ViewResourceId::LbAccounts));
}

void AccountCalloutList::measure() {
    SkinnableContainer::measure();
    // Off the phone, or before the popup is on a stage, the width the skin measured is kept.
    if (!base::DeviceClass::current().isPhone() || !stage()) return;
    const double stagePadding = stage::byDensity(16, 33, 33);
    // Based on the shorter side, so the width is the same in both orientations: a stage of 320 by
    // 480 with a padding of 16 gives 288.
    setMeasuredSize(std::min(stage()->width(), stage()->height()) - 2 * stagePadding, measuredHeight());
}

void AccountCalloutList::open(stage::Component& owner, bool modal) {
    auto& screen = *owner.stage();
    // The lock is kept with the subscriptions, so release ends it too.
    if (base::DeviceClass::current().isPhone()) mWhileOpen += screen.lock();
    // Must come before validating and placing, since measure and place read the popup's own stage.
    screen.popups().add(std::static_pointer_cast<Component>(shared_from_this()), &owner, modal);
    validateNow();
    place(owner);
}

void AccountCalloutList::place(const stage::Component& owner) {
    const double width = preferredWidth(), height = preferredHeight();
    const stage::Point centred{std::round((stage()->width() - width) / 2),
                               std::round((stage()->height() - height) / 2)};
    // On a phone a popup of 288 by 200 on a stage of 320 by 480 lands at 16, 140. Elsewhere it
    // hangs below the owner's left edge, at the distance the margin style sets.
    const auto corner = base::DeviceClass::current().isPhone()
                            ? centred
                            : owner.localToGlobal({0, owner.height() + getStyle("margin").number()});
    setLayoutBounds({corner.x, corner.y, width, height});
}

void AccountCalloutList::close() {
    // Without a stage it is already closed, so a delayed close that arrives late does nothing.
    if (auto* screen = stage()) screen->popups().remove(*this);
}

void AccountCalloutList::release() {
    // The member is emptied before finalize runs, so code called from there finds no controller.
    std::exchange(mController, nullptr)->finalize();
    mWhileOpen.clear();
}

}  // namespace mobile
