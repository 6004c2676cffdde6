#include "net/vorn/VORNTradingSession.h"

#include <algorithm>
#include <array>
#include <utility>
#include <vector>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "model/TradingProperties.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "model/tables/Table.h"
#include "net/session/BinaryResponse.h"
#include "net/session/remote/CommandResponse.h"
#include "net/vorn/ChartAnswer.h"
#include "net/vorn/CommandFactory.h"
#include "net/vorn/XmlTradingRequest.h"

namespace net::vorn {

namespace {

// The margin columns for which this family has no values.
constexpr std::array hiddenColumnKeys{"HCTACCTUsblMr3", "HCTACCTUsblMr3%", "HCTACCTUsdMr3", "HCTTRADEUsedMr",
                                      "HCCTRADEUsedMr"};

std::string requestIdOfRaw(const base::Value& answer) {
    if (const auto list = answer.object<base::ValueList>())
        return list->items.empty() ? "" : list->items.front().toText();
    const auto item = answer.object<base::Item>();
    return item ? item->get("RequestID").toText() : "";
}

std::vector<TradingSessionDesc> tradingSystemsOf(const base::XmlNode& answer) {
    std::vector<TradingSessionDesc> systems;
    for (const auto& list : answer.elements("TradingSystems")) {
        for (const auto& element : list->elements("TradingSystem")) {
            auto& system = systems.emplace_back(TradingSessionDesc{
                element->attribute("ID"), element->attribute("Name"), element->attribute("Description")});
            for (const auto& [name, value] : element->attributes()) {
                if (name != "ID" && name != "Name" && name != "Description") system.params[name] = value;
            }
        }
    }
    return systems;
}

std::shared_ptr<CommandResponse> responseOf(const base::XmlNode& answer) {
    auto response = std::make_shared<CommandResponse>();
    if (answer.name() == "OrderResp") {
        response->setParameter("orderId", answer.attribute("OrderId"));
        response->setParameter("manualFlag", answer.attribute("ManualFlag"));
    }
    return response;
}

}  // namespace

VORNTradingSession::VORNTradingSession(const Network& network, ITradingPlatform& platform, CommandFactory& factory)
    : RemoteTradingSession(network, platform, rtmp::ObjectEncoding::amf0, "onTrade"),
      mCommandFactory(factory),
      mTables(dataModel()) {
    mCommandFactory.init(dataModel());
}

VORNTradingSession::~VORNTradingSession() { mCommandFactory.release(dataModel()); }

std::string_view VORNTradingSession::domain() { return CommandFactory::Domain; }

void VORNTradingSession::connect(const ConnectionParams& trading,
                                 const std::optional<ConnectionParams>& chartTerminal,
                                 const std::optional<ConnectionParams>& priceTerminal, bool) {
    RemoteTradingSession::connect(trading, chartTerminal, priceTerminal, false);
}

void VORNTradingSession::login(std::shared_ptr<AuthenticationParams> credentials) {
    mAccountsReceived = mSysConfigReceived = mSystemChosenAutomatically = false;
    mWaitForRows.end();
    mAreRowsAwaited = true;
    const auto connection = watchConnection();
    RemoteTradingSession::login(std::move(credentials));
    if (!connection.expired()) setBookStatus(model::TableStatus::Loading);
}

// ---- Sending

void VORNTradingSession::sendLogin() {
    const auto& user = *authenticationParams();
    const auto& host = *connectionParams();
    const auto system = selectedSession() ? selectedSession()->id : "";
    const auto command = CommandFactory::login({user.login(), user.password(), host.connectionName(), system,
                                                selectedSessionPIN(), host.appCode(), host.appVersion()});
    sendStep(command, true, {}, [this](const auto& error) { onLoginFailed(error.message, error.code); });
}

RemoteTradingSession::CommandRef VORNTradingSession::makePing() { return CommandFactory::ping(); }

RemoteTradingSession::CommandRef VORNTradingSession::makeLogout() { return CommandFactory::terminate(); }

void VORNTradingSession::stamp(model::ITradingRequest& request, const std::string& requestId) {
    request.setParameter("RequestId", requestId);
    request.setParameter("SessionId", sessionId());
    request.setParameter("Domain", domain());
}

bool VORNTradingSession::transmit(const model::MethodCall& call, rtmp::Connection::ResultHandler handler) {
    const auto document = call.params.empty() ? nullptr : call.params.front().object<base::XmlNode>();
    if (!document) return false;
    if (document->name() != "Subscribe" && document->name() != "Unsubscribe")
        return callServer(call.methodName, document->toText(), std::move(handler));

    // A price server that plays streams sends all instruments, whatever the subscriptions.
    const bool sent = mPriceConnectionType == ConnectionType::LL ||
                      callServer(call.methodName, document->toText(), std::move(handler));
    if (sent)
        setSubscription(document->attribute("Instrument"),
                        base::lenientInt(document->attribute("SubscriptionType")));
    return sent;
}

void VORNTradingSession::setSubscription(std::string_view symbol, std::int32_t subscriptionType) {
    dataModel().changeRow(model::TableType::Offers, "currency", symbol, [subscriptionType](model::Row& offer) {
        offer.set("subscriptionType", subscriptionType);
    });
}

// ---- Receiving

void VORNTradingSession::onTrade(const base::Value& answer) {
    if (!answer.hasValue()) return dispatchUnreadableMessage();
    if (!answer.isText()) return processRaw(answer);
    if (answer.text()->empty()) return dispatchUnreadableMessage();
    const auto document = base::XmlNode::parseLeniently(*answer.text());
    if (!document) return onUnreadableMessage();
    processXml(**document);
}

void VORNTradingSession::processRaw(const base::Value& answer) {
    const auto requestId = requestIdOfRaw(answer);
    const auto command = commandInFlight(requestId);
    if (!command) return;
    const bool isChart = command->request()->serverMethodCall()->methodName == VORNChartRequestFactory::METHOD;
    completeCommand(requestId, std::make_shared<BinaryResponse>(isChart ? readChartAnswer(answer) : answer));
}

void VORNTradingSession::processXml(const base::XmlNode& root) {
    const auto connection = watchConnection();
    const auto error = model::TradingError::fromResponseXML(root);
    dataModel().onBeforeServerUpdate();
    updateModel(root);
    dataModel().onAfterServerUpdate();
    if (connection.expired()) return;
    followRows(root);

    updateSession(root, error);
    if (error) {
        failCommand(root.attribute("RequestId"), *error);
    } else {
        completeCommand(root.attribute("RequestId"), responseOf(root));
    }
    const bool isStarting = !connection.expired() && rawTradingChannelStatus() == TransportStatus::Initializing;
    if (isStarting && mAccountsReceived && mSysConfigReceived) onTablesReceived();
}

void VORNTradingSession::updateModel(const base::XmlNode& root) {
    const auto name = root.name();
    if (name == "SysConfigMsg" || name == "SysConfigUpdateMsg") {
        readProperties(root, name == "SysConfigUpdateMsg");
    } else if (name == "MessageBunch") {
        for (const auto& element : root.elements()) mTables.apply(*element);
    } else if (name == "AccountResp") {
        mTables.insertAll(root, "AccountDetails", "AccountMsg");
    } else if (name == "SubscrListResp") {
        mTables.insertAll(root, "Pair", "PairMsg");
    } else if (name == "SubscribeResp") {
        markRequestedOffers(root, model::SymbolSubscriptionType::Subscribed);
    } else if (name == "UnsubscribeResp") {
        markRequestedOffers(root, model::SymbolSubscriptionType::Unsubscribed);
    } else {
        mTables.apply(root);
    }
}

void VORNTradingSession::updateSession(const base::XmlNode& root, const std::optional<model::TradingError>& error) {
    const auto name = root.name();
    if (name == "AccountMsg") {
        mAccountsReceived = true;
    } else if (name == "SysConfigMsg") {
        mSysConfigReceived = true;
    } else if (name == "LoginResp") {
        const auto session = root.child("Session");
        if (!session) return onTradingSystemsListed(root, error);
        if (!error) onSessionGranted(root, *session);
    } else if (name == "SubscrListResp") {
        // Another one tells of a subscription.
        const bool isAwaited = rawPriceChannelStatus() == TransportStatus::Connected;
        if (!error)
            onInstrumentsReceived();
        else if (isAwaited)
            dispatchFailure(*error);
    } else if (name == "ReLoginMsg") {
        forceReconnect();
    } else if (name == "LogoutMsg") {
        onClosedByServer();
    }
}

void VORNTradingSession::readProperties(const base::XmlNode& root, bool isUpdate) {
    auto& properties = dataModel().properties();
    for (const auto& property : root.elements("Prop")) {
        const auto& name = property->attribute("name");
        if (name == "SERVER_TIME") {
            readServerTime(property->attribute("value"));
        } else if (!name.empty()) {
            properties.setProperty(name, property->attribute("value"), isUpdate);
        }
    }
    base::Convertor::init(properties.moneyPrecision());
    for (const auto* key : hiddenColumnKeys) properties.setProperty(key, "Y");
    dataModel().applyTradingProperties(dataModel().userKind());
}

void VORNTradingSession::markRequestedOffers(const base::XmlNode& root, std::int32_t subscriptionType) {
    const auto command = commandInFlight(root.attribute("RequestId"));
    const auto request = command ? std::dynamic_pointer_cast<XmlTradingRequest>(command->request()) : nullptr;
    if (!request || root.child("ErrorMessage")) return;
    for (const auto& pair : request->xml()->elements("Pair"))
        setSubscription(pair->attribute("Symbol"), subscriptionType);
}

// ---- Login and start-up

void VORNTradingSession::onTradingSystemsListed(const base::XmlNode& root,
                                                const std::optional<model::TradingError>& error) {
    setSelectedSession(std::nullopt);
    setAvailableSessions(tradingSystemsOf(root));
    const auto& systems = availableSessions();
    if (error) {
        // The failure of the login command follows. A reconnector must see only that, or it would try again.
        if (systems.empty() && !isReconnecting())
            updateTradingStatus(TransportStatus::Disconnected, error->message);
    } else if (systems.empty()) {
        const std::string text = "List of trading session is empty";
        updateTradingStatus(TransportStatus::Disconnected, text);
        dispatchServerFault(text);
    } else if (systems.size() == 1 && systems.front().getParameter("PinCode") != "Y" &&
               !mSystemChosenAutomatically) {
        setSelectedSession(systems.front());
        login(authenticationParams());
        mSystemChosenAutomatically =
            true;  // once only, or a server that lists it again would cause an endless loop
    } else if (isReconnecting()) {
        onLoginFailed({});  // there is nobody to make the choice
    } else {
        updateTradingStatus(TransportStatus::SessionSelect);
    }
}

void VORNTradingSession::onSessionGranted(const base::XmlNode& root, const base::XmlNode& session) {
    setSessionId(root.attribute("SessionId"));
    mPriceURL = session.attribute("PriceChannel");
    mPriceConnectionType = session.attribute("StreamType") == "LL" ? ConnectionType::LL : ConnectionType::DEFAULT;
    for (const auto kind : {model::UserKind::Trader, model::UserKind::Customer, model::UserKind::Dealer}) {
        if (session.attribute("UserKind") == text(kind)) setUserKind(kind);
    }

    const auto connection = watchConnection();
    updateTradingStatus(TransportStatus::Initializing);
    if (connection.expired()) return;
    // The server need not answer this command itself, so its time-out means nothing once the tables are there.
    sendStep(mCommandFactory.initSession(), true, {}, [this](const auto& error) {
        if (rawTradingChannelStatus() == TransportStatus::Initializing) dispatchFailure(error);
    });
}

// All rows mostly come in one bunch, but the server doesn't say so. After a reconnect a missing position would be
// told as closed, so that takes more patience.
void VORNTradingSession::followRows(const base::XmlNode& root) {
    const auto isRow = [](std::string_view name) {
        return name == "OrderMsg" || name == "TradeMsg" || name == "CloseTradeMsg";
    };
    if (isRow(root.name()) && root.attribute("Op") == "I") return awaitRows(Milliseconds(500));
    if (root.name() != "MessageBunch") return;
    const bool hasRows =
        std::ranges::any_of(root.elements(), [&](const auto& message) { return isRow(message->name()); });
    awaitRows(Milliseconds(hasRows ? 0 : isReconnecting() ? 5000 : 1500));
}

// For more of them.
void VORNTradingSession::awaitRows(Milliseconds patience) {
    if (!mAreRowsAwaited) return;
    mWaitForRows = loop().after(patience, [this] {
        mAreRowsAwaited = false;
        if (dataModel().orders()->status() == model::TableStatus::Loading) setBookStatus(model::TableStatus::Ready);
    });
}

void VORNTradingSession::onTablesReceived() {
    if (!mWaitForRows) awaitRows(Milliseconds(5000));
    const auto connection = watchConnection();
    updateTradingStatus(TransportStatus::Initialized);
    if (!connection.expired()) priceChannel().open();
}

void VORNTradingSession::connectPrices() {
    auto prices = makePriceConnection({sessionId(), {}, {}, {}});
    addPriceRoute(*prices, mPriceConnectionType, mPriceURL);
    priceChannel().use(std::move(prices));
}

void VORNTradingSession::onPriceChannelReady() {
    const auto connection = watchConnection();
    increaseLoginProgress("StLoadProfile");
    beginStep();
    sendCommandImpl(CommandFactory::loadInstruments(), true);
    if (!connection.expired()) updatePriceStatus(TransportStatus::Connected);
}

void VORNTradingSession::onInstrumentsReceived() {
    if (!isConnected()) return;
    enableSorting();
    dataModel().properties().initConnection(dataModel().userKind());
    startPrices();
    startPing();
    updatePriceStatus(TransportStatus::Initialized);
}

}  // namespace net::vorn
