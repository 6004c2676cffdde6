/*
 * Runs one showing of a dialog, from adding its view to the popups until the view is removed.
 * Whoever removes it, viewRemoved() does the cleaning up, so close() only has to take the view off
 * the stage.
 */
#include "mobile/screens/PopupHost.h"

#include "mobile/screens/OpenDialogs.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"

namespace mobile {

void PopupHost::show(stage::DisplayObject* parent) {
    auto& application = TradingApplication::instance().view();
    auto* stage = application.stage();
    if (!stage || stage->isCovered()) return;
    const auto self = shared_from_this();
    mInitialize = mView->subscribe(stage::initialize, [this](base::Event&) {
        mInitialize.end();
        dispatchDialogEvent(ui::FXDialogEvent::INITIALIZE);
        viewInitialized();
    });
    mRemoved = mView->subscribe(stage::removed, [this](base::Event&) { viewRemoved(); });
    // Listed before the view is added, since its controller may close it during INITIALIZE and the
    // removal must then find the entry.
    openDialogs().add(self, controller(), stage->lock());
    auto* owner = parent ? parent->asComponent() : nullptr;
    stage->popups().add(mView, owner ? owner : &application, isModal());
    if (!mView->parent()) return;  // its own controller has closed it
    mResize = stage->subscribe(stage::resize, [this](base::Event&) { place(); });
    place();
    shown();
}

bool PopupHost::close() {
    const auto keepAlive = shared_from_this();
    if (auto* stage = mView->stage()) stage->popups().remove(*mView);
    return true;
}

void PopupHost::viewRemoved() {
    // Keeps this host and its controller alive until FINALIZE has been sent; the lock has already
    // ended.
    const auto kept = openDialogs().remove(*this);  // also when somebody else took the view away
    mResize.end();
    mRemoved.end();
    dispatchDialogEvent(ui::FXDialogEvent::FINALIZE);
}

}  // namespace mobile
