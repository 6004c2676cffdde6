#include "mobile/push/RemoteNotificationsManager.h"

#include <nlohmann/json.hpp>

#include "base/CrashReport.h"
#include "base/Loop.h"
#include "base/NumberText.h"
#include "base/UrlText.h"

namespace mobile {
namespace {

int subscriptionBits(const std::vector<NotificationKind>& kinds) {
    constexpr std::pair<NotificationKind, int> groups[] = {{NotificationKind::marketExecution, 15},
                                                           {NotificationKind::conditionalExecution, 496},
                                                           {NotificationKind::marginCall, 1536}};
    int bits = 0;
    for (const auto& [kind, group] : groups) {
        if (std::ranges::count(kinds, kind) > 0) bits |= group;
    }
    return bits;
}

nlohmann::json textOrNull(const std::optional<std::string>& text) {
    return text ? nlohmann::json(*text) : nlohmann::json();
}

}  // namespace

RemoteNotificationsManager::RemoteNotificationsManager(const base::Ports& ports, Settings settings)
    : mPorts(ports), mSettings(std::move(settings)) {
    mPorts.push.onToken = [this](std::string_view token) {
        mToken = token;
        std::erase_if(mToken, [](char c) { return c == '<' || c == '>' || c == ' '; });
    };
    registerForPushNotifications();
}

RemoteNotificationsManager::~RemoteNotificationsManager() {
    mPorts.push.onToken = nullptr;
    mPorts.push.onLaunch = nullptr;
}

void RemoteNotificationsManager::registerForPushNotifications() {
    mTicks = 0;
    mRegistration = mPorts.loop.every(TIMER_INTERVAL, [this] { onRegistrationTick(); });
}

void RemoteNotificationsManager::onRegistrationTick() {
    const bool registered = pushEnabled() && tokenReady();
    if (!registered) mPorts.push.registerDevice(mSettings.senderId);
    if (registered || ++mTicks == REPEAT_COUNT) mRegistration.end();
}

void RemoteNotificationsManager::startListeningNotifications() {
    mPorts.push.onLaunch = [this](const auto& parameters) { onLaunch(parameters); };
}

void RemoteNotificationsManager::onLaunch(const base::PushNotifications::Parameters& parameters) {
    for (const auto& [name, field] : {std::pair("login", &login), std::pair("conn", &conn), std::pair("db", &db)}) {
        if (const auto found = parameters.find(name); found != parameters.end()) *field = found->second;
    }
    base::CrashReport::log("Notification.onStart : " + login.value_or("null") + "@" + db.value_or("null") + ":" +
                           conn.value_or("null"));
    mAutoLogin = true;
    dispatch(base::Event(RemoteNotificationEvent::ON_START));
}

void RemoteNotificationsManager::subscribe(std::string_view accountId, const std::vector<NotificationKind>& kinds) {
    if (!tokenReady()) {
        dispatch(base::Event(RemoteNotificationSubscriptionEvent::SUBSCRIPTION_FAILED));
        return;
    }
    const nlohmann::json body{{"login", textOrNull(login)}, {"db", textOrNull(db)},
                              {"conn", textOrNull(conn)},   {"kind", mSettings.deviceKind},
                              {"acct", accountId},          {"sub", subscriptionBits(kinds)}};
    mRequest = mPorts.http.send({.method = "POST",
                                 .url = mSettings.serviceUrl() + "/device/" + base::percentEncode(mToken) + "/sub",
                                 .headers = {{"Content-Type", "application/json"}},
                                 .body = body.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace)},
                                [this](const auto& answer) { onAnswer(answer); });
}

// An error's own text is not logged, because it may quote the address with the token.
void RemoteNotificationsManager::onAnswer(const base::Result<base::HttpResponse>& answer) {
    using Outcome = RemoteNotificationSubscriptionEvent;
    base::CrashReport::log(answer ? "Http status changed" + base::toText(answer->status)
                                  : "Subscription failed: error " + base::toText(answer.error().code));
    dispatch(base::Event(answer && answer->status / 100 == 2 ? Outcome::SUBSCRIBED : Outcome::SUBSCRIPTION_FAILED));
}

}  // namespace mobile
