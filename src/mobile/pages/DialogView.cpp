/*
 * Connects a page to the host in its data: the host's initDialog() receives the page, and Back and
 * APPLY are handed on to the host. Without a host these steps do nothing.
 */
#include "mobile/pages/DialogView.h"

#include "mobile/pages/MobileDialogImpl.h"
#include "mobile/screens/BackButton.h"
#include "mobile/shell/TypedText.h"
#include "stage/Events.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/ImageSeparator.h"

namespace mobile {

DialogView::DialogView() {
    addStyleType("DialogView");
    setTabBarVisible(false);
    setActionBarVisible(false);
    setPercentHeight(100);
    // hasBackButton() and initController() are virtual; called directly in the constructor they
    // would miss the overrides, so they wait for this event.
    keep(subscribe(stage::initialize, [this](base::Event&) {
        if (hasBackButton()) {
            auto button = makeBackButton();
            mBackClick = button->subscribe(stage::click, [this](base::Event&) { onBack(); });
            setNavigationContent({button, stage::make<ui::ActionBarSeparator>()});
        }
        initController();
    }));
    keep(subscribe(stage::backKey, [this](base::Event& event) {
        event.preventDefault();
        // Only a page that discards typed text and is not busy goes through TypedText::leave().
        if (isBusy() || !discardsOnBack()) return onBack();
        TypedText::leave(*this, [this] { onBack(); });
    }));
    keep(subscribe(ui::FXDialogEvent::APPLY, [this](ui::FXDialogEvent&) {
        if (auto* host = dialog()) host->dispatchDialogEvent(ui::FXDialogEvent::APPLY);
    }));
    // A page that its host has finalized is initialised anew when it is shown again; on its first
    // showing the flag is false.
    keep(subscribe(stage::addedToStage, [this](base::Event&) {
        if (mDetached) initController();
    }));
}

MobileDialogImpl* DialogView::dialog() const { return dynamic_cast<MobileDialogImpl*>(data().get()); }

void DialogView::detachController() { mDetached = true; }

void DialogView::initController() {
    mDetached = false;
    if (auto* host = dialog()) host->initDialog(*this);
}

void DialogView::onBack() {
    if (auto* host = dialog()) host->close();
}

}  // namespace mobile
