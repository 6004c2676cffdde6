/*
 * Runs a dialog as a page of a navigator. show() hands over the page class with this host as its
 * data, and the page then passes itself to initDialog(), which connects it to the controller.
 * close() pops the page, while the cleanup in finalizeView() waits until the page has left the
 * stage and was not put back. The page is held weakly, and an empty `mPage` means that no dialog
 * is bound.
 */
#include "mobile/pages/MobileDialogImpl.h"

#include "base/CrashReport.h"
#include "mobile/pages/DialogView.h"
#include "mobile/screens/NavigationEvent.h"
#include "stage/Events.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

MobileDialogImpl::MobileDialogImpl(stage::ViewClass pageClass, std::shared_ptr<ui::DialogEnvironment> environment,
                                   std::string_view viewId, bool replace)
    : mPageClass(pageClass), mEnvironment(std::move(environment)), mViewId(viewId), mReplace(replace) {}

std::shared_ptr<ui::DialogControllerBase> MobileDialogImpl::dialogController() const {
    return std::static_pointer_cast<ui::DialogControllerBase>(controller());
}

std::shared_ptr<stage::Component> MobileDialogImpl::component() const { return mPage.lock(); }

void MobileDialogImpl::show(stage::DisplayObject*) {
    mClosed = false;
    base::CrashReport::log("Display dialog");
    // The navigator keeps the host together with its controller, as long as it keeps the page.
    struct Kept {
        std::shared_ptr<DialogHost> host;
        std::shared_ptr<void> controller;
    };
    const auto kept = std::make_shared<Kept>(Kept{shared_from_this(), controller()});
    const stage::ViewData data(kept, this);
    // An empty navigator has no page to replace or cover, so the dialog becomes its first view and
    // the open transition is not used.
    if (!mNavigator->activeView())
        mNavigator->setFirstView(mPageClass, data);
    else if (mReplace)
        mNavigator->replace(mPageClass, data, std::move(mOpenTransition));
    else
        mNavigator->push(mPageClass, data, std::move(mOpenTransition));
}

void MobileDialogImpl::initDialog(DialogView& page) {
    const auto logic = dialogController();
    if (!logic) return;
    // Must come before `mPage` is overwritten, because finalizeView() works on the old page
    // through it. Say page A is removed and page B arrives before A's delayed call: the flag goes
    // from true to false here, A is finalized now, and the delayed call finds false and does
    // nothing.
    if (std::exchange(mFinalizeScheduled, false)) finalizeView();  // of a page that this one follows at once
    reset();
    mPage = std::static_pointer_cast<DialogView>(page.shared_from_this());
    // The end is announced once per page, so a new page starts afresh.
    mEndAnnounced = false;
    base::CrashReport::log("Initialize dialog");
    logic->init(shared_from_this(), mEnvironment);
    dispatchDialogEvent(ui::FXDialogEvent::INITIALIZE);
    // A page that is only moved is removed and added again before the delayed call, which then
    // finds the flag cleared and leaves the dialog alone.
    mAdded = page.subscribe(stage::addedToStage, [this](base::Event&) { mFinalizeScheduled = false; });
    mRemoved = page.subscribe(stage::removedFromStage, [this](base::Event&) {
        mFinalizeScheduled = true;
        // Removal may release the navigator's hold on this host, so the delayed call carries its
        // own reference.
        const auto self = shared_from_this();
        mPage.lock()->callLater([this, self] {
            if (std::exchange(mFinalizeScheduled, false)) finalizeView();
        });
    });
    if (!mViewId.empty()) page.dispatch(NavigationEvent(NavigationEvent::VIEW_CREATE, mViewId, true));
}

// Refuses when no page is bound, another page is on top, the dialog is already closing or the
// controller objects. The local `page` and `logic` keep both alive through the pop.
bool MobileDialogImpl::close() {
    const auto page = mPage.lock();
    const auto logic = dialogController();
    if (!page || !logic) return false;
    // Comes before activeView() is read, so that the comparison below uses the navigator's
    // validated state.
    mNavigator->validateNow();
    if (mNavigator->activeView() != page.get() || mClosed || !logic->canClose()) return false;
    base::CrashReport::log("Close dialog");
    // Set before the pop, so that a close() called again from within it is refused. show() clears
    // it.
    mClosed = true;
    mNavigator->pop(mCloseTransition);
    // While the page slides away, an answer may arrive or a row be removed.
    if (isBusy()) announceEnd();
    logic->onClosing();
    return true;
}

void MobileDialogImpl::setBusy(bool busy) {
    FXDialogBase::setBusy(busy);
    if (const auto page = mPage.lock()) page->setBusy(busy);
}

// Reached from close() while busy and again from finalizeView(); the flag lets one event through.
// Both callers have checked that the page exists.
void MobileDialogImpl::announceEnd() {
    const auto page = mPage.lock();
    if (!mViewId.empty() && !std::exchange(mEndAnnounced, true))
        page->dispatch(NavigationEvent(NavigationEvent::VIEW_DESTROY, mViewId, true));
}

// The controller stays attached while FINALIZE is dispatched, and `mPage` is cleared last. A
// further call then returns at once.
void MobileDialogImpl::finalizeView() {
    const auto page = mPage.lock();
    if (!page) return;
    announceEnd();
    base::CrashReport::log("Finalize dialog");
    mAdded.end();
    mRemoved.end();
    dispatchDialogEvent(ui::FXDialogEvent::FINALIZE);
    page->detachController();
    mPage.reset();
}

}  // namespace mobile
