/*
 * Lists the sessions by name and hands back the one chosen when OK is pressed. A row's index is
 * also the index in sessions, so that vector must keep its order while the dialog is open.
 */
#include "mobile/login/attempt/ChooseSessionDialogController.h"

#include "base/ObservableList.h"
#include "base/Record.h"
#include "mobile/login/attempt/ChooseSessionPopup.h"
#include "stage/Events.h"
#include "ui/contracts/ControlId.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXDialog.h"

namespace mobile {

void ChooseSessionDialogController::initialize() {
    DialogControllerBase::initialize();
    std::vector<base::ItemRef> names;
    for (const auto& session : sessions)
        names.push_back(std::make_shared<base::Record>(base::Record{{"label", session.name}}));
    const auto popup = std::dynamic_pointer_cast<ChooseSessionPopup>(dialog()->view());
    popup->connectionsList->setDataProvider(std::make_shared<base::ObservableList>(std::move(names)));
    const auto ok = getButton(ui::ControlId::OKButton);
    // Nothing is chosen at first, so OK stays disabled until the list reports a change.
    ok->setEnabled(false);
    mChosen = popup->connectionsList->subscribe(stage::change, [ok](base::Event&) { ok->setEnabled(true); });
}

void ChooseSessionDialogController::onOK() {
    const auto popup = std::dynamic_pointer_cast<ChooseSessionPopup>(dialog()->view());
    const int row = popup->connectionsList->selectedIndex();
    // A negative index means no row is selected; the dialog then stays open and selectedSession
    // stays empty.
    if (row < 0) return;
    selectedSession = sessions[static_cast<std::size_t>(row)];
    close(ui::FXDialogResult::OK);
}

}  // namespace mobile
