/*
 * Puts the list's page into the popup's navigator and keeps the Delete button in step with it.
 * Ticks, the opening of a drawing and page changes arrive as events of the navigator, and each one
 * works out the button's visibility afresh. The subscriptions last from `initialize` to
 * `finalize`.
 */
#include "mobile/chart/properties/ElementInstancePopupController.h"

#include "mobile/chart/properties/ElementInstanceView.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/PopupWizardView.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/lists/CheckedListItemEvent.h"
#include "ui/lists/EditModeEvent.h"

namespace mobile {

stage::ViewNavigator& ElementInstancePopupController::navigator() const {
    return dynamic_cast<PopupWizardView&>(*dialog()->view()).navigator();
}

void ElementInstancePopupController::initialize() {
    DialogControllerBase::initialize();
    list().setEnvironment(viewFactory().environment());
    // The list controller turns transitions on again when it opens a drawing's page.
    navigator().setTransitionsEnabled(false);
    navigator().setFirstView(stage::viewClass<ElementInstanceView>(), mElementsViewController);

    const auto update = [this](base::Event&) { updateDeleteButton(); };
    mSubscriptions += navigator().subscribe(ui::CheckedListItemEvent::EVENT_CHECK_CLICK, update);
    mSubscriptions += navigator().subscribe(ui::EditModeEvent::EDIT_ITEM, update);
    mSubscriptions += navigator().subscribe(stage::viewChangeComplete, update);
    mSubscriptions += getButton("deleteButton")->events().subscribe(stage::click, [this](base::Event&) {
        list().removeSelected();
        updateDeleteButton();
    });
    updateDeleteButton();
}

void ElementInstancePopupController::finalize() {
    mSubscriptions.clear();
    DialogControllerBase::finalize();
}

void ElementInstancePopupController::updateDeleteButton() {
    // Ticks alone are not enough: while a drawing's page covers the list, Delete would act on rows
    // out of sight.
    dialog()->showGroup("deleteButton", list().hasCheckedItems() && !list().isEditingElement());
}

void ElementInstancePopupController::onOK() {
    auto* page = navigator().activeView();
    // The page has to be told before the base class handles OK, because the popup closes with the
    // page inside it.
    if (page && list().isEditingElement()) page->dispatch(ui::FXDialogEvent(ui::FXDialogEvent::APPLY));
    DialogControllerBase::onOK();
}

}  // namespace mobile
