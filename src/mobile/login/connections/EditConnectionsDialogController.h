// The page that lists the stored connections, from which the trader adds, edits and deletes them.
#pragma once

#include <memory>

#include "base/Subscriptions.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class EditConnectionsListController;

class EditConnectionsDialogController final : public ui::DialogControllerBase, private ApplicationAccess {
protected:
    void createControllers() override;
    void onInitializeComplete() override;
    void finalize() override;

private:
    void editSelected();
    void updateDeleteButton();

    std::shared_ptr<EditConnectionsListController> mListController;
    bool mEditing = false;  // a row's page is on its way
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
