// What the sessions of all protocol families share: the data model, the states of the three channels, the events,
// the server's clock, and reconnecting after a lost channel.
//
// A family derives from it. Its `connect` and `login` call the base versions before they open or send anything; its
// `logout` reports Disconnecting, calls the base version, closes its connections and reports Disconnected. In
// between it reports what happens on its connections through the protected operations. These dispatch events, and
// listeners may call back into the session.
#pragma once

#include <cstdint>
#include <functional>
#include <string_view>

#include "base/SleepWatch.h"
#include "model/FXDataModel.h"
#include "model/enums/TableStatus.h"
#include "net/session/ITradingSession.h"
#include "net/session/MarketQuoteListenerList.h"
#include "net/session/common/Reconnector.h"
#include "net/session/price/PriceAge.h"
#include "net/session/price/PriceChannel.h"
#include "net/session/price/PriceTarget.h"

namespace net {

class HostLoader;

class TradingSessionBase : public ITradingSession, private PriceChannel::Session {
public:
    TradingSessionBase(base::Loop& loop, ITradingPlatform& platform);
    ~TradingSessionBase() override;

    void connect(const ConnectionParams& trading, const std::optional<ConnectionParams>& chartTerminal,
                 const std::optional<ConnectionParams>& priceTerminal, bool relogin) override;
    void updateConnectionParams(const ConnectionParams& trading) override { mConnection = trading; }
    void login(std::shared_ptr<AuthenticationParams> credentials) override;  // empties all tables
    void logout() override;
    void forceReconnect() override;

    std::optional<model::UserKind> userKind() const override { return mUserKind; }
    std::string sessionId() const override { return mSessionId; }
    const std::vector<TradingSessionDesc>& availableSessions() const override { return mAvailableSessions; }
    void selectSession(const TradingSessionDesc&, std::string) override {}
    const std::optional<TradingSessionDesc>& selectedSession() const override;

    TransportStatus tradingChannelStatus() const override { return reported(mTradingStatus); }
    TransportStatus chartChannelStatus() const override { return reported(mChartStatus); }
    TransportStatus priceChannelStatus() const override { return reported(mPriceStatus); }

    void sendCommand(std::shared_ptr<model::ITradingCommand>) override {}
    void sendBunch(std::shared_ptr<model::TradingCommandBunch>) override {}
    bool hasLeft(const model::ITradingCommand&) const override { return true; }  // most families send at once
    void withdraw(const model::ITradingCommand&) override {}
    model::FXDataModel& dataModel() override { return mDataModel; }

    std::optional<PriceStreamMode> priceStreamMode() const override { return mPriceStreamMode; }
    void setPriceStreamMode(std::optional<PriceStreamMode> mode) override;
    int priceRefreshRate() const override { return 0; }
    void setPriceRefreshRate(int) override {}
    int maxReconnectAttempts() const override { return mReconnector.maxReconnectAttempts(); }
    void setMaxReconnectAttempts(int attempts) override { mReconnector.setMaxReconnectAttempts(attempts); }
    bool useFastLogin() const override { return mFastLogin; }
    void setUseFastLogin(bool use) override { mFastLogin = use; }

    bool sendRequest(std::shared_ptr<model::ITradingRequest>, std::weak_ptr<IRequestSender>) override {
        return false;
    }
    [[nodiscard]] base::Subscription addQuoteListener(std::string_view instrument,
                                                      IMarketQuoteListener* listener) override;
    [[nodiscard]] base::Subscription addStatusListener(ITransportStatusListener* listener) override;
    TransportStatus connectionStatus() const override { return tradingChannelStatus(); }
    ITradingSession* tradingSession() override { return this; }
    ITradingPlatform* tradingPlatform() override { return &mPlatform; }
    IChartRequestFactory* chartRequestFactory() override { return nullptr; }

    // Advances by whole seconds from the last time that the server sent.
    base::CivilTime serverTime() const override;
    void setServerTime(base::CivilTime time);  // as the server has sent it

    // For the reconnector and the parts of a family.
    const std::optional<ConnectionParams>& connectionParams() const { return mConnection; }
    const std::optional<ConnectionParams>& chartTerminalParams() const { return mChartTerminal; }
    const std::optional<ConnectionParams>& priceTerminalParams() const { return mPriceTerminal; }
    const std::shared_ptr<AuthenticationParams>& authenticationParams() const { return mCredentials; }
    std::int32_t lastMessageId() const { return mLastMessageId; }
    void setLastMessageId(std::int32_t id) { mLastMessageId = id; }
    // Takes the lost server session up again; false where the family has no such thing.
    virtual bool relogin(const std::string& /*sessionId*/, std::int32_t /*lastMessageId*/) { return false; }

    // The stored states, which the reconnector works on. Writing one dispatches no event.
    TransportStatus rawTradingChannelStatus() const { return mTradingStatus; }
    TransportStatus rawChartChannelStatus() const { return mChartStatus; }
    TransportStatus rawPriceChannelStatus() const { return mPriceStatus; }
    void setTradingChannelStatus(TransportStatus status) { mTradingStatus = status; }
    void setChartChannelStatus(TransportStatus status) { mChartStatus = status; }
    void setPriceChannelStatus(TransportStatus status) { mPriceStatus = status; }
    void updateStatus(const std::string& text = {}, int code = 0);

    void receiveQuote(const IMarketQuote& quote) { mQuoteListeners.notify(quote); }

    // Without an account in all groups, else only in the groups of that account.
    void setTableStatus(model::TableType type, model::TableStatus status,
                        const std::optional<std::string>& accountId = {});

