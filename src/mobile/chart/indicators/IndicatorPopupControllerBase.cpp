#include "mobile/chart/indicators/IndicatorPopupControllerBase.h"

#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/screens/PopupWizardView.h"
#include "mobile/screens/WizardEvent.h"
#include "stage/Events.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/lists/CheckedListItemEvent.h"

namespace mobile {

stage::ViewNavigator& IndicatorPopupControllerBase::navigator() const {
    return dynamic_cast<PopupWizardView&>(*dialog()->view()).navigator();
}

void IndicatorPopupControllerBase::initialize() {
    DialogControllerBase::initialize();
    const auto update = [this](base::Event&) { updateButtons(); };
    mSubscriptions += navigator().subscribe(WizardEvent::CHANGE, update);
    mSubscriptions += navigator().subscribe(ui::CheckedListItemEvent::EVENT_CHECK_CLICK, update);
    mSubscriptions += navigator().subscribe(stage::lengthChanged, update);
    mSubscriptions += navigator().subscribe(stage::viewChangeComplete, update);
}

void IndicatorPopupControllerBase::onButton(std::string_view id, std::function<void()> handler) {
    mSubscriptions += getButton(id)->events().subscribe(stage::click, [this, handler](base::Event&) {
        if (navigator().isAskedToChange()) return;
        const auto keepAlive = shared_from_this();
        handler();
        if (dialog()) updateButtons();
    });
}

void IndicatorPopupControllerBase::finalize() {
    mSubscriptions.clear();
    // The list page's switch has changed the stored flag only.
    auto& chart = mTarget->chartController();
    if (!chart.showIndicators()) chart.setShowIndicators(false);
    DialogControllerBase::finalize();
}

}  // namespace mobile
