// The client's side of the broker's push service: gets the device's token and subscribes accounts with it. The
// token stays in memory and is never logged.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Context.h"
#include "base/EventDispatcher.h"
#include "base/ports/HttpClient.h"
#include "base/ports/Ports.h"
#include "base/ports/PushNotifications.h"

namespace mobile {

struct RemoteNotificationEvent {
    static constexpr base::EventType<base::Event> ON_START{"remoteNotificationOnStart"};
};

struct RemoteNotificationSubscriptionEvent {
    static constexpr base::EventType<base::Event> SUBSCRIBED{"remoteNotificationSubscribed"};
    static constexpr base::EventType<base::Event> SUBSCRIPTION_FAILED{"remoteNotificationSubscriptionFailed"};
};

enum class NotificationKind { marketExecution = 1, conditionalExecution = 2, marginCall = 3 };

class RemoteNotificationsManager final : public base::EventDispatcher {
public:
    // The suffixes of the options "ACCOUNT-SUFFIX".
    static constexpr std::string_view TRADING_NOTIFICATIONS = "tradingNotifs",
                                      TRADING_NOTIF_SET = "tradingNotifSet";
    static constexpr std::chrono::milliseconds TIMER_INTERVAL{3000};
    static constexpr int REPEAT_COUNT = 10;

    struct Settings {
        std::function<std::string()> serviceUrl;  // asked at each request: the broker's configuration comes later
        std::string senderId;
        int deviceKind = 0;  // 1 an iOS phone, 2 an iOS tablet, 0 all others
    };

    RemoteNotificationsManager(const base::Ports& ports, Settings settings);
    ~RemoteNotificationsManager() override;

    static RemoteNotificationsManager& instance() {  // once the application has started
        return *base::Context::current().find<RemoteNotificationsManager>();
    }

    void registerForPushNotifications();
    void startListeningNotifications();
    // The outcome is an event, without a token before this returns. It cancels a request that is still running.
    void subscribe(std::string_view accountId, const std::vector<NotificationKind>& kinds);
    using EventDispatcher::subscribe;
    void cancelAll() { mPorts.push.cancelAll(); }

    bool pushEnabled() const { return mPorts.push.isEnabled(); }
    bool tokenReady() const { return !mToken.empty(); }
    bool autoLogin() const { return mAutoLogin; }  // a notification has started the application

    std::optional<std::string> login, conn, db;

private:
    void onRegistrationTick();
    void onLaunch(const base::PushNotifications::Parameters& parameters);
    void onAnswer(const base::Result<base::HttpResponse>& answer);

    const base::Ports mPorts;
    const Settings mSettings;
    std::string mToken;
    bool mAutoLogin = false;
    int mTicks = 0;
    base::Subscription mRegistration, mRequest;
};

}  // namespace mobile
