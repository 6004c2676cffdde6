// What the sessions of vorn and vorn2 share: one RTMP connection for trading on which each request is a remote
// call, request ids, commands in flight and their time-outs, pings, connection errors, the price channel and the
// server's clock.
//
// Every command ends exactly once and is never sent again. When the connection is closed, for whatever reason, the
// commands in flight fail with a text that says that their outcome is unknown.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "base/Lifetime.h"
#include "base/Subscriptions.h"
#include "base/Timer.h"
#include "net/rtmp/Connection.h"
#include "net/session/CommandsInFlight.h"
#include "net/session/Network.h"
#include "net/session/common/TradingSessionBase.h"
#include "net/session/price/PriceConnectionWrapper.h"

namespace net {

class IServerMethodCaller;

class RemoteTradingSession : public TradingSessionBase {
public:
    using Milliseconds = base::Loop::Milliseconds;
    using CommandRef = std::shared_ptr<model::ITradingCommand>;
    using BunchRef = std::shared_ptr<model::TradingCommandBunch>;

    static constexpr Milliseconds PING_PERIOD{30'000};
    static constexpr Milliseconds STEP_TIMEOUT{30'000};  // of a login's step, without a sign of the server
    static constexpr Milliseconds REQUEST_TIMEOUT{600'000};
    static constexpr Milliseconds LONGEST_SILENCE{70'000};  // two pings are unanswered
    static constexpr Milliseconds TIMEOUT_TIMER_PERIOD{10'000};
    static constexpr Milliseconds TABLE_DELAY{500};  // how much later than a refusal the tables may show its reason
    static constexpr int LOGIN_LENGTH = 5;

    // Logs off and closes all connections without a change of status. Called when the last owner drops the session.
    virtual void release();

    // With `relogin` the price channel stays open.
    void connect(const ConnectionParams& trading, const std::optional<ConnectionParams>& chartTerminal,
                 const std::optional<ConnectionParams>& priceTerminal, bool relogin) override;
    void login(std::shared_ptr<AuthenticationParams> credentials) override;
    void logout() override;
    void selectSession(const TradingSessionDesc& desc, std::string pin) override;
    const std::optional<TradingSessionDesc>& selectedSession() const override { return mSelectedSession; }

    void sendCommand(CommandRef command) override { sendCommandImpl(command, false); }
    void sendCommandImpl(const CommandRef& command, bool isPrivate);  // a private one raises no command events
    void sendBunch(BunchRef bunch) override;
    bool sendRequest(std::shared_ptr<model::ITradingRequest> request,
                     std::weak_ptr<IRequestSender> sender) override;

    base::CivilTime serverTime() const override;

protected:
    // `callback` is the one method that the server calls on the client.
    RemoteTradingSession(const Network& network, ITradingPlatform& platform, rtmp::ObjectEncoding encoding,
                         std::string_view callback);

    bool hasServerTime() const override { return mServerTime.has_value(); }
    bool hasUnansweredCommands() const override { return mSentCommands.hasCommandOfTrader(); }

    virtual void receive(const base::Value& data) = 0;  // the argument of the server's call
    virtual void sendLogin() = 0;
    virtual CommandRef makePing() = 0;
    virtual CommandRef makeLogout() = 0;
    virtual void stamp(model::ITradingRequest& request, const std::string& requestId) = 0;
    virtual std::optional<model::MethodCall> createBunchCall(IServerMethodCaller& bunch,
                                                             const std::string& requestId);
    // Encodes it for `callServer`; false if it cannot.
    virtual bool transmit(const model::MethodCall& call, rtmp::Connection::ResultHandler handler) = 0;
    virtual bool keepsPricesAfterError() const { return true; }  // of the trading connection

    const Network& network() const { return mNetwork; }
    const std::string& selectedSessionPIN() const { return mSelectedSessionPIN; }
    void setSelectedSession(std::optional<TradingSessionDesc> desc, std::string pin = {});

    // Any listener may log out or reconnect. Take a watch before raising an event; it expires with the connection.
    base::Lifetime::Watch watchConnection() const { return mConnectionLifetime.watch(); }
    bool isConnected() const { return mTradingConnection && mTradingConnection->connected(); }
    bool isReconnecting() const { return tradingChannelStatus() == TransportStatus::Reconnecting; }
    bool acceptsRequests() const { return tradingChannelStatus() == TransportStatus::Initialized && isConnected(); }
    bool callServer(std::string_view method, base::Value argument, rtmp::Connection::ResultHandler handler);

    // Sends a command of the login or the start-up. Neither handler is called once the connection is closed.
    void sendStep(const CommandRef& command, bool isPrivate, std::function<void()> completed,
                  std::function<void(const model::TradingError&)> failed);
    void beginStep() { mLastStep = mLastHeard = loop().now(); }  // what the login needs next has been asked for
    bool beginAuthentication();                                  // false if a listener has closed the connection
    void onLoginFailed(const std::string& text, int code = 0);
    void onClosedByServer();
    void onUnreadableMessage();
    void setBookStatus(model::TableStatus status);  // of orders and positions

    CommandRef commandInFlight(std::string_view requestId) const;
    void completeCommand(std::string_view requestId, std::shared_ptr<model::ITradingResponse> response);
    void failCommand(const std::string& id,
                     const model::TradingError& error);  // the id of a bunch means all members

    void startPing();
    void readServerTime(std::string_view text);
    void enableSorting();

    std::unique_ptr<PriceConnectionWrapper> makePriceConnection(PriceConnectionWrapper::Subscriber subscriber);
    void addPriceRoute(PriceConnectionWrapper& connection, ConnectionType type, const std::string& url) const;

private:
    void openTradingConnection(const std::string& url);
    void onTradingConnectionStatus(const rtmp::Status& status);
    void onTradingConnectionFault(const rtmp::Fault& fault);
    void onTradingConnectionClosed(const std::string& reason = {});
    void onConnectionError(const std::string& text, int code, bool isServersText = false);
    void closeTradingConnection();
    bool dropTradingConnection();  // false if there is none
    void failSentCommands();
    void closePriceChannel();

    void send(const CommandsInFlight::Commands& commands, const BunchRef& bunch, IServerMethodCaller* caller,
              bool isPrivate);
    bool canSend(bool isPrivate) const;
    std::string nextRequestId();
    bool isWaitingForServer() const;
    void ping();
    void failEntry(const CommandsInFlight::Entry& entry, const model::TradingError& error);
    void reportRefusals();
    void checkTimeouts();

    const Network mNetwork;
    const rtmp::ObjectEncoding mEncoding;
    const std::string mCallback;

    std::optional<TradingSessionDesc> mSelectedSession;
    std::string mSelectedSessionPIN;

    std::optional<rtmp::Connection> mTradingConnection;
    base::Lifetime mConnectionLifetime;
    base::Subscriptions mSteps;
    base::Timer mPingTimer, mTimeoutTimer;
    base::Subscription mTableDelay;
    std::uint64_t mRequestId = 0;
    CommandsInFlight mSentCommands;
    Milliseconds mLastStep{};  // when the server was last asked for something that the login needs
    Milliseconds mLastHeard{};
    std::optional<Milliseconds> mUnreadableAt;  // the last message that could not be read

    std::optional<base::CivilTime> mServerTime;  // as the server told it
    Milliseconds mLastServerTimeUpdate{};
};

}  // namespace net
