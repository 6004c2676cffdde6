/*
 * Passes the calls of a Connection on to a ClientLine, which holds all the state. Streams get a
 * share in that line and may keep it alive, so the destructor closes it instead of relying on its
 * release.
 */
#include "net/rtmp/Connection.h"

#include "net/rtmp/ClientLine.h"

namespace net::rtmp {

std::string Fault::describe(std::string_view connectionName) const {
    // For a security fault of "NetConnection" the text starts with "NetConnection's SECURITY_ERROR
    // event."
    const auto* name = kind == Kind::security ? "SECURITY" : kind == Kind::inputOutput ? "IO" : "ASYNC";
    return std::string(connectionName) + "'s " + name + "_ERROR event.  Details:\ntype" + type + "\ntext:" + text;
}

Connection::Connection(base::Loop& loop, base::Sockets& sockets, ObjectEncoding encoding, Events events)
    : mLine(std::make_shared<ClientLine>(loop, sockets, encoding, std::move(events))) {}

Connection::~Connection() {
    // A connection that has been moved from has no line and nothing to close.
    if (mLine) mLine->close();
}

base::Result<void> Connection::connect(std::string_view url, Values arguments) {
    return mLine->connect(url, std::move(arguments));
}

bool Connection::connected() const { return mLine->connected(); }

bool Connection::call(std::string_view method, Values arguments, ResultHandler handler) {
    return mLine->call(method, std::move(arguments), std::move(handler));
}

void Connection::watch(Watch watch) { mLine->watch(std::move(watch)); }

std::unique_ptr<Stream> Connection::openStream(Stream::Events events, std::chrono::milliseconds bufferTime) {
    auto stream = std::make_shared<OpenStream>(OpenStream{std::move(events), bufferTime});
    // Returns before the server has given an id; the line enters it into the shared OpenStream
    // later.
    mLine->open(stream);
    return std::make_unique<Stream>(mLine, std::move(stream));
}

void Connection::close() { mLine->close(); }

}  // namespace net::rtmp
