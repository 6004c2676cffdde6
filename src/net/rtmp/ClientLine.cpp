/*
 * Runs the client's side of an RTMP session: bytes go from receive() into the Link, come back as
 * messages, and handle() passes them by type to the connection's events, the handlers of open
 * calls or a stream. "connect" is sent once the link's handshake is done, and call() works only
 * after the server has accepted it. A handler may close or reconnect in the middle of this, so
 * code that goes on after one first compares mAttempt or the link. end() reports a loss to open
 * calls and events, while close() is silent.
 */
#include "net/rtmp/ClientLine.h"

#include <utility>

#include "base/ByteReader.h"
#include "base/Lifetime.h"
#include "base/Log.h"
#include "base/Loop.h"
#include "base/NumberText.h"
#include "base/Record.h"
#include "base/ports/HttpClient.h"
#include "net/rtmp/Address.h"

namespace net::rtmp {
namespace {

constexpr std::chrono::seconds connectTimeout{60};
constexpr double connectTransaction = 1;
constexpr int mostUnanswered = 3, mostUnansweredAfterSleep = 2;
constexpr std::chrono::seconds patienceAfterSleep{2};
constexpr std::uint16_t setBufferLength = 3;

// What a server may want to know of its client. The numbers say that every kind of sound and picture is welcome.
base::Value describeClient(const std::string& application, const std::string& url, ObjectEncoding encoding) {
    return std::make_shared<base::Record>(base::Record{
        {"app", application},
        {"flashVer", "FMSc/1.0"},
        {"tcUrl", url},
        {"fpad", false},
        {"capabilities", 239},
        {"audioCodecs", 3575},
        {"videoCodecs", 252},
        {"videoFunction", 1},
        {"objectEncoding", static_cast<int>(encoding)},
    });
}

base::Value firstOf(const Values& values) { return values.empty() ? base::Value() : values.front(); }

}  // namespace

ClientLine::ClientLine(base::Loop& loop, base::Sockets& sockets, ObjectEncoding encoding, Connection::Events events)
    : mLoop(loop), mSockets(sockets), mEncoding(encoding), mEvents(std::move(events)), mSleep(loop, [this] {
          onWake();
      }) {}

// Only an invalid address is returned as an error; what goes wrong later comes as an event. The
// old connection is closed even if the new address is invalid.
base::Result<void> ClientLine::connect(std::string_view url, Values arguments) {
    close();
    auto address = parseAddress(url);
    if (!address) return address.error();
    mApplication = std::move(address->application);
    mUrl = std::move(address->url);
    mArguments = std::move(arguments);

    const auto seed = static_cast<std::uint32_t>(mLoop.random() * 4294967295.0);
    // The link exists before the socket and sends through whichever socket is current. Without
    // one, its bytes are dropped.
    mLink = std::make_shared<Link>(Link::End::client, seed, [this](std::string_view bytes) {
        if (mSocket) mSocket->send(bytes);
    });
    base::Socket::Events events;
    events.connected = base::guarded(this, [this] { mLink->start(); });
    events.received = base::guarded(this, [this](std::string_view bytes) { receive(bytes); });
    events.closed = base::guarded(this, [this](const std::optional<base::Error>& error) { end(error); });
    mSocket = mSockets.connect(address->socket, std::move(events));
    const auto giveUp = [this] { end(base::Error{base::httpError::network, "The server doesn't answer"}); };
    // Covers the whole way to the answer of "connect", not just the socket's part: answerConnect()
    // ends this timer.
    mTimeout = mLoop.after(connectTimeout, base::guarded(this, giveUp));
    return {};
}

void ClientLine::close() {
    // Tells code further up the stack that the state it was working on is gone.
    ++mAttempt;
    mConnected = false;
    mAsked = false;
    mTimeout.end();
    mNextCheck.end();
    mAnswersCalls = false;
    mLink.reset();
    mStreams.clear();
    mLastTransaction = connectTransaction;
    if (const auto socket = std::exchange(mSocket, nullptr)) socket->close();
    // The handlers are dropped without being called; end() takes them out beforehand because it
    // has to call them. They are destroyed last, when the other fields are already reset.
    const auto dropped = std::exchange(mCalls, {});
}

void ClientLine::receive(std::string_view bytes) {
    // The copy keeps the link alive while handlers run. Once it differs from mLink, a handler has
    // closed or reconnected, and the remaining bytes belong to no current connection.
    const auto link = mLink;
    mLastReceived = mLoop.now();
    // Whatever arrives proves that the server is there, so the count of unanswered questions
    // starts again, even if this is no answer to one.
    mUnanswered = 0;
    mIsDoubtful = false;
    if (mEvents.received) mEvents.received();
    if (link != mLink) return;
    link->add(bytes);
    // mAsked is set only once the link is ready, because && stops before the exchange until then.
    // Later bytes find it true, and "connect" is not repeated.
    if (link->ready() && !std::exchange(mAsked, true)) sendConnect();
    while (link == mLink) {
        const auto message = link->next();
        if (!message) break;
        handle(*message);
    }
    // Checked after the loop, so that messages completed before the bad bytes are still handled.
    if (link == mLink && link->failed()) breakOff("The server sends what is no RTMP");
}

void ClientLine::sendConnect() {
    const auto client = describeClient(mApplication, mUrl, mEncoding);
    // The other form holds only once the server has agreed to it.
    if (!send({"connect", connectTransaction, client, mArguments}, ObjectEncoding::amf0))
        breakOff("A connect argument cannot be sent");
}

bool ClientLine::send(const Command& command, ObjectEncoding encoding) {
    const auto message = encode(command, encoding);
    return message && mLink && mLink->send(*message);
}

bool ClientLine::call(std::string_view method, Values arguments, Connection::ResultHandler handler) {
    if (!mConnected) return false;
    // The first call with a handler gets 2, since "connect" has 1. A call without a handler sends
    // 0, which asks for no answer. The number is stored only after a successful send, so a failed
    // one uses none up.
    const double transaction = handler ? mLastTransaction + 1 : 0;
    if (!send({std::string(method), transaction, nullptr, std::move(arguments)}, mEncoding)) return false;
    if (handler) {
        mLastTransaction = transaction;
        mCalls[transaction] = std::move(handler);
    }
    return true;
}

void ClientLine::handle(const Message& message) {
    switch (message.type) {
        case MessageType::commandAmf0:
        case MessageType::commandAmf3:
            return handleCommand(message);
        case MessageType::dataAmf0:
        case MessageType::dataAmf3:
            return handleData(message);
        case MessageType::aggregate:
            return handleAggregate(message);
        default:
            return;
    }
}

void ClientLine::handleCommand(const Message& message) {
    const auto command = decodeCommand(message);
    if (!command) return breakOff("The server sends a malformed call", Fault::Kind::asynchronous);
    const bool succeeded = command->name == "_result";
    if (succeeded || command->name == "_error") {
        // Once connected, a repeated answer to transaction 1 goes to answerCall(), which finds no
        // handler for it and ignores it.
        if (command->transaction == connectTransaction && !mConnected)
            answerConnect(succeeded, *command);
        else
            answerCall(succeeded, *command);
    } else if (command->name == "onStatus") {
        handleStatus(command->stream, Status::of(firstOf(command->arguments)));
    } else {
        answerServer(*command);
    }
}

// The state changes before the event: its handler can make calls at once after a success, and may
// connect again after a refusal without being closed by this method.
void ClientLine::answerConnect(bool accepted, const Command& command) {
    auto status = Status::of(firstOf(command.arguments));
    if (status.code.empty()) status.code = accepted ? statusCode::connected : statusCode::rejected;
    mTimeout.end();
    if (accepted)
        mConnected = true;
    else
        close();
    if (mEvents.status) mEvents.status(status);
}

void ClientLine::answerCall(bool succeeded, const Command& command) {
    // Taking the handler out of the map first lets it close the connection or make further calls
    // without being destroyed while it runs. An answer to an unknown transaction is ignored.
    const auto call = mCalls.extract(command.transaction);
    if (call.empty()) return;
    // A refusal counts as well: it shows that silence after a question means something, which
    // checkSilence() relies on.
    mAnswersCalls = true;
    if (succeeded) return call.mapped()(firstOf(command.arguments));
    const auto status = Status::of(firstOf(command.arguments));
    call.mapped()(base::Error{1, status.description.empty() ? status.code : status.description});
}

void ClientLine::answerServer(const Command& command) {
    const auto attempt = mAttempt;
    const auto method = mEvents.methods.find(command.name);
    const bool known = method != mEvents.methods.end();
    if (known) method->second(command.arguments);
    // Transaction 0 wants no answer. If the method closed or reconnected, the answer would go to
    // the wrong connection.
    if (command.transaction == 0 || attempt != mAttempt) return;
    const Status unknown{std::string(statusCode::callFailed), "error", "There is no such method"};
    send({known ? "_result" : "_error", command.transaction, nullptr, {known ? base::Value() : unknown.toValue()}},
         mEncoding);
}

void ClientLine::handleStatus(std::uint32_t stream, const Status& status) {
    // Stream 0 is the connection itself.
    if (stream == 0) {
        if (mEvents.status) mEvents.status(status);
        return;
    }
    const auto found = mStreams.find(stream);
    if (const auto open = found == mStreams.end() ? nullptr : found->second.lock(); open && open->events.status)
        open->events.status(status);
}

void ClientLine::handleData(const Message& message) {
    const auto found = mStreams.find(message.stream);
    const auto open = found == mStreams.end() ? nullptr : found->second.lock();
    // Data for a stream that is gone is dropped before decoding, so a malformed message there does
    // not end the connection.
    if (!open) return;
    const auto data = decodeData(message);
    if (!data) return breakOff("The server sends a malformed data message", Fault::Kind::asynchronous);
    if (const auto handler = open->events.data.find(data->name); handler != open->events.data.end())
        handler->second(data->arguments);
}

// Several messages of a stream in one, each with its header before and its length behind it.
void ClientLine::handleAggregate(const Message& message) {
    const auto attempt = mAttempt;
    base::ByteReader in(message.content);
    while (!in.atEnd() && attempt == mAttempt) {
        // Each part has 11 bytes before its content and 4 behind it, so 5 bytes of content take
        // 20. The part gets the stream of the whole message, not the one in its own header.
        Message part{static_cast<MessageType>(in.readUint8()), message.stream, 0, {}};
        const auto length = in.readUint24();
        in.skip(7);  // time and stream
        part.content = in.readBytes(length);
        in.skip(4);
        // An aggregate inside an aggregate is left out, which keeps the recursion through handle()
        // one level deep.
        if (!in.failed() && part.type != MessageType::aggregate) handle(part);
    }
}

void ClientLine::end(const std::optional<base::Error>& error) {
    // Both must be read before close(), which clears them. The attempt is read after it, because
    // close() changes that too.
    const bool wasConnected = mConnected;
    const auto calls = std::exchange(mCalls, {});
    close();
    const auto attempt = mAttempt;
    const std::string reason = error ? error->text : "The server closed the connection";
    for (const auto& [transaction, handler] : calls) {
        handler(base::Error{base::httpError::network, reason});
        // A handler that closed or reconnected has made this end obsolete, so its status must not
        // reach the new attempt.
        if (attempt != mAttempt) return;
    }
    // Before the connection is accepted, a security error is reported as a fault alone. Other
    // ends, and a security error after that, come as a status.
    if (error && error->code == base::httpError::security && !wasConnected) {
        if (mEvents.fault) mEvents.fault({Fault::Kind::security, "securityError", reason});
    } else if (mEvents.status) {
        base::Log::debug("An RTMP connection has ended: " + reason);
        const auto code = wasConnected ? statusCode::closed : statusCode::connectFailed;
        mEvents.status({std::string(code), wasConnected ? "status" : "error", {}});
    }
}

void ClientLine::watch(Connection::Watch watch) {
    mWatch = std::move(watch);
    mUnanswered = 0;
    mIsDoubtful = false;
    mNextCheck = mLoop.after(mWatch.silence, [this] { checkSilence(); });
}

// With a silence of 30 s and a patience of 10 s, a server that has answered calls is asked 30, 40
// and 50 s after its last bytes and given up at 60 s. After a sleep it is asked at once and after
// 2 s, and given up after 4 s. One that has never answered a call is asked on and on.
void ClientLine::checkSilence() {
    // The question may lead to the destruction of the Connection, and with it of the last other
    // owner.
    const auto keepAlive = shared_from_this();
    if (mUnanswered >= mostUnansweredAfterSleep && !mAnswersCalls) mIsDoubtful = false;  // no way to find out
    const auto silence = mLoop.now() - mLastReceived;
    const bool isSilent = mIsDoubtful || silence >= mWatch.silence;
    const auto patience = mIsDoubtful ? patienceAfterSleep : mWatch.patience;
    if (isSilent && mUnanswered >= (mIsDoubtful ? mostUnansweredAfterSleep : mostUnanswered) && mAnswersCalls)
        return end(base::Error{base::httpError::network, "The server has fallen silent"});
    // If bytes came 12 s ago and the silence is 30 s, the next check is due in 18 s. It is set
    // before asking, so that a close() inside the question can end it.
    mNextCheck = mLoop.after(isSilent ? patience : mWatch.silence - silence, [this] { checkSilence(); });
    if (!isSilent) return;
    ++mUnanswered;
    const auto ask = mWatch.ask;  // it may close the connection, and start another watch
    ask();
}

// Most connections do not survive it, and no network reports that.
void ClientLine::onWake() {
    // Without a pending check no watch is running, and there is nobody to ask.
    if (!mNextCheck) return;
    mIsDoubtful = true;
    // Questions from before the sleep must not count against the shorter limit.
    mUnanswered = 0;
    checkSilence();
}

void ClientLine::breakOff(std::string_view reason, Fault::Kind kind) {
    const auto attempt = mAttempt;
    const std::string text(reason);
    if (mEvents.fault)
        mEvents.fault({kind, kind == Fault::Kind::asynchronous ? "asyncError" : "networkError", text});
    // The fault's handler runs while the connection is still open. If it closes or reconnects,
    // there is nothing left to end here.
    if (attempt == mAttempt) end(base::Error{base::httpError::network, text});
}

void ClientLine::open(const std::shared_ptr<OpenStream>& stream) {
    // The weak pointer lets the stream be given up while the server's answer is under way. close()
    // drops this handler, so an id from an earlier attempt cannot be entered.
    call("createStream", {}, [this, weak = std::weak_ptr(stream)](const base::Result<base::Value>& result) {
        if (!result) return;
        const auto id = base::toUint32(result->toNumber());
        const auto open = weak.lock();
        if (!open) {  // closed before it was established
            call("deleteStream", {static_cast<double>(id)}, {});
            return;
        }
        open->id = id;
        mStreams[id] = open;
        // A play() before this point found the stream not open and sent nothing; what it should
        // play is taken up here.
        if (!open->playing.empty()) play(*open);
    });
}

// Of this attempt, and known to the server.
bool ClientLine::isOpen(const OpenStream& stream) const {
    // The number alone is not enough: after a reconnect the server may give the same one to
    // another stream, so the object is compared too.
    const auto found = mStreams.find(stream.id);
    return found != mStreams.end() && found->second.lock().get() == &stream;
}

void ClientLine::play(const OpenStream& stream) {
    if (!isOpen(stream)) return;
    // The buffer time, in milliseconds, goes ahead of "play" so that the server knows it when it
    // starts.
    mLink->sendControl(setBufferLength, stream.id, static_cast<std::uint32_t>(stream.bufferTime.count()));
    send({"play", 0, nullptr, {stream.playing}, stream.id}, mEncoding);
}

void ClientLine::stop(const OpenStream& stream) {
    if (isOpen(stream)) send({"closeStream", 0, nullptr, {}, stream.id}, mEncoding);
}

void ClientLine::remove(const OpenStream& stream) {
    // A stream that still waits for its id is skipped here; the handler in open() deletes it when
    // the answer comes.
    if (!isOpen(stream)) return;
    mStreams.erase(stream.id);
    call("deleteStream", {static_cast<double>(stream.id)}, {});
}

}  // namespace net::rtmp
