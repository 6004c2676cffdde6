#include "net/login/TradingConnector.h"

#include <algorithm>

#include "net/session/AuthenticationParams.h"
#include "net/session/ITradingSession.h"

namespace net {

namespace {

bool sameSession(const TradingSessionDesc& a, const TradingSessionDesc& b) {
    return a.id == b.id && a.subId == b.subId && a.name == b.name;
}

std::optional<ConnectionParams> terminal(const auto& terminals, std::string_view name) {
    const auto found = terminals.find(name);
    return found == terminals.end() ? std::nullopt : found->second;
}

}  // namespace

TradingConnector::TradingConnector(const Network& network, std::string appCode, std::string appVersion,
                                   PlatformMaker makePlatform)
    : mNetwork(network),
      mAppCode(std::move(appCode)),
      mAppVersion(std::move(appVersion)),
      mMakePlatform(std::move(makePlatform)) {}

TradingConnector::~TradingConnector() {
    if (mHosts && !mSession) mHosts->abandon();
}

void TradingConnector::connect(std::string_view hostsUrl, std::string_view connectionName,
                               std::shared_ptr<AuthenticationParams> credentials, std::string_view alternateUrl) {
    mAction = Action::connect;
    mConnectionName = connectionName;
    mCredentials = std::move(credentials);
    mAlternateUrl = alternateUrl;
    loadHosts(hostsUrl);
}

void TradingConnector::test(std::string_view hostsUrl, std::string_view connectionName) {
    mAction = Action::test;
    mConnectionName = connectionName;
    loadHosts(hostsUrl);
}

void TradingConnector::loadHosts(std::string_view url) {
    if (mHosts) mHosts->abandon();
    mHosts = std::make_shared<HostLoader>(mNetwork, url, mAppCode, mAppVersion);

    HostLoader::Query query;
    if (mAction == Action::connect) {
        query.connectionName = mConnectionName;
        if (mCredentials->openToken.empty()) {
            query.userName = mCredentials->login();
        } else {
            query.authentication = AuthenticationType::OpenToken;
            query.token = {mCredentials->openToken, mCredentials->openTokenType};
        }
    }
    mHosts->load(query, [this] { onHostsLoaded(); });
}

bool TradingConnector::failOver() {
    if (mAlternateUrl.empty()) return false;
    loadHosts(std::exchange(mAlternateUrl, {}));
    dispatch(TradingConnectorEvent(connector::hostsAlternate));
    return true;
}

void TradingConnector::onHostsLoaded() {
    if (mHosts->isFailed()) {
        if (failOver()) return;
        return fail(
            "Failed to load hosts descriptor for connection " + mConnectionName + ".\n" + mHosts->errorText(),
            mHosts->isDistrusted() ? TradingConnectorEvent::ERROR_DISTRUSTED
                                   : TradingConnectorEvent::ERROR_NETWORK);
    }
    if (mCredentials) mCredentials->openToken = mHosts->openToken();
    if (auto sessions = mHosts->readSessions()) {
        readSessions(std::move(*sessions));
    } else {
        connectOldFormat();
    }
}

void TradingConnector::readSessions(std::vector<HostLoader::Session> sessions) {
    mSessions.clear();
    mConnections.clear();
    mPriceTerminals.clear();
    mChartTerminals.clear();
    for (auto& [desc, connection] : sessions) {
        if (desc.type == HostType::Price) {
            mPriceTerminals.insert_or_assign(desc.name, std::move(connection));
        } else if (desc.type == HostType::Chart) {
            mChartTerminals.insert_or_assign(desc.name, std::move(connection));
        } else if (desc.type != HostType::Global) {
            mSessions.push_back(std::move(desc));
            mConnections.push_back(std::move(connection));
        }
    }

    const bool usable = std::ranges::any_of(mSessions, &TradingSessionDesc::usable);
    if (mAction == Action::connect && mSessions.empty()) {
        if (!failOver()) dispatch(TradingConnectorEvent(connector::authenticationFailed));
    } else if (!usable) {
        const auto last = mSessions.empty() ? TradingSessionDesc() : mSessions.back();
        fail(last.errorMessage, last.errorCode);
    } else if (mAction == Action::test) {
        succeed();
    } else {
        dispatch(TradingConnectorEvent(connector::selectSession));
    }
}

void TradingConnector::connectOldFormat() {
    const auto connection = mHosts->readConnectionParams(mConnectionName);
    if (!connection) {
        if (mAction == Action::connect && failOver()) return;
        fail("The connection is not defined in the hosts descriptor.",
             TradingConnectorEvent::ERROR_CONNECTION_NOT_FOUND);
    } else if (mAction == Action::test) {
        succeed();
    } else if (createSession(connection)) {
        const auto session = mSession;
        session->connect(*connection);
    }
}

void TradingConnector::selectSession(const TradingSessionDesc& desc, const std::string& pin) {
    if (!desc.usable()) return fail(desc.errorMessage, desc.errorCode);
    const auto chosen = desc;  // may lie in a list that changes on the way
    if (mSession) {
        const auto session = mSession;
        if (const auto host = mHosts->readConnectionParams(chosen.name, HostType::Trading, &chosen))
            session->updateConnectionParams(*host);
        return session->selectSession(chosen, pin);
    }
    const auto found = std::ranges::find_if(mSessions, [&](auto& entry) { return sameSession(entry, chosen); });
    if (found == mSessions.end()) return;
    const auto connection = mConnections[found - mSessions.begin()];
    const auto chartTerminal = terminal(mChartTerminals, chosen.chartTerminal);
    const auto priceTerminal = terminal(mPriceTerminals, chosen.priceTerminal);
    if (!createSession(connection)) return;
    const auto session = mSession;
    session->selectSession(chosen, pin);
    session->connect(*connection, chartTerminal, priceTerminal);
}

bool TradingConnector::createSession(const std::optional<ConnectionParams>& connection) {
    mConnection = connection;
    mPlatform = connection ? mMakePlatform(connection->platformId(), mNetwork) : nullptr;
    if (!mPlatform) {
        fail("The connection has no host that this client can talk to.",
             TradingConnectorEvent::ERROR_NO_USABLE_HOST);
        return false;
    }
    mSession = mPlatform->createSession(mHosts);
    mSessionEvents += mSession->subscribe(statusUpdate, this, &TradingConnector::onStatusUpdate);
    mSessionEvents += mSession->subscribe(serverFault, this, &TradingConnector::onServerFault);

    const auto watch = mLifetime.watch();
    dispatch(TradingConnectorEvent(connector::hostsLoaded));
    return !watch.expired();
}

void TradingConnector::authenticate(std::shared_ptr<AuthenticationParams> credentials) {
    if (!mSession) return;
    mCredentials = std::move(credentials);
    mCredentials->openToken = mHosts->openToken();
    const auto session = mSession;
    session->login(mCredentials);
}

const std::vector<TradingSessionDesc>& TradingConnector::sessionList() const {
    return mSession ? mSession->availableSessions() : mSessions;
}

void TradingConnector::onStatusUpdate(TradingSessionEvent& event) {
    const auto session = mSession;
    const auto trading = session->tradingChannelStatus();
    // The chart channel's change reports it again.
    const bool isNew = std::exchange(mTradingStatus, trading) != trading;
    if (trading == TransportStatus::Connected) {
        session->login(mCredentials);
    } else if (trading == TransportStatus::Initialized && session->chartChannelStatus() == trading &&
               session->priceChannelStatus() == trading) {
        succeed();
    } else if (trading == TransportStatus::AuthenticationFailed && isNew) {
        dispatch(TradingConnectorEvent(connector::authenticationFailed, event.text, event.code));
    } else if (trading == TransportStatus::Expired) {
        fail(event.text, event.code != 0 ? event.code : TradingConnectorEvent::ERROR_SESSION_ENDED);
    } else if (trading == TransportStatus::SessionSelect && isNew) {
        dispatch(TradingConnectorEvent(connector::selectSession));
    }
}

void TradingConnector::onServerFault(TradingSessionEvent& event) {
    if (!event.isHarmless) fail(event.isServersText ? event.text : "", event.code);
}

void TradingConnector::succeed() {
    mSessionEvents.clear();
    if (mCredentials) mCredentials->openToken.clear();
    dispatch(
        TradingConnectorEvent(mAction == Action::test ? connector::testSucceeded : connector::connectionSucceeded));
}

void TradingConnector::fail(std::string text, int code) {
    mSessionEvents.clear();
    dispatch(TradingConnectorEvent(mAction == Action::test ? connector::testFailed : connector::connectionFailed,
                                   std::move(text), code));
}

}  // namespace net
