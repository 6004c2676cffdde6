/*
 * Builds a popup whose content is a navigator of pages, with a row of action buttons. The back key
 * goes to the host or to the current page, depending on whether that page has settled.
 */
#include "mobile/screens/PopupWizardView.h"

#include "base/LocalizedText.h"
#include "stage/Stage.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/tabs/EntViewNavigator.h"

namespace mobile {

PopupWizardView::PopupWizardView() : mNavigator(makeMember<ui::EntViewNavigator>("navigator")) {
    const double side = stage::byDensity(500, 500, 1000);
    mNavigator->setMinWidth(side);
    mNavigator->setMaxWidth(side);
    // Only a lower limit, so a page may make the popup taller, while equal limits fix the width.
    mNavigator->setMinHeight(side);
    setContent(mNavigator);
    keep(subscribe(stage::backPressed, [this](base::Event& event) { onBackKey(event); }));

    // Until a change is complete, this still holds the earlier page and differs from the active
    // one, which is how onBackKey recognizes a running change.
    keep(mNavigator->subscribe(stage::viewChangeComplete,
                               [this](base::Event&) { mSettledPage = mNavigator->activeView(); }));

    auto row = std::make_shared<stage::HorizontalLayout>();
    row->setGap(measures().columnGap);
    row->setVerticalAlign(stage::Align::center);
    row->setPadding({measures().actionPadding, 0, measures().actionPadding, 0});
    mButtons->setLayout(std::move(row));
}

void PopupWizardView::onBackKey(base::Event& event) {
    auto* page = mNavigator->activeView();
    const bool isSettled = page && page == mSettledPage;
    if (isSettled && page->navigationContent().empty() && leavingButton()) return;  // the host presses it
    // During a page change the key is swallowed without effect; a settled page gets it as its own
    // cancelable event.
    event.stopAtOnce();
    if (isSettled) page->dispatch(base::Event(stage::backKey, false, true));
}

void PopupWizardView::createChildren() {
    PopupDialogView::createChildren();
    // The buttons go into mButtons before it becomes the action content.
    buildActionButtons();
    setActionContent(mButtons);
}

std::shared_ptr<ui::FXButton> PopupWizardView::addActionButton(std::string_view id, std::string_view textId,
                                                               std::string styleName) {
    auto button = makeMember<ui::FXButton>(id);
    button->setLabel(base::localizedText(textId));
    button->setStyleName(std::move(styleName));
    button->setPercentWidth(100);
    mButtons->addChild(button);
    return button;
}

}  // namespace mobile
