/*
 * Leads the Back button and the device's back key to the same exit: apply the edits, ask whether
 * the page may close, then pop it.
 */
#include "mobile/pages/TitledChildViewController.h"

#include "stage/Events.h"
#include "stage/controls/Button.h"
#include "stage/navigation/View.h"

namespace mobile {

void TitledChildViewController::initialize() {
    ViewControllerBase::initialize();
    // The same controller may be bound to a page again after it has left one.
    mLeaving = false;
    // A page without this button can still be left with the back key.
    if (auto* button = get<stage::Button>("backButton")) {
        mBackClick = button->subscribe(stage::click, [this](base::Event&) { back(); });
    }
    mBackKey = view()->subscribe(stage::backKey, [this](base::Event& event) {
        // Suppresses the key's default action, so that onBackKey() alone decides what happens.
        event.preventDefault();
        onBackKey();
    });
}

void TitledChildViewController::finalize() {
    mBackKey.end();
    mBackClick.end();
    ViewControllerBase::finalize();
}

void TitledChildViewController::back() {
    if (mLeaving) return;  // a second press while the page slides away
    // Runs before canClose() is asked, so it can run several times if leaving is refused.
    apply();
    if (!canClose()) return;
    mLeaving = true;
    popView();
}

}  // namespace mobile
