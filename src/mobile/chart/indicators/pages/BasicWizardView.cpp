/*
 * Rebuilds the two ends of the action bar whenever the page's place in its wizard changes.
 * `setNeighbours` stores whether a page comes before and after this one, and `commitActionButtons`
 * makes the buttons anew from these flags. A click on a button or the back key ends in a
 * dispatched `WizardEvent`, and the change of page is left to the listeners.
 */
#include "mobile/chart/indicators/pages/BasicWizardView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/ImageSeparator.h"

namespace mobile {

const BasicWizardView::ActionButton BasicWizardView::nextAction{"nextButton", config::ViewResourceId::BtnNext,
                                                                "actionBarIconNextButton", WizardEvent::NEXT};

BasicWizardView::BasicWizardView() {
    setActionBarVisible(true);
    setLogoVisible(false);
}

void BasicWizardView::setNeighbours(bool hasPreviousPage, bool hasNextPage) {
    mHasPreviousPage = hasPreviousPage;
    mHasNextPage = hasNextPage;
    commitActionButtons();
}

void BasicWizardView::commitActionButtons() {
    if (mHasPreviousPage)
        showNavigationButton({"backButton", config::ViewResourceId::BtnBack, "backButton", WizardEvent::BACK});
    else
        setNavigationContent({});
    if (mHasNextPage)
        showActionButton(nextAction);
    else
        setActionContent({});
}

void BasicWizardView::showNavigationButton(const ActionButton& button) {
    setNavigationContent({createButton(button), stage::make<ui::ActionBarSeparator>()});
}

void BasicWizardView::showActionButton(const ActionButton& button) {
    setActionContent({stage::make<ui::ActionBarSeparator>(), createButton(button)});
}

// The button comes last in the content, after its separator. A button that `commitActionButtons`
// makes later does not inherit this state.
void BasicWizardView::setActionEnabled(bool enabled) {
    if (!actionContent().empty()) actionContent().back()->setEnabled(enabled);
}

std::shared_ptr<stage::Component> BasicWizardView::createButton(const ActionButton& description) {
    auto button = stage::make<ui::FXButton>(std::string(description.id), base::localizedText(description.textId));
    button->setStyleName(std::string(description.styleName));
    // The request is copied into the handler because `description` can be a temporary, as it is
    // for Back.
    keep(button->subscribe(
        stage::click, [this, request = description.request](base::Event&) { dispatch(WizardEvent(request)); }));
    return button;
}

// The key's default action is suppressed even on a page without a Back button, where no event is
// raised.
void BasicWizardView::onBackKey(base::Event& event) {
    event.preventDefault();
    if (!navigationContent().empty()) dispatch(WizardEvent(WizardEvent::BACK));
}

}  // namespace mobile
