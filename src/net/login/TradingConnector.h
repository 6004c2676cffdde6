// Carries out one login, from the address of a hosts descriptor to a session whose three channels are all
// initialized.
//
//   mConnector = std::make_unique<TradingConnector>(network, "MobileVeskG", "1.0.0");
//   mSucceeded = mConnector->subscribe(connector::connectionSucceeded, this, &Login::onSucceeded);
//   ...                                 // connectionFailed, authenticationFailed, selectSession, hostsLoaded
//   mConnector->connect(hostsUrl, "Demo", std::make_shared<AuthenticationParams>(name, password));
//
// On "selectSession", call `selectSession` with an entry of `sessionList`, and with a PIN if its parameter
// "PinCode" is "Y". After success, take `platform` and `session` and destroy the connector; that may be done inside
// any event. A caller that cancels after "hostsLoaded" must log the session out.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Lifetime.h"
#include "base/Subscriptions.h"
#include "net/login/TradingConnectorEvent.h"
#include "net/login/TradingPlatformFactory.h"
#include "net/session/HostLoader.h"
#include "net/session/TransportStatus.h"

namespace net {

class AuthenticationParams;
class ITradingSession;
struct TradingSessionEvent;

class TradingConnector : public base::EventDispatcher {
public:
    using PlatformMaker = std::function<std::shared_ptr<ITradingPlatform>(std::string_view id, const Network&)>;

    TradingConnector(const Network& network, std::string appCode, std::string appVersion,
                     PlatformMaker makePlatform = TradingPlatformFactory::create);
    ~TradingConnector() override;

    // The alternate address is tried once when the first one fails; empty for none.
    void connect(std::string_view hostsUrl, std::string_view connectionName,
                 std::shared_ptr<AuthenticationParams> credentials, std::string_view alternateUrl = {});
    // Only looks whether the descriptor offers this connection.
    void test(std::string_view hostsUrl, std::string_view connectionName);

    void selectSession(const TradingSessionDesc& desc, const std::string& pin = {});
    // Logs the same session in with other credentials.
    void authenticate(std::shared_ptr<AuthenticationParams> credentials);

    const std::vector<TradingSessionDesc>& sessionList() const;
    std::string hostsUrl() const { return mHosts ? mHosts->hostsUrl() : std::string(); }
    const std::string& connectionName() const { return mConnectionName; }
    const std::optional<ConnectionParams>& connectionParams() const { return mConnection; }
    const std::shared_ptr<AuthenticationParams>& authenticationParams() const { return mCredentials; }
    const std::shared_ptr<ITradingPlatform>& platform() const { return mPlatform; }  // outlives its session
    const std::shared_ptr<ITradingSession>& session() const { return mSession; }     // null until "hostsLoaded"

private:
    enum class Action { none, connect, test };
    using Terminals = std::map<std::string, std::optional<ConnectionParams>, std::less<>>;

    void loadHosts(std::string_view url);
    bool failOver();
    void onHostsLoaded();
    void readSessions(std::vector<HostLoader::Session> sessions);
    void connectOldFormat();

    // False if no session was created, or a listener has destroyed this connector.
    bool createSession(const std::optional<ConnectionParams>& connection);
    void onStatusUpdate(TradingSessionEvent& event);
    void onServerFault(TradingSessionEvent& event);
    void succeed();
    void fail(std::string text, int code);

    const Network mNetwork;
    const std::string mAppCode, mAppVersion;
    const PlatformMaker mMakePlatform;

    Action mAction = Action::none;
    std::string mConnectionName;
    std::shared_ptr<AuthenticationParams> mCredentials;
    std::string mAlternateUrl;  // empty once it is in use

    std::shared_ptr<HostLoader> mHosts;  // shared with the session
    std::vector<TradingSessionDesc> mSessions;
    std::vector<std::optional<ConnectionParams>> mConnections;  // of these sessions
    Terminals mPriceTerminals, mChartTerminals;

    std::optional<ConnectionParams> mConnection;
    std::shared_ptr<ITradingPlatform> mPlatform;
    std::shared_ptr<ITradingSession> mSession;
    TransportStatus mTradingStatus = TransportStatus::Disconnected;  // the last reported status
    base::Subscriptions mSessionEvents;
    base::Lifetime mLifetime;
};

}  // namespace net
