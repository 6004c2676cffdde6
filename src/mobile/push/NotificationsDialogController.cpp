#include "mobile/push/NotificationsDialogController.h"

#include "base/CrashReport.h"
#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "config/options/IProfile.h"
#include "config/texts/MessagesResourceId.h"
#include "mobile/push/RemoteNotificationsManager.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "net/session/ITradingSession.h"
#include "stage/Component.h"
#include "stage/Events.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/fields/selection/AccountReportSelectionController.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {
namespace {

using PushManager = RemoteNotificationsManager;

constexpr std::string_view pushSwitchId = "tradingNotifs";

struct KindBox {
    std::string_view id;
    int storedBit;
    NotificationKind kind;
};
constexpr KindBox kindBoxes[] = {{"marketExecNotifs", 1, NotificationKind::marketExecution},
                                 {"condExecNotifs", 2, NotificationKind::conditionalExecution},
                                 {"mcNotifs", 4, NotificationKind::marginCall}};

}  // namespace

void NotificationsDialogController::createControllers() {
    mAccount = std::make_shared<ui::AccountReportSelectionController>(
        getCombo("accountCombo"), dataModel(),
        environment().session()->userKind().value_or(model::UserKind::Trader));
    mAccount->setAccountId(viewConfig().selectedAccountId());
    registerController(mAccount);
}

void NotificationsDialogController::onInitializeComplete() {
    CommandDialogControllerBase::onInitializeComplete();
    const auto& manager = PushManager::instance();
    const auto text = [](bool value) { return std::string(value ? "true" : "false"); };
    base::CrashReport::log("System wide push enabled = " + text(manager.pushEnabled()) + ", token ready " +
                           text(manager.tokenReady()));
    showStoredChoice();
    if (manager.pushEnabled() && manager.tokenReady())
        listen();
    else
        enableControls(false);
    getCombo("accountCombo")->setEnabled(application().hasMultipleAccounts());
}

void NotificationsDialogController::listen() {
    using Outcome = RemoteNotificationSubscriptionEvent;
    auto& manager = PushManager::instance();
    mListeners += mAccount->subscribe(ui::FXChangeEvent::CHANGE, [this](auto&) { showStoredChoice(); });
    mListeners +=
        getCheck(pushSwitchId)->events().subscribe(stage::change, [this](base::Event&) { enableKinds(); });
    // Unless this dialog is sending, an outcome belongs to an earlier one.
    mListeners += manager.subscribe(Outcome::SUBSCRIBED, [this](base::Event&) {
        if (dialog()->isBusy()) onSubscribed();
    });
    mListeners += manager.subscribe(Outcome::SUBSCRIPTION_FAILED, [this](base::Event&) {
        if (dialog()->isBusy()) onFailed();
    });
}

void NotificationsDialogController::finalize() {
    mListeners.clear();
    CommandDialogControllerBase::finalize();
    mAccount.reset();
}

std::string NotificationsDialogController::optionKey(std::string_view suffix) const {
    return mAccount->accountId() + "-" + std::string(suffix);
}

void NotificationsDialogController::showStoredChoice() {
    const auto& stored = options().userOptions();
    getCheck(pushSwitchId)
        ->setChecked(stored.getValue(optionKey(PushManager::TRADING_NOTIFICATIONS), false).toBoolean());
    const int bits = stored.getValue(optionKey(PushManager::TRADING_NOTIF_SET), 0).toInt();
    for (const auto& box : kindBoxes) getCheck(box.id)->setChecked((bits & box.storedBit) != 0);
    enableKinds();
}

void NotificationsDialogController::enableKinds() {
    for (const auto& box : kindBoxes) getCheck(box.id)->setEnabled(getCheck(pushSwitchId)->checked());
}

void NotificationsDialogController::onOK() {
    MobileAlertFactory::ask(base::localizedText(config::MessagesResourceId::MsgConfirmPushNotification),
                            {.page = dialog()->view()->asComponent()},
                            base::guarded(this, [this](ui::AlertResult::Flags pressed) {
                                if (!dialog()) return;
                                if (pressed == ui::AlertResult::YES)
                                    send();
                                else
                                    close(ui::FXDialogResult::OK);
                            }));
}

void NotificationsDialogController::send() {
    std::vector<NotificationKind> kinds;
    for (const auto& box : kindBoxes) {
        if (getCheck(pushSwitchId)->checked() && getCheck(box.id)->checked()) kinds.push_back(box.kind);
    }
    dialog()->setBusy(true);
    enableControls(false);
    PushManager::instance().subscribe(mAccount->accountId(), kinds);
}

void NotificationsDialogController::onSubscribed() {
    int bits = 0;
    for (const auto& box : kindBoxes) bits |= getCheck(box.id)->checked() ? box.storedBit : 0;
    auto& stored = options().userOptions();
    stored.setValue(optionKey(PushManager::TRADING_NOTIFICATIONS), getCheck(pushSwitchId)->checked());
    stored.setValue(optionKey(PushManager::TRADING_NOTIF_SET), bits);
    options().save();
    close(ui::FXDialogResult::OK);
}

void NotificationsDialogController::onFailed() {
    environment().alerts().error(base::localizedText(config::MessagesResourceId::MsgSubscriptionFailed));
    dialog()->setBusy(false);
    enableControls(true);
}

}  // namespace mobile
