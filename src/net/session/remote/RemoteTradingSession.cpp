/*
 * Carries trading commands over one RTMP connection and follows each from its request id to an
 * answer, a refusal or a time-out. connect() opens the connection, a derived class writes the
 * login and reads the server's calls in receive(), and outcomes come back through
 * completeCommand() or failCommand(). Single commands and bunches go out through send(), and
 * mSentCommands keeps those that still wait. Events and status changes run listeners that may
 * close the connection, so steps that need it afterwards check a watch first. Closing expires the
 * watches and fails what is in flight.
 */
#include "net/session/remote/RemoteTradingSession.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "base/Convertor.h"
#include "base/Log.h"
#include "base/NumberText.h"
#include "base/TimeZoneManager.h"
#include "model/TradingProperties.h"
#include "model/commands/ITradingRequest.h"
#include "net/session/Code.h"
#include "net/session/ExternalCommand.h"
#include "net/session/Failures.h"
#include "net/session/IServerMethodCaller.h"
#include "net/session/remote/CommandResponse.h"

namespace net {

RemoteTradingSession::RemoteTradingSession(const Network& network, ITradingPlatform& platform,
                                           rtmp::ObjectEncoding encoding, std::string_view callback)
    : TradingSessionBase(network.loop, platform),
      mNetwork(network),
      mEncoding(encoding),
      mCallback(callback),
      mPingTimer(network.loop, PING_PERIOD, [this] { ping(); }),
      mTimeoutTimer(network.loop, TIMEOUT_TIMER_PERIOD, [this] { checkTimeouts(); }) {}

// ---- Login and logout

void RemoteTradingSession::connect(const ConnectionParams& trading,
                                   const std::optional<ConnectionParams>& chartTerminal,
                                   const std::optional<ConnectionParams>& priceTerminal, bool relogin) {
    TradingSessionBase::connect(trading, chartTerminal, priceTerminal, relogin);
    initLoginProgress(LOGIN_LENGTH);
    // Commands of the old connection fail in the next step, before the new status is raised.
    if (!relogin) closePriceChannel();
    closeTradingConnection();

    // Taken only after the old connection is closed, because closing expires every watch taken
    // earlier. The status and the progress below both run listeners; if one of them logs out, the
    // watch has expired and no connection is opened behind its back.
    const auto connection = watchConnection();
    updateTradingStatus(TransportStatus::Connecting);
    increaseLoginProgress("StConnectTrading");
    if (!connection.expired()) openTradingConnection(connectionParams()->url() + "/trading");
}

void RemoteTradingSession::login(std::shared_ptr<AuthenticationParams> credentials) {
    const auto connection = watchConnection();
    closePriceChannel();
    // Removes the listeners of an earlier login on the same connection, so that a late answer to
    // one of its steps cannot advance or fail this one.
    mSteps.clear();
    TradingSessionBase::login(std::move(credentials));
    if (!connection.expired() && beginAuthentication()) sendLogin();
}

bool RemoteTradingSession::beginAuthentication() {
    const auto connection = watchConnection();
    updateTradingStatus(TransportStatus::Authenticating);
    increaseLoginProgress("StAuthenticate");
    return !connection.expired();
}

void RemoteTradingSession::selectSession(const TradingSessionDesc& desc, std::string pin) {
    // The choice is kept even if the status makes the method return below; a later login can then
    // still use it.
    setSelectedSession(desc, std::move(pin));
    const auto status = tradingChannelStatus();
    if (status != TransportStatus::SessionSelect && status != TransportStatus::AuthenticationFailed) return;
    if (isConnected()) return login(authenticationParams());
    // The server has closed the connection after a refused login. The connector logs in on the new one.
    connect(*connectionParams(), chartTerminalParams(), priceTerminalParams(), false);
}

void RemoteTradingSession::setSelectedSession(std::optional<TradingSessionDesc> desc, std::string pin) {
    mSelectedSession = std::move(desc);
    mSelectedSessionPIN = std::move(pin);
}

void RemoteTradingSession::onLoginFailed(const std::string& text, int code) {
    // Only after a wrong PIN does the code make a difference: the trader may enter it again.
    const bool wrongPin = code >= Code::LOGIN_PIN_FAILED_FIRST && code <= Code::LOGIN_PIN_FAILED_THIRD;
    // The status is set before the event, so that a listener that reacts with selectSession()
    // finds the state which that method accepts. It also tells onTradingConnectionClosed() that a
    // close which follows belongs to the refusal.
    rollbackLoginProgress();
    updateTradingStatus(TransportStatus::AuthenticationFailed, text, wrongPin ? code : 0);
    dispatchSessionEvent(authenticationFailed, text, wrongPin ? code : 0);
}

// Disconnecting comes first: onClosedByServer() ignores a close in that state, so the server's
// reaction to the logout is not reported as a lost session. The qualified call runs the release()
// of this class and not an override.
void RemoteTradingSession::logout() {
    updateTradingStatus(TransportStatus::Disconnecting);
    TradingSessionBase::logout();
    updatePriceStatus(TransportStatus::Disconnected);
    RemoteTradingSession::release();
    updateTradingStatus(TransportStatus::Disconnected);
}

void RemoteTradingSession::release() {
    // Sent as private, because canSend() refuses any other command once logout() has set the
    // status to Disconnecting. It must precede the close below, which removes the connection it
    // travels on.
    if (isConnected()) sendCommandImpl(makeLogout(), true);
    mTimeoutTimer.stop();
    closePriceChannel();
    closeTradingConnection();
}

void RemoteTradingSession::onClosedByServer() {
    const auto status = tradingChannelStatus();
    if (status == TransportStatus::Disconnected || status == TransportStatus::Disconnecting) return;
    // After a wake-up this counts as an ordinary loss of the connection, which goes through
    // onChannelDisconnected() and does not end in a logout.
    if (hasJustWoken()) return onTradingConnectionClosed();
    const std::string text = "The session was closed by server.";
    // Guards both steps below: if a listener of the event or of the status has already logged out
    // or reconnected, neither the Expired status nor the logout may hit what it has set up.
    const auto connection = watchConnection();
    dispatchSessionEvent(reconnectFailed, text);
    if (!connection.expired())
        updateTradingStatus(TransportStatus::Expired, text);  // a login in progress sees only this
    if (!connection.expired()) logout();
}

// ---- The trading connection

void RemoteTradingSession::openTradingConnection(const std::string& url) {
    rtmp::Connection::Events events;
    events.status = [this](const rtmp::Status& status) { onTradingConnectionStatus(status); };
    events.fault = [this](const rtmp::Fault& fault) { onTradingConnectionFault(fault); };
    events.methods[mCallback] = [this](const rtmp::Values& arguments) {
        // A listener of messageReceived may close the connection, and the message is then dropped.
        // A call without arguments reaches receive() as a default value, so a derived class has to
        // cope with that.
        const auto connection = watchConnection();
        dispatchSessionEvent(messageReceived);
        if (!connection.expired()) receive(arguments.empty() ? base::Value() : arguments.front());
    };
    events.received = [this] { mLastHeard = loop().now(); };
    // Resets both times that checkTimeouts() compares. With those of an earlier connection, the
    // first run of the timer could take the new one for silent and close it.
    beginStep();
    mTimeoutTimer.start();
    mTradingConnection.emplace(mNetwork.loop, mNetwork.sockets, mEncoding, std::move(events));
    // A failure to start takes the same path as a later error, so the connection just made is
    // dropped again and the status does not stay at Connecting.
    if (const auto started = mTradingConnection->connect(url); !started) onConnectionError(started.error().text, 0);
}

// An error drops the connection, and `connected` and `closed` change the status; other codes are
// only logged. The server's own description is preferred to the code, and the flag passed on says
// which of the two the text is.
void RemoteTradingSession::onTradingConnectionStatus(const rtmp::Status& status) {
    base::Log::debug("New status for trading connection: " + status.code);
    const bool isExplained = !status.description.empty();
    if (status.isError()) {
        const auto text = "Trading Connection's NET_STATUS event:\nCode = " + status.code;
        onConnectionError(isExplained ? status.description : text, Code::TRADING_CONNECTION_NET_STATUS_ERROR,
                          isExplained);
    } else if (status.code == rtmp::statusCode::connected) {
        updateTradingStatus(TransportStatus::Connected);
    } else if (status.code == rtmp::statusCode::closed) {
        onTradingConnectionClosed(status.description);
    }
}

void RemoteTradingSession::onTradingConnectionClosed(const std::string& reason) {
    // Read before anything changes. After a refused login the status stays at
    // AuthenticationFailed, so selectSession() can still connect again with another session or
    // PIN.
    const bool wasRefused = rawTradingChannelStatus() == TransportStatus::AuthenticationFailed;
    dropTradingConnection();
    if (!wasRefused) updateTradingStatus(TransportStatus::Disconnected);
    failSentCommands();
    if (!wasRefused) onChannelDisconnected(reason);  // the refusal is what the trader needs to know
}

void RemoteTradingSession::onTradingConnectionFault(const rtmp::Fault& fault) {
    using enum rtmp::Fault::Kind;
    const int code = fault.kind == security      ? Code::TRADING_CONNECTION_SECURITY_ERROR
                     : fault.kind == inputOutput ? Code::TRADING_CONNECTION_IO_ERROR
                                                 : Code::TRADING_CONNECTION_ASYNC_ERROR;
    onConnectionError(fault.describe("Trading Connection"), code);
}

void RemoteTradingSession::onConnectionError(const std::string& text, int code, bool isServersText) {
    // Dropped first, so that listeners of the steps below already find isConnected() false and
    // cannot send on the broken connection. The fault is raised last, when all commands in flight
    // have been dealt with.
    dropTradingConnection();
    if (!keepsPricesAfterError()) closePriceChannel();
    updateTradingStatus(TransportStatus::Disconnected, text, code);
    failSentCommands();
    dispatchServerFault(text, code, isServersText);
}

void RemoteTradingSession::closeTradingConnection() {
    // Without a connection there is nothing to fail: the other paths that drop it call
    // failSentCommands() themselves.
    if (dropTradingConnection()) failSentCommands();
}

// When the connection is lost, the status changes before the commands fail: what the trader is told about them then
// covers the message that the session reconnects, and not the other way round.
bool RemoteTradingSession::dropTradingConnection() {
    // Done even without a connection. If a listener logs out while connect() is still raising its
    // Connecting status, this is what stops connect() from opening one.
    mConnectionLifetime.cancelCallbacks();
    if (!mTradingConnection) return false;
    base::Log::debug("Close trading connection");
    mPingTimer.stop();
    // The listeners of the login go before the commands fail; otherwise failSentCommands() would
    // run the failure handler of a step whose connection is gone.
    mSteps.clear();
    mTradingConnection.reset();
    return true;
}

void RemoteTradingSession::failSentCommands() {
    // Refusals that are held back have a known reason and are reported with it first. The loop
    // then ends the rest as unanswered, one message at a time. It copies the id because
    // failCommand() removes the entry that the id belongs to.
    reportRefusals();
    while (!mSentCommands.empty()) failCommand(std::string(mSentCommands.oldest().messageId), noAnswer());
}

bool RemoteTradingSession::callServer(std::string_view method, base::Value argument,
                                      rtmp::Connection::ResultHandler handler) {
    return mTradingConnection && mTradingConnection->call(method, {std::move(argument)}, std::move(handler));
}

// The first ping shows whether this server answers calls. A closed market is silent too, so only that tells a
// silent server from a dead one.
void RemoteTradingSession::startPing() {
    // Needs an open connection, as mTradingConnection is used unchecked. The first period given to
    // watch() is 30 000 + 5 000 = 35 000 ms, longer than the ping period, so pings that are
    // answered on time keep within it.
    constexpr Milliseconds afterMissedPing{5'000}, patience{10'000};
    mPingTimer.restart();
    mTradingConnection->watch({PING_PERIOD + afterMissedPing, patience, [this] { ping(); }});
    sendCommandImpl(makePing(), true);
}

// An answered ping must not hide that a step of the login stays unanswered.
void RemoteTradingSession::ping() {
    if (!isWaitingForServer()) sendCommandImpl(makePing(), true);
}

// ---- Commands

void RemoteTradingSession::sendCommandImpl(const CommandRef& command, bool isPrivate) {
    // A command that was sent before is left out by unsent(), and send() does nothing with an
    // empty list. Passing a command twice therefore does not send it twice.
    send(mSentCommands.unsent(command, nullptr), nullptr, nullptr, isPrivate);
}

void RemoteTradingSession::sendBunch(BunchRef bunch) {
    // A bunch that builds its own call goes out as one message, and only whole. If one of three
    // members was sent before, two remain, 2 differs from 3, and these two fail unsent. Members of
    // any other bunch go out one by one, each with its own message.
    const auto commands = mSentCommands.unsent(nullptr, bunch);
    auto* caller = dynamic_cast<IServerMethodCaller*>(bunch.get());
    if (!caller) {
        for (const auto& command : commands) send({command}, bunch, nullptr, false);
    } else if (commands.size() == bunch->commandCount()) {
        send(commands, bunch, caller, false);
    } else {  // its call would repeat the members that were sent before
        for (const auto& command : commands) command->onFailed(notEncodable());
    }
}

bool RemoteTradingSession::sendRequest(std::shared_ptr<model::ITradingRequest> request,
                                       std::weak_ptr<IRequestSender> sender) {
    // False means that no command was made and nothing will be reported. True only means that the
    // request was passed on: it may still fail, which then shows on the command.
    if (!request || !acceptsRequests()) return false;
    sendCommandImpl(std::make_shared<ExternalCommand>(std::move(request), std::move(sender)), true);
    return true;
}

void RemoteTradingSession::sendStep(const CommandRef& command, bool isPrivate, std::function<void()> completed,
                                    std::function<void(const model::TradingError&)> failed) {
    // `failed` must be callable, as it is called unchecked; `completed` may be empty.
    if (!command) return failed(notEncodable());
    beginStep();
    // Both listeners are added before the command is sent, because send() may end it at once: a
    // one-way message completes there, and one that cannot be sent or encoded fails there.
    mSteps +=
        command->addStatusListener(model::CommandStatus::COMPLETED, [completed = std::move(completed)](auto&) {
            if (completed) completed();
        });
    mSteps += command->addStatusListener(model::CommandStatus::FAILED, [failed = std::move(failed)](auto& event) {
        failed(*event.command->error());
    });
    sendCommandImpl(command, isPrivate);
}

// A trader's command needs a server session; the session's own commands open one.
bool RemoteTradingSession::canSend(bool isPrivate) const {
    const auto status = rawTradingChannelStatus();
    return isConnected() &&
           (isPrivate || status == TransportStatus::Initializing || status == TransportStatus::Initialized);
}

// Sends one remote call: that of the one command, or that which `caller` builds for all of them.
void RemoteTradingSession::send(const CommandsInFlight::Commands& commands, const BunchRef& bunch,
                                IServerMethodCaller* caller, bool isPrivate) {
    if (commands.empty()) return;
    if (!canSend(isPrivate)) {
        base::Log::debug("Failed to send command. Reason: Command Channel not connected");
        for (const auto& command : commands) command->onFailed(notSent());
        return;
    }

    // Each command gets an id, and a bunch one more for its message. With session id S and the
    // counter at 5, a bunch of two gets S_5 and S_6 for its members and S_7 for the call. A single
    // command uses S_5 for both.
    std::vector<std::string> ids;
    for (const auto& command : commands) stamp(*command->request(), ids.emplace_back(nextRequestId()));
    const auto messageId = caller ? nextRequestId() : ids.front();
    const auto request = commands.front()->request();
    const auto call = caller ? createBunchCall(*caller, messageId) : request->serverMethodCall();
    const bool expectsAnswer = caller || request->messageKind() == model::MessageKind::Request;
    // One-way messages are answered too, by an empty result: it shows that the server is there.
    const auto answered = expectsAnswer ? rtmp::Connection::ResultHandler() : [](const auto&) {};
    // Where an answer is expected the handler is empty, since the outcome is matched later by
    // request id. Ids used up by a failed attempt are not given out again.
    if (!call || !transmit(*call, answered)) {
        base::Log::debug("Failed to send command. Reason: couldn't encode message.");
        for (const auto& command : commands) command->onFailed(notEncodable());
        return;
    }
    // Completes at once and never enters mSentCommands, so it cannot time out and raises no
    // commandSent.
    if (!expectsAnswer) return commands.front()->onCompleted(std::make_shared<CommandResponse>());

    // An answer can only arrive in a later turn of the loop.
    for (std::size_t i = 0; i < commands.size(); ++i) {
        // All members are recorded before the first event is raised. If a listener then closes the
        // connection, the whole bunch fails, and the check of the status below skips the event for
        // commands that have already ended.
        mSentCommands.add({commands[i], bunch, ids[i], messageId, isPrivate, loop().now()});
    }
    for (const auto& command : commands) {
        if (!isPrivate && command->status() == model::CommandStatus::PROCESSING)
            dispatchCommandEvent(commandSent, command);
    }
}

std::optional<model::MethodCall> RemoteTradingSession::createBunchCall(IServerMethodCaller& bunch,
                                                                       const std::string& requestId) {
    return bunch.createServerMethodCall(sessionId(), requestId);
}

// The counter is never set back, so ids stay distinct after a reconnect even if the session id is
// the same.
std::string RemoteTradingSession::nextRequestId() { return sessionId() + "_" + base::toText(mRequestId++); }

RemoteTradingSession::CommandRef RemoteTradingSession::commandInFlight(std::string_view requestId) const {
    const auto* entry = mSentCommands.find(requestId);
    return entry ? entry->command : nullptr;
}

void RemoteTradingSession::completeCommand(std::string_view requestId,
                                           std::shared_ptr<model::ITradingResponse> response) {
    // Taken out before listeners run, so a listener that closes the connection cannot make the
    // same command fail as well. A second answer, or one after the time-out, finds no entry and is
    // ignored.
    const auto entry = mSentCommands.take(requestId);
    if (!entry) return;
    entry->command->onCompleted(std::move(response));
    if (!entry->isPrivate) dispatchCommandEvent(commandFinished, entry->command);
}

void RemoteTradingSession::failCommand(const std::string& id, const model::TradingError& error) {
    // `id` may name a command or a message. In the example of S_5 and S_6 sent as S_7, the first
    // line finds nothing for S_7 and the loop fails both members. It searches anew each time, as
    // listeners may have changed the list.
    if (const auto entry = mSentCommands.take(id)) failEntry(*entry, error);
    while (const auto member = mSentCommands.takeOneOfMessage(id)) failEntry(*member, error);
}

void RemoteTradingSession::failEntry(const CommandsInFlight::Entry& entry, const model::TradingError& error) {
    // A held refusal has left the commands in flight but has not ended yet: its listeners hear of
    // it from reportRefusals(), after TABLE_DELAY or earlier if the connection closes.
    if (CommandsInFlight::isToBeHeld({entry, error})) {
        mSentCommands.hold({entry, error});
        mTableDelay = loop().after(TABLE_DELAY, [this] { reportRefusals(); });
        return;
    }
    entry.command->onFailed(error);
    if (!entry.isPrivate) dispatchCommandEvent(commandFinished, entry.command);
}

void RemoteTradingSession::reportRefusals() {
    mTableDelay.end();
    // Each refusal is taken out before it is reported. A listener that closes the connection leads
    // back here, and that inner call reports only the remaining ones.
    while (const auto refusal = mSentCommands.takeRefusal()) {
        refusal->entry.command->onFailed(refusal->error);
        dispatchCommandEvent(commandFinished, refusal->entry.command);
    }
}

// The trader's choice of a session, or his PIN, may take any time.
bool RemoteTradingSession::isWaitingForServer() const {
    // While this holds, ping() sends nothing and checkTimeouts() applies the limits for a step.
    // The last case is a ready trading channel whose price channel has connected but got no
    // further.
    const auto trading = rawTradingChannelStatus(), prices = rawPriceChannelStatus();
    return trading == TransportStatus::Connecting || trading == TransportStatus::Authenticating ||
           trading == TransportStatus::Initializing ||
           (trading == TransportStatus::Initialized && prices == TransportStatus::Connected);
}

void RemoteTradingSession::checkTimeouts() {
    const auto now = loop().now();
    // The latest sending time at which a command counts as unanswered; normally that is 600 s ago.
    auto mayBeAnswered = now - REQUEST_TIMEOUT;
    // After an unreadable message, only commands sent before it are given up early, and only once
    // they are 30 s old. Sent at 100 s with such a message at 110 s, a command fails at 131 s, as
    // min(110, 101) = 101. One sent at 120 s keeps waiting.
    if (mUnreadableAt) mayBeAnswered = std::max(mayBeAnswered, std::min(*mUnreadableAt, now - STEP_TIMEOUT));
    // With 70 s of silence, commands at least that old are given up, but the connection stays.
    // Just after a wake-up the silence may come from the device, so it does not count.
    if (now - mLastHeard >= LONGEST_SILENCE && !hasJustWoken()) mayBeAnswered = now - LONGEST_SILENCE;
    const auto unanswered = mSentCommands.messagesSentUntil(mayBeAnswered);
    // A login without a readable answer was not refused.
    const bool isLoginLost = !unanswered.empty() && rawTradingChannelStatus() == TransportStatus::Authenticating;
    // A step fails after 30 s without a sign of the server, or after 600 s even if the server
    // keeps talking. The timer runs every 10 s, so the first limit may be noticed up to about 10 s
    // late.
    if (isLoginLost ||
        (isWaitingForServer() && (now - mLastHeard >= STEP_TIMEOUT || now - mLastStep >= REQUEST_TIMEOUT)))
        return onConnectionError("The server did not answer in time", Code::TRADING_CONNECTION_IO_ERROR);
    // If a listener closes the connection during this loop, the remaining ids match nothing and
    // are passed over.
    for (const auto& id : unanswered) failCommand(id, noAnswer());
}

// It may have been the answer to a command, which then ends without one before long. Or it had rows, and nobody
// can ask for them again.
void RemoteTradingSession::onUnreadableMessage() {
    // Only the last such time is kept. It also covers commands sent before an earlier one, since
    // checkTimeouts() looks at all that were sent up to it.
    mUnreadableAt = loop().now();
    setBookStatus(model::TableStatus::Incomplete);
    dispatchUnreadableMessage();
}

void RemoteTradingSession::setBookStatus(model::TableStatus status) {
    using enum model::TableType;
    for (const auto table : {Orders, OpenPositions, ClosedPositions, Summary}) setTableStatus(table, status);
}

// ---- The price channel

std::unique_ptr<PriceConnectionWrapper> RemoteTradingSession::makePriceConnection(
    PriceConnectionWrapper::Subscriber subscriber) {
    return std::make_unique<PriceConnectionWrapper>(mNetwork, priceTarget(), std::move(subscriber));
}

// With the id of its session alone, a vorn2 server lets anybody in.
void RemoteTradingSession::addPriceRoute(PriceConnectionWrapper& connection, ConnectionType type,
                                         const std::string& url) const {
    if (connectionParams()->isEncrypted())
        connection.addEncryptedFirst(type, url);
    else
        connection.addConnection(type, url);
}

void RemoteTradingSession::closePriceChannel() {
    priceChannel().close();
    setPriceChannelStatus(TransportStatus::Disconnected);
}

// ---- Properties and time

void RemoteTradingSession::enableSorting() {
    for (const auto* key :
         {"OFFER_SortEnabled", "OFFERSUB_SortEnabled", "SUMM_SortEnabled", "SUMMSUB_SortEnabled"}) {
        dataModel().properties().setProperty(key, "true");
    }
}

void RemoteTradingSession::readServerTime(std::string_view text) {
    const auto time = base::Convertor::readDateTime(text);
    // Text that cannot be read leaves the last known time in force. Otherwise both values change
    // together, because serverTime() counts from the moment at which the time was told.
    if (!time) return;
    mServerTime = time;
    mLastServerTimeUpdate = loop().now();
}

base::CivilTime RemoteTradingSession::serverTime() const {
    // Until the server has told its time, the device's clock stands in. Later the time passed on
    // the loop is added: told at 5 000 ms and asked for at 65 000 ms, the clock moves on by 60 000
    // ms.
    if (!mServerTime) return base::TimeZoneManager::instance().deviceTime();
    return serverClockAfter(*mServerTime, loop().now() - mLastServerTimeUpdate);
}

}  // namespace net
