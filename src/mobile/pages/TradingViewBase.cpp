/*
 * Ties a page to the controller it receives as data. The initialize event casts the data and
 * starts the controller; removal from the stage schedules finalizeView(), which a quick return to
 * the stage cancels. A page that comes back after it was finalized starts the same controller
 * again.
 */
#include "mobile/pages/TradingViewBase.h"

#include "mobile/pages/ViewControllerBase.h"
#include "stage/Events.h"

namespace mobile {

TradingViewBase::TradingViewBase() {
    addStyleType("TradingViewBase");
    keep(subscribe(stage::initialize, [this](base::Event&) { onInitialize(); }));
    keep(subscribe(stage::backKey, [this](base::Event& event) { onBackKey(event); }));
    keep(subscribe(stage::removedFromStage, [this](base::Event&) {
        mFinalizeScheduled = true;
        callLater([this] {  // moved within a frame, it stays as it is
            if (std::exchange(mFinalizeScheduled, false)) finalizeView();
        });
    }));
    keep(subscribe(stage::addedToStage, [this](base::Event&) {
        mFinalizeScheduled = false;
        // True only after a real finalize, so neither the first display nor a move within a frame
        // starts the controller a second time.
        if (std::exchange(mFinalized, false)) start();
    }));
}

void TradingViewBase::onInitialize() {
    // Data of any other type gives null, and the life cycle calls below then do nothing.
    mController = std::dynamic_pointer_cast<ViewControllerBase>(data());
    start();
}

// The order matters: initialize() finds controls through the bound view and registers
// sub-controllers, onInitializeComplete() initializes those, and loadSettings() comes when all are
// ready.
void TradingViewBase::start() {
    if (!mController) return;
    const auto controller = mController;
    controller->bindView(*this);
    controller->initialize();
    controller->onInitializeComplete();
    controller->loadSettings();
}

void TradingViewBase::finalizeView() {
    // Another page may have bound the controller in the meantime. This page must then leave it
    // alone, or it would shut down the new page's controller.
    if (mFinalized || !mController || !mController->belongsToView(*this)) return;
    const auto controller = mController;
    // Saved first, because finalize() drops the view from which the settings may be read.
    controller->saveSettings();
    controller->finalize();
    mFinalized = true;
}

void TradingViewBase::onOwnerActivate() {
    if (mController) mController->onOwnerActivate();
}

void TradingViewBase::onOwnerRemoving() {
    if (mController) mController->onRemoving();
}

}  // namespace mobile
