// Sends the trader's choice of push notifications for one account to the push service, and stores it once the
// service has accepted it.
#pragma once

#include "base/Subscriptions.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/CommandDialogControllerBase.h"

namespace ui {
class AccountReportSelectionController;
}

namespace mobile {

class NotificationsDialogController final : public ui::CommandDialogControllerBase, private ApplicationAccess {
protected:
    void createControllers() override;
    void onInitializeComplete() override;
    void finalize() override;
    void onOK() override;

private:
    void listen();
    void showStoredChoice();
    void enableKinds();
    void send();
    void onSubscribed();
    void onFailed();
    std::string optionKey(std::string_view suffix) const;

    std::shared_ptr<ui::AccountReportSelectionController> mAccount;
    base::Subscriptions mListeners;
};

}  // namespace mobile
