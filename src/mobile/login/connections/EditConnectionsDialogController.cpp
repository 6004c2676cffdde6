#include "mobile/login/connections/EditConnectionsDialogController.h"

#include <utility>

#include "mobile/login/connections/ConnectionDialogController.h"
#include "mobile/login/connections/EditConnectionsListController.h"
#include "mobile/screens/IViewFactory.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/lists/CheckedList.h"
#include "ui/lists/CheckedListItemEvent.h"
#include "ui/lists/EditModeEvent.h"

namespace mobile {

void EditConnectionsDialogController::createControllers() {
    mEditing = false;
    auto& list = dynamic_cast<ui::CheckedList&>(*dialog()->view()->asComponent()->member("listConnections"));
    mListController = std::make_shared<EditConnectionsListController>(list);
    registerController(mListController);

    mSubscriptions += list.subscribe(ui::EditModeEvent::EDIT_ITEM, [this](ui::EditModeEvent&) { editSelected(); });
    mSubscriptions += getButton("buttonAdd")->events().subscribe(stage::click, [](base::Event&) {
        viewFactory().openDialog(Screen::editConnection);
    });
    mSubscriptions += getButton("buttonDelete")->events().subscribe(stage::click, [this](base::Event&) {
        mListController->removeSelected();
        updateDeleteButton();
    });
    mSubscriptions +=
        list.subscribe(ui::CheckedListItemEvent::EVENT_CHECK_CLICK, [this](base::Event&) { updateDeleteButton(); });
}

void EditConnectionsDialogController::onInitializeComplete() {
    DialogControllerBase::onInitializeComplete();
    updateDeleteButton();
}

void EditConnectionsDialogController::updateDeleteButton() {
    getButton("buttonDelete")->setEnabled(mListController->hasCheckedItems());
}

void EditConnectionsDialogController::finalize() {
    mSubscriptions.clear();
    mListController.reset();
    DialogControllerBase::finalize();
}

void EditConnectionsDialogController::editSelected() {
    auto key = mListController->selectedKey();
    if (key.empty() || std::exchange(mEditing, true)) return;
    auto& screens = viewFactory();
    const auto page = screens.editConnection();
    page->setConnectionKey(std::move(key));
    screens.showDialog(page);
}

}  // namespace mobile
