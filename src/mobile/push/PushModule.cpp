#include "mobile/push/PushModule.h"

#include "config/AppStaticConfig.h"
#include "config/ApplicationConfig.h"
#include "config/RuntimeConfig.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/login/connections/LoginConnections.h"
#include "mobile/login/page/LoginDialogController.h"
#include "mobile/menu/AccountMenuCommands.h"
#include "mobile/push/NotificationsDialogController.h"
#include "mobile/push/NotificationsForm.h"
#include "mobile/push/RemoteNotificationsManager.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "net/session/AuthenticationParams.h"
#include "net/session/ConnectionParams.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

struct PushLaunchListener {
    base::Subscription subscription;  // until the first login
};

// The notification comes from outside, so it only logs in to a known connection, and only with a saved password.
void logInFromNotification(TradingApplication& application) {
    const bool startsWithLogin = config::Options::getInt(config::OptionId::StartupPage) == StartupPage::Login;
    if (!startsWithLogin || !application.isEULAAccepted()) return;
    const auto& manager = RemoteNotificationsManager::instance();
    auto& screens = application.viewFactory();
    const auto login = screens.login();
    login->defaultLogin = manager.login;
    login->defaultDB = manager.db.value_or("");
    if (manager.conn) login->defaultConnection = LoginConnections::instance().findId(*manager.conn);
    login->autoLogin = !manager.conn || login->defaultConnection;
    screens.showDialog(login, nullptr, screens.pushPageTransition());
}

void startPush(TradingApplication& application) {
    const int iosKind = config::ApplicationConfig::usePhoneLayout() ? 1 : 2;
    RemoteNotificationsManager::Settings settings{
        .serviceUrl = [&application] { return application.appRuntimeConfig().pushServiceUrl(); },
        .senderId = application.appStaticConfig().text("pushSenderId"),
        .deviceKind = application.isRunningIOS() ? iosKind : 0};
    auto& context = base::Context::current();
    auto& manager =
        context.put(std::make_shared<RemoteNotificationsManager>(application.ports(), std::move(settings)));
    context.get<PushLaunchListener>().subscription = manager.subscribe(
        RemoteNotificationEvent::ON_START, [&application](base::Event&) { logInFromNotification(application); });
    manager.startListeningNotifications();
}

void setPushUser(TradingApplication& application) {
    base::Context::current().get<PushLaunchListener>().subscription.end();
    const auto& login = application.lastLogin();
    auto& manager = RemoteNotificationsManager::instance();
    manager.login = login.authenticationParams->login();
    manager.conn = login.connectionName;
    manager.db = login.session->dataModel().properties().getPropertyStr("CONNECTION_NAME",
                                                                        login.connectionParams->connectionName());
}

}  // namespace

void registerPush(const Registries& registries) {
    registries.screens.addPerLayout<NotificationsDialogController, phone::NotificationsSettingsView,
                                    tablet::NotificationsSettingsView>(Screen::notifications, "Notifications",
                                                                       {.viewId = "Notifications"});
    registries.moments.at(Moment::started, startPush);
    registries.moments.at(Moment::bindingSession, setPushUser);
    registries.moments.at(Moment::activated, [](TradingApplication&) {
        if (auto* manager = base::Context::current().find<RemoteNotificationsManager>()) manager->cancelAll();
    });
    AccountMenuCommands::instance().add(
        MenuCommand::MENU_NOTIFICATIONS,
        {.run = [](auto&) { TradingApplication::instance().viewFactory().openDialog(Screen::notifications); },
         .isOffered = [] { return RemoteNotificationsManager::instance().tokenReady(); }});
}

}  // namespace mobile