    // The descriptor that this login came from. After some failures to connect it is loaded again, in case the
    // broker has moved a server.
    void setHosts(std::shared_ptr<const HostLoader> hosts) { mHosts = std::move(hosts); }
    void onConnectFailed();

protected:
    base::Loop& loop() const { return mLoop; }

    void setUserKind(model::UserKind kind);
    void setSessionId(std::string_view id) { mSessionId = id; }
    void setAvailableSessions(std::vector<TradingSessionDesc> sessions) {
        mAvailableSessions = std::move(sessions);
    }
    MarketQuoteListenerList& quoteListeners() { return mQuoteListeners; }
    PriceTarget priceTarget();  // the offers of all groups
    PriceAge& priceAge() { return mPriceAge; }
    PriceChannel& priceChannel() { return mPriceChannel; }  // a family opens it once the tables are requested
    const PriceChannel& priceChannel() const { return mPriceChannel; }
    void startPrices() { mPriceChannel.start(mPriceStreamMode.value_or(PriceStreamMode::Standard)); }

    void updateTradingStatus(TransportStatus status, const std::string& text = {}, int code = 0);
    void updateChartStatus(TransportStatus status, const std::string& text = {}, int code = 0);
    void updatePriceStatus(TransportStatus status, const std::string& text = {}, int code = 0);
    // Called when the trading channel changes, to update the chart status that shares it. A family with its own
    // chart channel overrides it to do nothing.
    virtual void updateTradingLinkedStatus(TransportStatus status, const std::string& text, int code);
    // True for a minute after the device has slept. If the server says now that the session has ended, it has
    // expired meanwhile, and is reconnected like a lost one.
    bool hasJustWoken() const { return mSleep.hasWokenWithin(WAKING_TIME); }
    // Call it after a lost channel was reported: dispatches a server fault unless the session reconnects and the
    // server has given no reason.
    void onChannelDisconnected(const std::string& reason = {});

    void dispatchSessionEvent(base::EventType<TradingSessionEvent> type, const std::string& text = {},
                              int code = 0);
    void dispatchCommandEvent(base::EventType<TradingCommandEvent> type,
                              std::shared_ptr<model::ITradingCommand> command);
    void dispatchServerFault(const std::string& text = {}, int code = 0, bool isServersText = false);
    void dispatchFailure(const model::TradingError& error);  // of a command that the session needs
    void dispatchUnreadableMessage();                        // a harmless fault
    void dispatchWrongUserType();

    void initLoginProgress(int total);
    void increaseLoginProgress(std::string_view step);  // a repeated step is ignored
    void rollbackLoginProgress() { --mLoginStep; }

    int logouts() const { return mLogouts; }  // so far; a listener may have logged out meanwhile

    virtual bool isReconnectSupported() const { return true; }
    virtual bool hasUnansweredCommands() const { return false; }   // of the trader
    virtual bool hasServerTime() const { return mHasServerTime; }  // `serverTime` does not come from the device
    // What the server's clock shows so long after that reading. It may have been changed for summer or winter.
    base::CivilTime serverClockAfter(base::CivilTime reading, base::Loop::Milliseconds time) const;

private:
    TransportStatus reported(TransportStatus status) const {
        return mReconnector.isReconnecting() ? TransportStatus::Reconnecting : status;
    }
    void raiseStatusUpdate(const std::string& text, int code);
    void readNewAddresses();
    void startServerClock(base::CivilTime time);
    base::CivilTime serverClockToUTC(base::CivilTime reading, base::Loop::Milliseconds age) const;
    std::optional<base::CivilTime> serverTimeUTC() const;
    void onPriceChannelOpening() override;
    bool restoresLostPrices() override;
    void onPriceServerMissing() override {
        if (mPriceTerminal) onConnectFailed();
    }

    static constexpr base::Loop::Milliseconds WAKING_TIME{60'000};  // older requests are answered or lost by then
    static constexpr int FAILURES_OF_AN_ADDRESS = 3;

    base::Loop& mLoop;
    const base::SleepWatch mSleep{mLoop};
    ITradingPlatform& mPlatform;
    model::FXDataModel mDataModel;

    std::optional<model::UserKind> mUserKind;
    std::string mSessionId;
    std::vector<TradingSessionDesc> mAvailableSessions;
    std::optional<PriceStreamMode> mPriceStreamMode;
    std::int32_t mLastMessageId = 0;
    bool mFastLogin = false;

    std::optional<ConnectionParams> mConnection, mChartTerminal, mPriceTerminal;
    std::shared_ptr<const HostLoader> mHosts;
    std::unique_ptr<HostLoader> mNewHosts;
    int mConnectFailures = 0;
    std::shared_ptr<AuthenticationParams> mCredentials;

    TransportStatus mTradingStatus = TransportStatus::Disconnected;
    TransportStatus mChartStatus = TransportStatus::Disconnected;
    TransportStatus mPriceStatus = TransportStatus::Disconnected;
    bool mDisconnecting = false;  // closed or failed: a lost channel is not reported again
    int mLogouts = 0;
    Reconnector mReconnector;

    std::string mLastLoginStep;
    int mLoginStep = 0;
    int mLoginTotal = 0;

    base::CivilTime mServerTime;                                // as the server last sent it
    std::optional<base::Loop::Milliseconds> mServerTimeToldAt;  // nullopt while the clock is stopped
    bool mHasServerTime = false;                                // otherwise it is a guess of this client

    MarketQuoteListenerList mQuoteListeners;
    PriceAge mPriceAge;
    const std::shared_ptr<PriceTarget::Reaction> mPriceServerReaction = PriceTarget().reaction;
    PriceChannel mPriceChannel;
};

}  // namespace net
