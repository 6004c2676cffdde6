#include "mobile/chart/screen/NewsIndicatorEventsCalloutController.h"

#include "mobile/chart/screen/NewsIndicatorEventsCallout.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/contracts/IFXDialogController.h"

namespace mobile {

NewsIndicatorEventsCalloutController::NewsIndicatorEventsCalloutController(stage::Component& anchor)
    : mAnchor(anchor), mDropDown(anchor, [this] { return openCallout(); }, [] {}) {}

void NewsIndicatorEventsCalloutController::open(const ui::IFXDialogController& dialogController) {
    if (mDropDown.isOpen()) return;
    mDropDown.openDropDown();
    if (!mDropDown.isOpen()) return;
    const auto callout = mCallout.lock();
    dialogController.dialog()->show(callout.get());
    callout->updatePopUpPosition();
}

std::shared_ptr<stage::Component> NewsIndicatorEventsCalloutController::openCallout() {
    const auto callout = stage::make<NewsIndicatorEventsCallout>();
    mCallout = callout;
    callout->open(mAnchor);
    return callout;
}

}  // namespace mobile
