#include "net/quil/session/QuilTradingSession.h"

#include <algorithm>
#include <array>

#include "base/Convertor.h"
#include "base/Lifetime.h"
#include "base/NumberText.h"
#include "base/ports/HttpClient.h"
#include "model/CalculationSettings.h"
#include "model/TradingProperties.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"
#include "net/quil/attached/ChartConnectionStatusEvent.h"
#include "net/quil/attached/QuilChartConnection.h"
#include "net/quil/attached/QuilPriceConnection.h"
#include "net/quil/charts/ChartProcessor.h"
#include "net/quil/charts/ChartRequestFactory.h"
#include "net/quil/session/LoadedTable.h"
#include "net/quil/tables/DasProcessor.h"
#include "net/quil/trading/CommandFactory.h"
#include "net/quil/trading/CommandId.h"
#include "net/quil/trading/CommandQueue.h"
#include "net/quil/trading/DasMessage.h"
#include "net/quil/trading/QuilTradingResponse.h"
#include "net/quil/trading/TradingRequest.h"
#include "net/quil/transport/JobDasMessage.h"
#include "net/quil/transport/TransportSession.h"
#include "net/session/Code.h"
#include "net/session/DatabaseException.h"
#include "net/session/EncryptedServers.h"
#include "net/session/HostLoader.h"
#include "net/session/TradingCommand.h"
#include "net/session/TradingPlatformId.h"
#include "net/session/price/ByteArrayPriceDecoderEx.h"
#include "net/session/price/PriceConnectionWrapper.h"
#include "net/session/price/PriceProcessor.h"

