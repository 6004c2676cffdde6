// A session with a quil server: login after the choice of a trading session, the tables and their updates,
// commands, and the channels to hosts of their own for charts and prices.
#pragma once

#include <string>

#include "net/quil/attached/IChannelOwner.h"
#include "net/quil/session/StartUp.h"
#include "net/quil/tables/IDasSession.h"
#include "net/quil/trading/ICommandFactorySession.h"
#include "net/quil/trading/ICommandSession.h"
#include "net/quil/transport/RequestKind.h"
#include "net/quil/transport/TransportEvent.h"
#include "net/session/Network.h"
#include "net/session/common/TradingSessionBase.h"

namespace net {
struct ConnectionStatusEvent;
class HostLoader;
class PriceConnectionWrapper;
class PriceProcessor;
}  // namespace net

namespace net::quil {

class ChartProcessor;
class ChartRequestFactory;
class CommandFactory;
class CommandQueue;
class DasProcessor;
class QuilChartConnection;
class TransportSession;

class QuilTradingSession final : public TradingSessionBase,
                                 private IChannelOwner,
                                 private ICommandSession,
                                 private ICommandFactorySession,
                                 private IDasSession,
                                 private StartUp::Session {
public:
    QuilTradingSession(const Network& network, ITradingPlatform& platform, CommandFactory& factory,
                       std::shared_ptr<HostLoader> hosts);
    ~QuilTradingSession() override;
    // Called when the last handle is released: logs off without events. The session is destroyed in a later turn of
    // the loop.
    void release();

    void connect(const ConnectionParams& trading, const std::optional<ConnectionParams>& chartTerminal,
                 const std::optional<ConnectionParams>& priceTerminal, bool relogin) override;
    void login(std::shared_ptr<AuthenticationParams> credentials) override;
    void logout() override;

    std::string sessionId() const override { return TradingSessionBase::sessionId(); }
    std::optional<model::UserKind> userKind() const override { return TradingSessionBase::userKind(); }
    model::FXDataModel& dataModel() override { return TradingSessionBase::dataModel(); }

    void selectSession(const TradingSessionDesc& desc, std::string pin) override;
    const std::optional<TradingSessionDesc>& selectedSession() const override { return mSelectedSession; }

    void sendCommand(std::shared_ptr<model::ITradingCommand> command) override;
    void sendBunch(std::shared_ptr<model::TradingCommandBunch> bunch) override;
    bool hasLeft(const model::ITradingCommand& command) const override;
    void withdraw(const model::ITradingCommand& command) override;
    bool sendRequest(std::shared_ptr<model::ITradingRequest> request,
                     std::weak_ptr<IRequestSender> sender) override;
    IChartRequestFactory* chartRequestFactory() override;

    int priceRefreshRate() const override;
    void setPriceRefreshRate(int milliseconds) override;
    void setPriceStreamMode(std::optional<PriceStreamMode> mode) override;

private:
    using CommandRef = std::shared_ptr<model::ITradingCommand>;
    using BunchRef = std::shared_ptr<model::TradingCommandBunch>;

    bool isReconnectSupported() const override { return mReconnectSupported; }
    bool hasUnansweredCommands() const override;
    void updateTradingLinkedStatus(TransportStatus, const std::string&, int) override {}  // charts have their own

    // IChannelOwner
    TransportSession* mainTransport() override { return mTransport.get(); }
    std::string clientAddress() const override { return mClientAddress; }
    void onMessage(const MessageRef& message) override;
    void onPricesPolled(const PricesPolledEvent& event) override { priceAge().heard(event.untilNext); }
    // IDasSession
    void setServerTime(base::CivilTime time) override { TradingSessionBase::setServerTime(time); }
    void receiveQuote(const IMarketQuote& quote) override { TradingSessionBase::receiveQuote(quote); }
    // ICommandSession
    std::shared_ptr<model::ITradingResponse> createResponse(const CommandRef& command,
                                                            const InputObjectRef& answer) override;
    void processCommandResponse(const CommandRef& command) override;
    void onCommandSent(const CommandRef& command) override { dispatchCommandEvent(commandSent, command); }
    void onCommandFinished(const CommandRef& command) override { dispatchCommandEvent(commandFinished, command); }
    // ICommandFactorySession
    std::int32_t userId() const override;
    IMessageTransport* messageTransport() override;
    // StartUp::Session
    void sendPrivate(const CommandRef& command) override { send(command, true); }
    void sendPrivate(const BunchRef& bunch) override { send(bunch, true); }
    void onRulesLoaded() override;
    void onAllRequested() override { connectChartChannel(); }
    void onStarted() override;
    void onStartFailed(const model::TradingError& error) override { dispatchFailure(error); }

    std::shared_ptr<CommandQueue> makeQueue(std::shared_ptr<IMessageTransport> transport, RequestKind kind);
    void openTransport();
    void closeChannels();
    void onTransportStatus(TransportEvent& event);
    void onTransportFailed(const std::string& text);
    void onTransportLost();
    void onLoggedIn();
    void readPreloaded();

    void send(const CommandRef& command, bool isPrivate);
    void send(const BunchRef& bunch, bool isPrivate);
    void updateTables(const std::string& text);
    void receivePrices(std::string_view data);
    void refreshPullInstrumentList();

    void connectChartChannel();
    void openChartChannel();
    void onChartConnectionStatus(ConnectionStatusEvent& event);
    void closeChartChannel();
    std::string priceTerminal();  // its name; empty where prices come with the polls
    void connectPrices() override;
    void onPriceChannelReady() override;
    void onHostsLoaded();
    void openPriceConnection(const ConnectionParams& host);
    void addPriceRoutes(PriceConnectionWrapper& prices, const ConnectionParams& host);

    const Network mNetwork;
    CommandFactory& mFactory;
    const std::shared_ptr<HostLoader> mHosts;
    const std::unique_ptr<ChartRequestFactory> mChartRequestFactory;
    const std::shared_ptr<ChartProcessor> mCharts;

    std::optional<TradingSessionDesc> mSelectedSession;
    std::string mPin;
    std::string mClientAddress;
    bool mReconnectSupported = false;
    int mPriceRefreshRate = 0;  // 0 until one is set

    std::shared_ptr<TransportSession> mTransport;  // this and the following members are created anew for each login
    base::Subscription mTransportStatus, mTransportPolls;
    std::shared_ptr<DasProcessor> mTables;
    std::shared_ptr<StartUp> mStartUp;
    // Of the trader's commands, and of all that fills tables. Never null: a closed queue fails all commands.
    std::shared_ptr<CommandQueue> mQueue, mTableQueue;
    std::shared_ptr<CommandQueue> mChartQueue;  // null while charts cannot be asked for

    std::unique_ptr<QuilChartConnection> mChartChannel;
    base::Subscription mChartStatus, mChartRetry;
    bool mTriesChartTls = false;                    // now, although the address does not say so
    std::shared_ptr<PriceProcessor> mPolledPrices;  // from the first prices that come with a poll
};

}  // namespace net::quil
