#include "net/vorn2/TradingSession.h"

#include <string_view>
#include <utility>

#include "base/ByteArray.h"
#include "base/Convertor.h"
#include "base/Log.h"
#include "model/TradingProperties.h"
#include "model/history/CommandHistoryRegistry.h"
#include "net/session/DatabaseException.h"
#include "net/session/Failures.h"
#include "net/session/remote/CommandResponse.h"
#include "net/vorn2/codec/ByteArrayMessageDecoder.h"
#include "net/vorn2/codec/XmlMessageDecoder.h"
#include "net/vorn2/commands/CommandBunch.h"

namespace net::vorn2 {

namespace {

std::shared_ptr<IMessageDecoder> makeCodec(const ConnectionParams& host) {
    auto params = ParamUtils::parseParams(host.transportParams());
    if (params["vorn-encoding"] == "xml") return std::make_shared<XmlMessageDecoder>();
    return std::make_shared<ByteArrayMessageDecoder>();
}

std::optional<model::UserKind> userKindOfCode(std::string_view code) {
    if (code == "20") return model::UserKind::Trader;
    if (code == "22") return model::UserKind::Customer;
    if (code == "24") return model::UserKind::Dealer;
    return std::nullopt;
}

}  // namespace

TradingSession::TradingSession(const Network& network, ITradingPlatform& platform, CommandFactory& factory)
    : RemoteTradingSession(network, platform, rtmp::ObjectEncoding::amf3, "receive"),
      mCommandFactory(factory),
      mMessageProcessorRegistry(dataModel(), [this](LoginAnswer answer) { initLogin(std::move(answer)); }),
      mChartProcessor(dataModel(), [this](const CommandRef& command) { sendCommandImpl(command, true); }) {}

TradingSession::~TradingSession() { mCommandFactory.release(dataModel()); }

// ---- Login, relogin and logout

void TradingSession::connect(const ConnectionParams& trading, const std::optional<ConnectionParams>& chartTerminal,
                             const std::optional<ConnectionParams>& priceTerminal, bool relogin) {
    mUnansweredInitCommands.reset();
    mMessageProcessorRegistry.setRepeating(false);
    mMessageDecoder = makeCodec(trading);
    mCommandFactory.init(dataModel(), mMessageDecoder);
    mChartRequestFactory.emplace(mMessageDecoder);
    RemoteTradingSession::connect(trading, chartTerminal, priceTerminal, relogin);
}

void TradingSession::sendLogin() {
    mLogin.reset();
    mUnansweredInitCommands.reset();
    const auto& user = *authenticationParams();
    const auto& host = *connectionParams();
    const auto command = mCommandFactory.login(user.login(), user.password(), host.connectionName(),
                                               selectedSessionPIN(), host.appCode());
    sendStep(
        command, true, [this] { onLoginCompleted(); },
        [this](const auto& error) {
            base::Log::debug("Login request failed: " + error.message);
            onLoginFailed(error.message, error.code);
        });
    dataModel().commandRegistry()->addLogin();
}

void TradingSession::initLogin(LoginAnswer answer) {
    if (!isConnected()) return;  // a listener of the answer's rows has logged out
    const auto connection = watchConnection();
    setSessionId(answer.sessionId);
    if (const auto kind = userKindOfCode(answer.userKind)) setUserKind(*kind);
    mLogin = std::move(answer);
    mLoginUrl = connectionParams()->url();
    updateTradingStatus(TransportStatus::Initializing);
    dataModel().properties().initTradingMode();
    increaseLoginProgress("StLoadProfile");

    std::vector<CommandRef> commands;
    fillInitCommands(commands);
    mUnansweredInitCommands = commands;
    for (const auto& command : commands) {
        if (connection.expired()) return;
        sendStep(
            command, false,
            [this, command] {
                if (mUnansweredInitCommands) std::erase(*mUnansweredInitCommands, command);
            },
            [this, command](const auto& error) { onTableFailed(command, error); });
    }
}

// A table whose answer could not be read is incomplete. That must not stop the login.
void TradingSession::onTableFailed(const CommandRef& command, const model::TradingError& error) {
    if (error.kind != model::TradingError::Kind::unknown) return dispatchFailure(error);
    if (!mUnansweredInitCommands) return;
    std::erase(*mUnansweredInitCommands, command);
    if (mUnansweredInitCommands->empty()) onStartUpCompleted();
}

void TradingSession::fillInitCommands(std::vector<CommandRef>& commands) {
    commands.insert(commands.end(), {mCommandFactory.getOrders(), mCommandFactory.getOpenPositions(),
                                     mCommandFactory.getClosedPositions()});
}

void TradingSession::onLoginCompleted() {
    base::Log::debug("Login request completed");
    const auto& properties = dataModel().properties();
    readServerTime(properties.getPropertyStr("SERVER_TIME"));
    base::Convertor::init(properties.moneyPrecision());
    startPing();
    dataModel().applyTradingProperties(dataModel().userKind());
}

void TradingSession::onStartUpCompleted() {
    mUnansweredInitCommands.reset();
    auto& properties = dataModel().properties();
    enableSorting();
    properties.setProperty("ServerBasedSubscription", "Y");
    properties.initConnection(dataModel().userKind());

    const auto connection = watchConnection();
    updateTradingStatus(TransportStatus::Initialized);
    if (!connection.expired()) priceChannel().open();
}

// A broker that has moved its trading server may have moved the prices too, and only a login tells their address.
bool TradingSession::relogin(const std::string& sessionId, std::int32_t lastMessageId) {
    if (!mLogin || connectionParams()->url() != mLoginUrl) return false;
    if (!beginAuthentication()) return true;
    mMessageProcessorRegistry.setRepeating(true);
    sendStep(
        mCommandFactory.relogin(sessionId, lastMessageId), true, [this] { onReloginCompleted(); },
        [this](const auto& error) { onReloginFailed(error.message); });
    return true;
}

void TradingSession::onReloginCompleted() {
    base::Log::debug("Relogin request completed");
    mMessageProcessorRegistry.setRepeating(false);
    const auto connection = watchConnection();
    startPing();
    updateTradingStatus(TransportStatus::Initialized);
    if (!connection.expired() && rawPriceChannelStatus() != TransportStatus::Initialized) priceChannel().open();
}

void TradingSession::onReloginFailed(const std::string& text) {
    base::Log::debug("Relogin request failed: " + text);
    const auto connection = watchConnection();
    dispatchSessionEvent(reloginFailed, text);
    if (!connection.expired()) onLoginFailed(text);
}

void TradingSession::logout() {
    dataModel().commandRegistry()->addLogout();
    mLogin.reset();
    RemoteTradingSession::logout();
    mChartProcessor.failPendingCommands(notSent());
}

// ---- Prices

void TradingSession::connectPrices() {
    if (!mLogin) return;
    const auto firstOffer = dataModel().offers()->getRow(0);
    auto prices =
        makePriceConnection({sessionId(), selectedSession() ? selectedSession()->subId : "", mLogin->userId,
                             firstOffer ? firstOffer->get("priceStreamName").toText() : ""});
    addPriceRoute(*prices, mLogin->prices.type, mLogin->prices.url);
    if (!mLogin->backupPrices.url.empty())
        addPriceRoute(*prices, mLogin->backupPrices.type, mLogin->backupPrices.url);
    priceChannel().use(std::move(prices));
}

void TradingSession::onPriceChannelReady() {
    startPrices();
    updatePriceStatus(TransportStatus::Initialized);
}

// ---- Sending

bool TradingSession::sendRequest(std::shared_ptr<model::ITradingRequest> request,
                                 std::weak_ptr<IRequestSender> sender) {
    const auto chartRequest = std::dynamic_pointer_cast<ChartRequest>(request);
    if (!chartRequest) return RemoteTradingSession::sendRequest(std::move(request), std::move(sender));
    if (!acceptsRequests()) return false;
    mChartProcessor.sendRequest(chartRequest, std::move(sender));
    return true;
}

void TradingSession::stamp(model::ITradingRequest& request, const std::string& requestId) {
    request.setParameter("RequestId", requestId);
    request.setParameter("SessionId", sessionId());
    request.setParameter("UserID", "");
    request.setParameter("Connection", connectionParams()->connectionName());
    request.setParameter("SourceId", "");
}

std::optional<model::MethodCall> TradingSession::createBunchCall(IServerMethodCaller& bunch,
                                                                 const std::string& requestId) {
    if (auto* own = dynamic_cast<CommandBunch*>(&bunch)) stamp(own->request(), requestId);
    return RemoteTradingSession::createBunchCall(bunch, requestId);
}

bool TradingSession::transmit(const model::MethodCall& call, rtmp::Connection::ResultHandler handler) {
    const auto message = call.params.empty() ? nullptr : call.params.front().object<TransportMessage>();
    if (!message) {
        base::Log::debug("Failed to prepare command. Reason: invalid binary message.");
        return false;
    }
    auto encoded = mMessageDecoder->encodeMessage(*message);
    return encoded.hasValue() && callServer(call.methodName, std::move(encoded), std::move(handler));
}

// ---- Receiving

void TradingSession::receive(const base::Value& data) {
    const auto buffer = data.object<base::ByteArray>();
    if (!buffer) return base::Log::debug("Invalid response received : it is no byte array.");
    if (buffer->bytes.empty()) return base::Log::debug("Empty response received.");
    const auto message = mMessageDecoder->decodeMessage(buffer->bytes);
    if (!message) return onUnreadableMessage();
    if (message->name() == "LogoutMsg") return onClosedByServer();
    processMessage(*message);
}

void TradingSession::processMessage(const TransportMessage& message) {
    // Only a response ends a command. A table update may carry the id of the request that caused it.
    const auto requestId = message.getFieldByName("Executed") ? message.getString("RequestId") : "";
    const auto command = commandInFlight(requestId);
    const bool failed = message.getInt("Executed") == 0;

    const auto connection = watchConnection();
    dataModel().onBeforeServerUpdate();
    const auto response = command && failed ? nullptr : applyMessage(message, command);
    dataModel().onAfterServerUpdate();

    if (!failed) {
        completeCommand(requestId, response);
    } else if (!requestId.empty()) {
        failCommand(requestId, DatabaseException::fromText(message.getString("Err")).commandError());
    }
    if (!connection.expired() && mUnansweredInitCommands && mUnansweredInitCommands->empty()) onStartUpCompleted();
}

std::shared_ptr<model::ITradingResponse> TradingSession::applyMessage(const TransportMessage& message,
                                                                      const CommandRef& command) {
    if (const auto request = command ? std::dynamic_pointer_cast<ChartRequest>(command->request()) : nullptr) {
        return mChartProcessor.processChartResponse(*request, message);
    }
    if (auto* processor = mMessageProcessorRegistry.getProcessor(message.name()))
        processor->process(message, command != nullptr);
    auto response = std::make_shared<CommandResponse>();
    if (message.name() == "OrderResp") response->setParameter("orderId", message.getString("OrderID"));
    return response;
}

}  // namespace net::vorn2