namespace net::quil {

using model::TableStatus;

namespace {

constexpr int stepsOfLogin = 5;
constexpr base::Loop::Milliseconds chartRetryPeriod{5000};
constexpr std::string_view pollInstrument = "POLL_INSTRUMENT";

// The answers that the server shall send along with that of the login.
constexpr const char* extraResponses = "EXTRA=3,5,139,9,138";

std::optional<model::UserKind> userKindOf(int number) {
    if (number == 20) return model::UserKind::Trader;
    if (number == 22) return model::UserKind::Customer;
    if (number == 24) return model::UserKind::Dealer;
    return std::nullopt;
}

void setLoadedTableStatus(TradingSessionBase& session, const model::ITradingCommand& command, TableStatus status) {
    if (const auto table = LoadedTable::of(command)) session.setTableStatus(table->type, status, table->accountId);
}

// An attached channel that has expired is reconnected like a dropped one; the main channel decides whether the
// session is over.
bool isLost(TransportStatus status) {
    return status == TransportStatus::Disconnected || status == TransportStatus::Expired;
}

ConnectionType priceConnectionType(const ConnectionParams& host) {
    if (host.platformId() == TradingPlatformId::QUIL) return ConnectionType::CUSTOM;
    const auto params = ParamUtils::parseParams(host.transportParams());
    const auto type = params.find("PriceChannelType");
    if (type == params.end() || type->second == "LL") return ConnectionType::LL;
    return type->second == "BRIXA" ? ConnectionType::LLEx : ConnectionType::DEFAULT;
}

}  // namespace

QuilTradingSession::QuilTradingSession(const Network& network, ITradingPlatform& platform, CommandFactory& factory,
                                       std::shared_ptr<HostLoader> hosts)
    : TradingSessionBase(network.loop, platform),
      mNetwork(network),
      mFactory(factory),
      mHosts(std::move(hosts)),
      mChartRequestFactory(std::make_unique<ChartRequestFactory>()),
      mCharts(std::make_shared<ChartProcessor>(dataModel(),
                                               [this](const std::shared_ptr<TradingCommand>& command) {
                                                   if (mChartQueue) mChartQueue->postCommand(command, true);
                                                   return mChartQueue != nullptr;
                                               })),
      mQueue(makeQueue(nullptr, RequestKind::command)),
      mTableQueue(mQueue) {
    mQueue->close();
    mFactory.init(*this);
}

QuilTradingSession::~QuilTradingSession() { release(); }

void QuilTradingSession::release() {
    closeChannels();
    mFactory.release(*this);
}

std::shared_ptr<CommandQueue> QuilTradingSession::makeQueue(std::shared_ptr<IMessageTransport> transport,
                                                            RequestKind kind) {
    ICommandSession& self = *this;
    auto queue =
        std::make_shared<CommandQueue>(mNetwork.loop, self, dataModel().properties(), std::move(transport), kind);
    queue->setAsync(false);
    return queue;
}

std::int32_t QuilTradingSession::userId() const { return mTransport ? mTransport->userId() : 0; }

IMessageTransport* QuilTradingSession::messageTransport() { return mTransport.get(); }

void QuilTradingSession::connect(const ConnectionParams& trading,
                                 const std::optional<ConnectionParams>& chartTerminal,
                                 const std::optional<ConnectionParams>& priceTerminal, bool relogin) {
    TradingSessionBase::connect(trading, chartTerminal, priceTerminal, relogin);
    initLoginProgress(stepsOfLogin);
    increaseLoginProgress("StConnectTrading");
    updateTradingStatus(TransportStatus::Connected);  // each request makes its own connection
}

void QuilTradingSession::login(std::shared_ptr<AuthenticationParams> credentials) {
    const int before = logouts();
    closeChannels();
    if (logouts() != before) return;  // a listener of a command that was lost
    setChartChannelStatus(TransportStatus::Disconnected);
    setPriceChannelStatus(TransportStatus::Disconnected);
    TradingSessionBase::login(std::move(credentials));
    increaseLoginProgress("StAuthenticate");
    updateTradingStatus(TransportStatus::Authenticating);
    if (rawTradingChannelStatus() == TransportStatus::Authenticating) openTransport();
}

void QuilTradingSession::openTransport() {
    const auto& user = *authenticationParams();
    const TransportParams params(*connectionParams());
    mClientAddress = params.text(option::clientAddress);
    if (mClientAddress.empty()) mClientAddress = option::clientAddress.otherwise;
    mReconnectSupported = user.openToken.empty();  // a token counts only once

    mTransport = std::make_shared<TransportSession>(mNetwork.loop, mNetwork.http, params);
    mTransport->setPricePullPeriod(mPriceRefreshRate);
    mTransport->setMessageListener(this);
    mTransportStatus = mTransport->subscribe(transportStatusChange, this, &QuilTradingSession::onTransportStatus);
    mTransportPolls = mTransport->subscribe(pricesPolled, [this](auto& event) { onPricesPolled(event); });
    const auto transport = mTransport;
    if (!mSelectedSession) {
        return transport->getSessionList(connectionParams()->connectionName(), user.login(), user.password());
    }
    LoginRequest request;
    request.tradingSessionId = mSelectedSession->id;
    request.tradingSessionSubId = mSelectedSession->subId;
    request.user = user.login();
    request.password = user.password();
    request.parameters = extraResponses;
    request.pin = mPin;
    request.clientAddress = mClientAddress;
    request.openToken = user.openToken;
    request.salt = mSelectedSession->salt;
    transport->login(request);
}

// Ends all that belongs to the present login. Commands without an answer fail.
void QuilTradingSession::closeChannels() {
    mHosts->abandon();
    if (const auto startUp = std::exchange(mStartUp, nullptr)) startUp->end();
    if (const auto chartQueue = std::exchange(mChartQueue, nullptr)) chartQueue->close();
    mTableQueue->close();
    mQueue->close();
    if (const auto tables = std::exchange(mTables, nullptr)) tables->finalize();

    mTransportStatus.end();
    mTransportPolls.end();
    if (const auto transport = std::exchange(mTransport, nullptr)) {
        transport->setMessageListener(nullptr);
        transport->logout();
    }
    closeChartChannel();
    priceChannel().close();
}

void QuilTradingSession::logout() {
    updateTradingStatus(TransportStatus::Disconnecting);
    TradingSessionBase::logout();
    closeChannels();
    updateTradingStatus(TransportStatus::Disconnected);
    updateChartStatus(TransportStatus::Disconnected);
    updatePriceStatus(TransportStatus::Disconnected);
}

void QuilTradingSession::selectSession(const TradingSessionDesc& desc, std::string pin) {
    mSelectedSession = desc;
    mPin = std::move(pin);
    const auto status = tradingChannelStatus();
    if (status == TransportStatus::SessionSelect || status == TransportStatus::AuthenticationFailed) {
        login(authenticationParams());
    }
}

void QuilTradingSession::onTransportStatus(TransportEvent& event) {
    switch (mTransport->status()) {
        case TransportSessionStatus::SessionListLoaded:
            setAvailableSessions(mTransport->sessionList());
            return updateTradingStatus(TransportStatus::SessionSelect);
        case TransportSessionStatus::Connected:
            return onLoggedIn();
        case TransportSessionStatus::Failed:
            return onTransportFailed(event.message);
        case TransportSessionStatus::Disconnected:
        case TransportSessionStatus::ForcedRelogin:
            return onTransportLost();
        case TransportSessionStatus::Shutdown:
            updateTradingStatus(TransportStatus::Expired, event.message, TradingSessionEvent::CODE_SERVER_SHUTDOWN);
            return logout();
        case TransportSessionStatus::Expired:
            if (hasJustWoken()) return onTransportLost();
            updateTradingStatus(TransportStatus::Expired, event.message);
            return closeChannels();
        case TransportSessionStatus::Disconnecting:
        case TransportSessionStatus::GetSessionList:
        case TransportSessionStatus::Connecting:
            return;
    }
}

void QuilTradingSession::onTransportLost() {
    const auto lost = mTransport;
    updateTradingStatus(TransportStatus::Disconnected);
    if (mTransport != lost) return;  // a reconnect has already started the next login
    closeChannels();
    onChannelDisconnected();
}

// While reconnecting, a server that can't be reached is tried again; one that refuses the login is not.
void QuilTradingSession::onTransportFailed(const std::string& text) {
    const bool noNetwork = mTransport->errorCode() == TransportErrorCode::NETWORK_PROBLEM;
    const bool isDistrusted = mTransport->errorCode() == TransportErrorCode::DISTRUSTED;
    const bool reconnecting = tradingChannelStatus() == TransportStatus::Reconnecting;
    int code = isDistrusted ? Code::TRADING_CONNECTION_SECURITY_ERROR
               : noNetwork  ? TradingSessionEvent::CODE_NETWORK_PROBLEM
                            : 0;
    if ((noNetwork || isDistrusted) && reconnecting) {
        updateTradingStatus(TransportStatus::Disconnected);
        return dispatchServerFault(text, code);
    }
    const auto error = DatabaseException::fromText(text);
    if (error.code() != 0 && !isDistrusted) code = error.code();
    updateTradingStatus(TransportStatus::AuthenticationFailed, error.message(), code);
    dispatchSessionEvent(authenticationFailed, error.message(), code);
}

void QuilTradingSession::onLoggedIn() {
    setSessionId(mTransport->sessionId().value_or(""));
    const auto kind = userKindOf(mTransport->userKind());
    authenticationParams()->openToken.clear();
    if (!kind || kind == model::UserKind::Dealer) {
        dispatchWrongUserType();
        return logout();
    }
    setUserKind(*kind);
    mTables = std::make_shared<DasProcessor>(dataModel(), static_cast<IDasSession&>(*this));
    readPreloaded();
    mQueue = makeQueue(mTransport, RequestKind::command);
    mTableQueue = makeQueue(mTransport, RequestKind::table);
    mStartUp = std::make_shared<StartUp>(static_cast<StartUp::Session&>(*this), mFactory, mTransport->loginExtra());
    mTableQueue->setAsync(mStartUp->canBeAsync());

    const auto startUp = mStartUp;
    increaseLoginProgress("StLoadProfile");
    updateTradingStatus(TransportStatus::Initializing);
    if (startUp == mStartUp) startUp->run(useFastLogin());
}

void QuilTradingSession::readPreloaded() {
    const auto tables = mTables;
    auto answers = mTransport->loginExtra();
    // The others need the rules, and offers their instruments.
    for (const auto first : {CommandId::GetSystemRules, CommandId::GetInstruments}) {
        const auto answer = answers.extract(base::toText(first));
        if (answer && !answer.mapped().empty()) tables->processResponse(first, answer.mapped());
    }
    for (const auto& [id, text] : answers) tables->processResponse(base::lenientInt(id), text);
    if (!priceTerminal().empty()) mTransport->setPullPriceData(false);
}

void QuilTradingSession::onRulesLoaded() {
    auto& properties = dataModel().properties();
    const auto kind = dataModel().userKind();
    base::Convertor::init(properties.moneyPrecision());
    dataModel().applyTradingProperties(kind);
    properties.setSubscriptionLimitDefault(20);
    properties.setMarketRangeFractional(true);
    properties.setProperty("ServerBasedSubscription", "Y");
    properties.setProperty("ELS_SUPPORTED", "Y");
    if (mSelectedSession) properties.setProperty("CONNECTION_NAME", mSelectedSession->subId);
    if (!priceTerminal().empty()) mTransport->setPullPriceData(false);
    properties.initConnection(kind);
}

void QuilTradingSession::onStarted() {
    mTableQueue->setAsync(false);
    refreshPullInstrumentList();
    updateTradingStatus(TransportStatus::Initialized);
}

void QuilTradingSession::sendCommand(CommandRef command) { send(command, false); }

void QuilTradingSession::sendBunch(BunchRef bunch) { send(bunch, false); }

bool QuilTradingSession::hasLeft(const model::ITradingCommand& command) const { return mQueue->hasLeft(command); }

bool QuilTradingSession::hasUnansweredCommands() const { return !mQueue->isEmpty(); }

void QuilTradingSession::withdraw(const model::ITradingCommand& command) {
    const auto queue = mQueue;
    queue->withdraw(command);
}

void QuilTradingSession::send(const CommandRef& command, bool isPrivate) {
    const bool isTable = isPrivate || LoadedTable::of(*command);
    setLoadedTableStatus(*this, *command, TableStatus::Loading);
    const auto queue = isTable ? mTableQueue : mQueue;
    queue->postCommand(command, isPrivate);
}

// A bunch that loads a table account by account loads it for the groups of all accounts too.
void QuilTradingSession::send(const BunchRef& bunch, bool isPrivate) {
    const auto table = bunch->commandCount() == 0 ? std::nullopt : LoadedTable::of(*bunch->getCommand(0));
    if (table) {
        setTableStatus(table->type, TableStatus::Loading);
        for (const auto status : {model::CommandStatus::COMPLETED, model::CommandStatus::FAILED}) {
            const auto tableStatus =
                status == model::CommandStatus::COMPLETED ? TableStatus::Ready : TableStatus::Error;
            bunch->keep(bunch->addStatusListener(
                status, [this, type = table->type, tableStatus](auto&) { setTableStatus(type, tableStatus); }));
        }
    }
    const auto queue = isPrivate || table ? mTableQueue : mQueue;
    queue->postBunch(bunch, isPrivate);
}

std::shared_ptr<model::ITradingResponse> QuilTradingSession::createResponse(const CommandRef& command,
                                                                            const InputObjectRef& answer) {
    const auto request = std::dynamic_pointer_cast<TradingRequest>(command->request());
    const auto response = std::dynamic_pointer_cast<TradingResponse>(answer);
    const auto tables = mTables;
    if (request && response && tables) {
        const auto values = tables->processResponse(request->commandId(), response->text());
        if (values) return std::make_shared<QuilTradingResponse>(values);
    }
    return std::make_shared<QuilTradingResponse>(answer);
}

void QuilTradingSession::processCommandResponse(const CommandRef& command) {
    const auto table = LoadedTable::of(*command);
    if (!table) return;
    // An account's table gets no updates while the table of all accounts has failed.
    const bool isStale =
        table->accountId && dataModel().mainGroup().getTable(table->type)->status() == TableStatus::Error;
    const bool failed = isStale || command->status() == model::CommandStatus::FAILED;
    setTableStatus(table->type, failed ? TableStatus::Error : TableStatus::Ready, table->accountId);
}

void QuilTradingSession::onMessage(const MessageRef& message) {
    if (message->msgType() == FixDefs::MSGTYPE_MDBYTEARRAY) {
        if (const auto bytes = message->getBytesValue(FixDefs::FLDTAG_BYTES)) receivePrices(bytes->rest());
        return;
    }
    const auto object = InputObjectFactory::create(*message);
    if (!object) return;
    if (object->type() == InputObjectType::DasMessage) {
        updateTables(static_cast<const DasMessage&>(*object).text);
    } else {
        for (const auto& queue : {mQueue, mTableQueue, mChartQueue})
            if (queue && queue->processObject(object)) break;
    }
    dispatchSessionEvent(messageReceived);
}

void QuilTradingSession::updateTables(const std::string& text) {
    const auto tables = mTables;
    if (!tables) return;
    dataModel().onBeforeServerUpdate();
    tables->processMessage(text);
    auto* offers = dataModel().mainGroup().get<model::OffersTable>();
    if (offers && offers->hadInstrumentUpdate()) {
        refreshPullInstrumentList();
        dataModel().calculationSettings().recalcMarginRequirements();
        offers->setHadInstrumentUpdate(false);
    }
    dataModel().onAfterServerUpdate();
}

void QuilTradingSession::receivePrices(std::string_view data) {
    if (!mPolledPrices) {
        const auto target = priceTarget();
        auto decoder = std::make_unique<ByteArrayPriceDecoderEx>(target.symbols);
        mPolledPrices = std::make_shared<PriceProcessor>(mNetwork.loop, std::move(decoder), target.receiver,
                                                         target.symbols, target.utc);
        mPolledPrices->start();
    }
    mPolledPrices->receiveMarketData(data, [this](const IMarketQuote& quote) { quoteListeners().notify(quote); });
}

// The server sends prices only for the offers that the poll names.
void QuilTradingSession::refreshPullInstrumentList() {
    const auto* offers = dataModel().mainGroup().get<model::OffersTable>();
    if (!mTransport || !offers) return;
    std::string ids;
    for (const auto& row : offers->rows().all()) {
        const auto& offer = static_cast<const model::Offer&>(*row);
        if (offer.subscriptionType() == model::SymbolSubscriptionType::Unsubscribed) continue;
        if (!ids.empty()) ids += ',';
        ids += base::toText(offer.offerId());
    }
    mTransport->setParameter(pollInstrument, std::move(ids));
}

bool QuilTradingSession::sendRequest(std::shared_ptr<model::ITradingRequest> request,
                                     std::weak_ptr<IRequestSender> sender) {
    if (tradingChannelStatus() != TransportStatus::Initialized) return false;
    return mCharts->sendRequest(request, std::move(sender));
}

IChartRequestFactory* QuilTradingSession::chartRequestFactory() { return mChartRequestFactory.get(); }

// The session is complete without its chart server: a failure of that server must not stop trading.
void QuilTradingSession::connectChartChannel() {
    mTriesChartTls = false;
    if (chartTerminalParams())
        openChartChannel();
    else
        mChartQueue = makeQueue(mTransport, RequestKind::other);
    updateChartStatus(TransportStatus::Initialized);
    priceChannel().open();
}

// With TLS first, as for prices, and in the clear after that has failed; but never once TLS has worked.
void QuilTradingSession::openChartChannel() {
    closeChartChannel();
    const auto& host = *chartTerminalParams();
    const auto encrypted = connectionParams()->isEncrypted() ? host.encrypted() : host;
    const bool isProven = EncryptedServers::instance().contains(encrypted.url());
    mTriesChartTls = !isProven && !mTriesChartTls && encrypted.url() != host.url();
    mChartChannel = std::make_unique<QuilChartConnection>(mNetwork.loop, mNetwork.http,
                                                          isProven || mTriesChartTls ? encrypted : host,
                                                          static_cast<IChannelOwner&>(*this));
    if (mTriesChartTls) mChartRetry = mNetwork.loop.after(chartRetryPeriod, [this] { openChartChannel(); });
    mChartStatus = mChartChannel->addStatusListener([this](auto& event) { onChartConnectionStatus(event); });
    mChartChannel->connect();
}

void QuilTradingSession::onChartConnectionStatus(ConnectionStatusEvent& event) {
    const auto status = mChartChannel->status();
    if (event.type() == chartConnectionError.name || isLost(status)) {
        closeChartChannel();
        const auto pause = mTriesChartTls ? base::Loop::Milliseconds(0) : chartRetryPeriod;
        mChartRetry = mNetwork.loop.after(pause, [this] { openChartChannel(); });
        if (!mTriesChartTls) onConnectFailed();
        if (const auto queue = std::exchange(mChartQueue, nullptr)) queue->close();
    } else if (status == TransportStatus::Connected) {
        mChartRetry.end();
        if (mTriesChartTls) EncryptedServers::instance().add(chartTerminalParams()->encrypted().url());
        mTriesChartTls = false;
        mChartQueue = makeQueue(mChartChannel->transportSession(), RequestKind::other);
        updateStatus();  // charts that wait for their prices ask again
    }
}

void QuilTradingSession::closeChartChannel() {
    mChartRetry.end();
    mChartStatus.end();
    if (mChartChannel) mChartChannel->disconnect();
    base::destroyLater(mNetwork.loop, mChartChannel);
}

std::string QuilTradingSession::priceTerminal() {
    if (const auto& terminal = priceTerminalParams()) return terminal->connectionName();
    return dataModel().properties().getPropertyStr("EXT_PRICE_TERMINAL");
}

void QuilTradingSession::connectPrices() {
    if (const auto& terminal = priceTerminalParams()) return openPriceConnection(*terminal);
    const auto name = priceTerminal();
    if (name.empty()) return priceChannel().useNone();  // prices come with the polls
    HostLoader::Query query;
    query.connectionName = name;
    mHosts->load(query, [this] { onHostsLoaded(); });
}

void QuilTradingSession::onHostsLoaded() {
    if (mHosts->isFailed()) return priceChannel().fail();
    auto host = mHosts->readConnectionParams(priceTerminal(), HostType::Price);
    if (!host) host = mHosts->readConnectionParams(priceTerminal());  // the type may be missing
    if (!host) return priceChannel().fail();
    openPriceConnection(*host);
}

void QuilTradingSession::openPriceConnection(const ConnectionParams& host) {
    const auto firstOffer = std::static_pointer_cast<model::Offer>(dataModel().offers()->getRow(0));
    auto prices = std::make_unique<PriceConnectionWrapper>(
        mNetwork, priceTarget(),
        PriceConnectionWrapper::Subscriber{sessionId(), mSelectedSession ? mSelectedSession->subId : "",
                                           base::toText(userId()),
                                           firstOffer ? firstOffer->priceStreamName() : ""});
    addPriceRoutes(*prices, host);
    prices->setPriceRefreshRate(mPriceRefreshRate);
    priceChannel().use(std::move(prices));
}

// Whoever knows the session's id can use the session.
void QuilTradingSession::addPriceRoutes(PriceConnectionWrapper& prices, const ConnectionParams& host) {
    const auto makerOf = [this](const ConnectionParams& route) {
        return QuilPriceConnection::maker(mNetwork.loop, mNetwork.http, route, *this);
    };
    const auto type = priceConnectionType(host);
    if (!connectionParams()->isEncrypted()) return prices.addConnection(type, host.url(), {}, makerOf(host));
    prices.addEncryptedFirst(type, host.url(), makerOf(host.encrypted()), makerOf(host));
}

void QuilTradingSession::onPriceChannelReady() {
    startPrices();
    updatePriceStatus(TransportStatus::Initialized);
}

int QuilTradingSession::priceRefreshRate() const {
    if (const auto* prices = priceChannel().connection()) return prices->priceRefreshRate();
    // A server that pushes its prices has no rate, also while it cannot be reached.
    const auto& terminal = priceTerminalParams();
    if (terminal && priceConnectionType(*terminal) != ConnectionType::CUSTOM) return 0;
    if (mPriceRefreshRate != 0) return mPriceRefreshRate;
    return mTransport ? mTransport->pricePullPeriod() : 0;
}

void QuilTradingSession::setPriceRefreshRate(int milliseconds) {
    if (milliseconds == mPriceRefreshRate) return;
    mPriceRefreshRate = milliseconds;
    if (mTransport) mTransport->setPricePullPeriod(milliseconds);
    if (auto* prices = priceChannel().connection()) prices->setPriceRefreshRate(milliseconds);
}

void QuilTradingSession::setPriceStreamMode(std::optional<PriceStreamMode> mode) {
    if (mode == priceStreamMode()) return;
    JobDasMessage::setMarketDepth(mode && mode != PriceStreamMode::Retail);
    TradingSessionBase::setPriceStreamMode(mode);
}

}  // namespace net::quil
