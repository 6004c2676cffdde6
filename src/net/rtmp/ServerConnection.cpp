/*
 * Runs the server's half of an RTMP conversation. Bytes given to `receive` go into the link, the
 * messages that come out are decoded as commands, and the answers return through the link in the
 * encoding settled at connect. Only "connect" is accepted first; another command before it
 * succeeds ends the connection. Nothing resets `mOver`, and once it is set `receive` ignores its
 * input.
 */
#include "net/rtmp/ServerConnection.h"

#include <utility>

#include "base/NumberText.h"
#include "base/Record.h"

namespace net::rtmp {
namespace {

constexpr std::uint16_t streamBegins = 0;

base::Value memberOf(const base::Value& record, std::string_view name) {
    const auto item = record.object<base::Item>();
    return item ? item->get(name) : base::Value();
}

}  // namespace

ServerConnection::ServerConnection(std::uint32_t seed, Link::Send send, Events events)
    : mLink(Link::End::server, seed, std::move(send)), mEvents(std::move(events)) {}

void ServerConnection::receive(std::string_view bytes) {
    if (mOver) return;
    mLink.add(bytes);
    // `mOver` is tested before each fetch, so messages that arrived together with a refused
    // connect are not handled.
    while (auto message = mOver ? std::nullopt : mLink.next()) {
        // A command message that cannot be decoded ends the connection; other messages that do not
        // decode are skipped.
        if (const auto command = decodeCommand(*message))
            handle(*command);
        else if (message->type == MessageType::commandAmf0 || message->type == MessageType::commandAmf3)
            mOver = true;
    }
    mOver = mOver || mLink.failed();
}

void ServerConnection::handle(const Command& command) {
    if (command.name == "connect") return handleConnect(command);
    if (!mConnected) {
        mOver = true;
        return;
    }
    const auto first = command.arguments.empty() ? base::Value() : command.arguments.front();
    if (command.name == "createStream") {
        // Counting up first makes the first stream 1, because 0 stands for the connection itself.
        answer(command, "_result", static_cast<double>(++mLastStream));
    } else if (command.name == "play" && command.stream != 0) {
        // The client hears that the stream begins and then that it plays before the event is
        // raised, so data sent by the handler follows both.
        mLink.sendControl(streamBegins, command.stream);
        sendStatus({"NetStream.Play.Start", "status", first.toText()}, command.stream);
        if (mEvents.play) mEvents.play(command.stream, first.toText());
    } else if (command.name == "closeStream" || command.name == "deleteStream") {
        // A command sent on a stream means that stream; on stream 0 the first argument names it,
        // so deleteStream with argument 3 stops stream 3.
        if (mEvents.stop) mEvents.stop(command.stream != 0 ? command.stream : base::toUint32(first.toNumber()));
    } else {
        const auto result = mEvents.call ? mEvents.call(command.name, command.arguments) : base::Value();
        answer(command, "_result", result);
    }
}

void ServerConnection::handleConnect(const Command& command) {
    const auto application = memberOf(command.object, "app").toText();
    const auto refused = mEvents.connect ? mEvents.connect(application, command.arguments) : std::nullopt;
    if (refused) {
        // The refusal goes out before the connection is over, so the client can still learn the
        // reason.
        answer(command, "_error", refused->toValue());
        mOver = true;
        return;
    }
    const double asked = memberOf(command.object, "objectEncoding").toNumber();
    const Status accepted{std::string(statusCode::connected), "status", "Connection succeeded"};
    const auto information = accepted.toValue();
    information.object<base::Record>()->set("objectEncoding", asked == 3 ? 3 : 0);
    // Sent before `mEncoding` changes: on a first connect the answer is still AMF0, and tells the
    // client whether AMF3 follows.
    answer(command, "_result", information);
    mEncoding = asked == 3 ? ObjectEncoding::amf3 : ObjectEncoding::amf0;
    mConnected = true;
}

void ServerConnection::answer(const Command& command, std::string_view name, base::Value result) {
    // Transaction 0 means that the client wants no answer.
    if (command.transaction != 0) send({std::string(name), command.transaction, nullptr, {std::move(result)}});
}

void ServerConnection::call(std::string_view method, Values arguments) {
    send({std::string(method), 0, nullptr, std::move(arguments)});
}

void ServerConnection::sendStatus(const Status& status, std::uint32_t stream) {
    send({"onStatus", 0, nullptr, {status.toValue()}, stream});
}

void ServerConnection::sendData(std::uint32_t stream, std::string_view name, Values arguments) {
    if (const auto message = encode(Data{std::string(name), std::move(arguments), stream}, mEncoding))
        mLink.send(*message);
}

void ServerConnection::send(const Command& command) {
    if (const auto message = encode(command, mEncoding)) mLink.send(*message);
}

}  // namespace net::rtmp
