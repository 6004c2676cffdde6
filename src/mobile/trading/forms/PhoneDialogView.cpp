/*
 * Shows a trading form as a phone page: an optional row with header and renderer, the fields in a
 * scroller, and an account button with a bar that drops down. The constructor makes the button,
 * createChildren the row and the bar, and initController joins button and bar through a controller
 * that detachController ends. The parts are declared as members under their ids, so that the
 * dialog's logic can find them. The row's renderer comes from a shared cache and may have been
 * used before.
 */
#include "mobile/trading/forms/PhoneDialogView.h"

#include "base/DeviceClass.h"
#include "mobile/accounts/AccountBarInDialogController.h"
#include "mobile/accounts/AccountRowController.h"
#include "mobile/accounts/AccountRowControllerFactory.h"
#include "mobile/accounts/DropDownBar.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/trading/forms/FieldRows.h"
#include "stage/Events.h"
#include "stage/controls/ToggleButton.h"
#include "ui/controls/ControlCache.h"
#include "ui/controls/ImageSeparator.h"
#include "ui/controls/SafeScroller.h"
#include "ui/lists/DetailedListHeader.h"
#include "ui/lists/DetailedListItemRenderer.h"

namespace mobile {

PhoneDialogView::PhoneDialogView() {
    addStyleType("PhoneDialogView");
    // Without a selected account there is no button, and initController passes a null one on.
    if (!TradingApplication::instance().viewConfig().selectedAccountId().empty()) addAccountButton();
    // Sizes that change during creation are ignored; the subscription to them starts when the page
    // is complete, with one call to catch up.
    keep(subscribe(stage::creationComplete, [this](base::Event&) {
        mResize = subscribe(stage::resize, [this](base::Event&) { showActionBar(); });
        showActionBar();
    }));
}

PhoneDialogView::~PhoneDialogView() = default;

void PhoneDialogView::showActionBar() {
    // In landscape the bar is hidden to leave the height to the form. Off the stage nothing is
    // changed.
    if (stage()) setActionBarVisible(base::DeviceClass::current().isPortrait());
}

// The dialog's logic switches off what must not be touched meanwhile.
void PhoneDialogView::setBusy(bool busy) {
    PhoneActionDialogView::setBusy(busy);
    // Must follow the base call, so that the page stays enabled whatever that call has set.
    setEnabled(true);
}

// ---- the account

void PhoneDialogView::addAccountButton() {
    mAccountButton = stage::make<stage::ToggleButton>();
    mAccountButton->setId("accountButton");
    mAccountButton->setStyleName("actionBarIconAccountButton");
    declareMember("accountButton", mAccountButton.get());
    setActionContent({stage::make<ui::ActionBarSeparator>(), mAccountButton});
}

void PhoneDialogView::initController() {
    PhoneActionDialogView::initController();
    // A repeated call keeps the existing controller; a second one would work on the same bar and
    // button.
    if (mAccountBarController) return;
    auto& application = TradingApplication::instance();
    mAccountBarController = std::make_shared<AccountBarInDialogController>(
        *this, mAccountBar, mAccountButton, application.session(), application.viewConfig(),
        AccountRowControllerFactory::of<PhoneAccountRowController>());
    mAccountBarController->initialize();
}

void PhoneDialogView::detachController() {
    // The member is emptied before finalize runs, so a repeated call does nothing and a later
    // initController can create a new controller. It ends before the base detaches, in the reverse
    // order of initController.
    if (const auto accounts = std::exchange(mAccountBarController, nullptr)) accounts->finalize();
    PhoneActionDialogView::detachController();
}

void PhoneDialogView::updateDisplayList(double width, double height) {
    PhoneActionDialogView::updateDisplayList(width, height);
    // The bar is made in createChildren but not added there, so it is laid out only while it is a
    // child of this page. Its y is kept, and just the width and the preferred height are set.
    if (mAccountBar->parent() == this)
        mAccountBar->setLayoutBounds({0, mAccountBar->y(), width, mAccountBar->preferredHeight()});
}

// ---- the row

std::shared_ptr<ui::DetailedListItemRenderer> PhoneDialogView::createRenderer() const {
    return stage::make<TradingListItemRenderer>();
}

void PhoneDialogView::createChildren() {
    PhoneActionDialogView::createChildren();
    if (mRowVisible) addRow();
    mAccountBar = stage::make<DropDownBar>();
    mAccountBar->setId("accountBar");
    mAccountBar->setStyleName("accountBar");
    declareMember("accountBar", mAccountBar.get());
}

void PhoneDialogView::addRow() {
    mHeader = stage::make<ui::DetailedListHeader>();
    mHeader->setId("header");
    mHeader->setStyleRegistry(&mHeaderStyles);
    declareMember("header", mHeader.get());
    addElement(mHeader);

    auto& cache = ui::ControlCache::instance();
    const auto self = std::static_pointer_cast<stage::Component>(shared_from_this());
    // The cast is unchecked: under this cache id there must be nothing but a
    // DetailedListItemRenderer. On a miss a new one is created and stored with this page as its
    // user.
    mRenderer = std::static_pointer_cast<ui::DetailedListItemRenderer>(cache.retain(rowRendererCacheId(), self));
    if (!mRenderer) {
        mRenderer = createRenderer();
        cache.put(rowRendererCacheId(), mRenderer, self);
    }
    // A renderer from the cache may carry the state of its last use, so id, pointer handling and
    // visibility are set in both cases. The row only displays prices and takes no touches.
    mRenderer->setId("renderer");
    mRenderer->setPointerEnabled(false);
    mRenderer->setPointerChildren(false);
    mRenderer->setVisible(true);
    declareMember("renderer", mRenderer.get());
    addElement(mRenderer);
}

// ---- the fields

void PhoneDialogView::setFields(std::shared_ptr<FieldRows> fields) {
    // Title and members are read first, because the fields are moved into the scroller below and
    // the pointer is empty afterwards. The form's controls become members of the page, so a lookup
    // by id on the page finds them.
    setTitle(fields->title());
    for (const auto& [id, component] : fields->members()) declareMember(id, component);
    auto scroller = stage::make<ui::SafeScroller>();
    scroller->setId("content");
    declareMember("content", scroller.get());
    scroller->setViewport(std::move(fields));
    addElement(scroller);
}

}  // namespace mobile
