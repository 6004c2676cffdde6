// The client against the server's end of the same connection, over sockets of a simulated loop.
#include "net/rtmp/Connection.h"

#include <gtest/gtest.h>

#include "base/ByteArray.h"
#include "base/Record.h"
#include "base/fakes/FakeSockets.h"
#include "base/fakes/SimulatedLoop.h"
#include "base/ports/HttpClient.h"
#include "net/rtmp/ServerConnection.h"

namespace {

using base::Value;
using namespace net::rtmp;
using namespace std::chrono_literals;
using namespace std::string_literals;

struct RtmpConnectionTest : testing::Test {
    RtmpConnectionTest() {
        sockets.server = [this](std::shared_ptr<base::FakeSockets::Peer> peer) { serve(std::move(peer)); };
        serverEvents.connect = [this](const std::string& application, const Values& arguments) {
            note("connect " + application + " " + textOf(arguments));
            return refusal;
        };
        serverEvents.call = [this](const std::string& method, const Values& arguments) {
            note(method + " " + textOf(arguments));
            return Value("answer");
        };
        serverEvents.play = [this](std::uint32_t, const std::string& name) { note("play " + name); };
        serverEvents.stop = [this](std::uint32_t) { note("stop"); };
        events.status = [this](const Status& status) { note(status.code + "/" + status.level); };
        events.fault = [this](const Fault& fault) { note(fault.type); };
    }

    void serve(std::shared_ptr<base::FakeSockets::Peer> peer) {
        server = std::make_unique<ServerConnection>(
            7, [line = peer.get()](std::string_view bytes) { line->send(std::string(bytes)); }, serverEvents);
        peer->received = [this, line = peer.get()](std::string_view bytes) {
            server->receive(bytes);
            if (server->over())
                line->close();
        };
        peer->accept();
    }

    Connection& connect(ObjectEncoding encoding = ObjectEncoding::amf3) {
        connection = std::make_unique<Connection>(loop, sockets, encoding, events);
        EXPECT_TRUE(connection->connect("rtmp://host/live/trading", {"session"}).ok());
        loop.advance(0ms);
        return *connection;
    }

    static std::string textOf(const Values& values) {
        std::string text;
        for (const auto& value : values)
            text += (text.empty() ? "" : ",") + value.toText();
        return text;
    }
    void note(const std::string& line) { log += line + "\n"; }
    std::string takeLog() {
        loop.advance(0ms);
        return std::exchange(log, {});
    }

    std::string log;
    base::SimulatedLoop loop;
    base::FakeSockets sockets{loop};
    std::optional<Status> refusal;
    ServerConnection::Events serverEvents;
    std::unique_ptr<ServerConnection> server;
    Connection::Events events;
    std::unique_ptr<Connection> connection;
};

TEST_F(RtmpConnectionTest, ConnectsCallsAndIsCalled) {
    events.methods["receive"] = [this](const Values& arguments) {
        const auto bytes = arguments.at(0).object<base::ByteArray>();
        note("receive " + (bytes ? bytes->bytes : arguments.at(0).toText()));
    };
    auto& client = connect();
    EXPECT_EQ(takeLog(), "connect live/trading session\nNetConnection.Connect.Success/status\n");
    EXPECT_TRUE(client.connected());

    EXPECT_TRUE(client.call("Send", {"plain"}));
    EXPECT_TRUE(client.call("Ask", {1.5, true}, [this](base::Result<Value> result) { note(result->toText()); }));
    EXPECT_EQ(takeLog(), "Send plain\nAsk 1.5,true\nanswer\n");

    server->call("receive", {std::make_shared<base::ByteArray>("bytes")});
    server->call("unknown", {"ignored"});
    server->call("receive", {std::string(100'000, 'x')});
    EXPECT_EQ(takeLog(), "receive bytes\nreceive " + std::string(100'000, 'x') + "\n");

    client.close();
    EXPECT_FALSE(client.connected());
    EXPECT_FALSE(client.call("Send"));
    EXPECT_EQ(takeLog(), "") << "closing tells nothing";
    EXPECT_FALSE(sockets.peers.back()->open());
}

TEST_F(RtmpConnectionTest, SendsObjectsInTheFormAgreedOn) {
    const auto record = std::make_shared<base::Record>(base::Record{{"a", 1}});
    serverEvents.call = [this](const std::string&, const Values& arguments) {
        const auto received = arguments.at(0).object<base::Record>();
        note(received ? received->get("a").toText() : "bytes");
        return Value();
    };
    for (const auto encoding : {ObjectEncoding::amf0, ObjectEncoding::amf3}) {
        auto& client = connect(encoding);
        takeLog();
        EXPECT_TRUE(client.call("Send", {record}));
        EXPECT_EQ(takeLog(), "1\n");
        const bool hasBytes = encoding == ObjectEncoding::amf3;
        EXPECT_EQ(client.call("Send", {std::make_shared<base::ByteArray>("b")}), hasBytes);
        EXPECT_EQ(takeLog(), hasBytes ? "bytes\n" : "");
    }
}

TEST_F(RtmpConnectionTest, TellsOnceHowAConnectionEnds) {
    refusal = Status{"NetConnection.Connect.Rejected", "error", "no"};
    connect();
    EXPECT_EQ(takeLog(), "connect live/trading session\nNetConnection.Connect.Rejected/error\n");

    refusal.reset();
    auto& client = connect();
    takeLog();
    client.call("Ask", {}, [this](base::Result<Value> result) { note(result ? "answer" : "lost"); });
    sockets.peers.back()->close();
    EXPECT_EQ(takeLog(), "Ask \nlost\nNetConnection.Connect.Closed/status\n");

    sockets.server = [](auto peer) { peer->close(base::Error{base::httpError::network, "refused"}); };
    connect();
    EXPECT_EQ(takeLog(), "NetConnection.Connect.Failed/error\n");

    sockets.server = [](auto peer) { peer->close(base::Error{base::httpError::security, "bad certificate"}); };
    connect();
    EXPECT_EQ(takeLog(), "securityError\n");

    sockets.server = [](auto peer) { peer->accept(); };
    connect();
    loop.advance(59s);
    EXPECT_EQ(takeLog(), "");
    loop.advance(1s);
    EXPECT_EQ(takeLog(), "NetConnection.Connect.Failed/error\n") << "a silent server";

    sockets.server = [](auto peer) {
        peer->accept();
        peer->send("HTTP/1.1 400 Bad Request\r\n");
    };
    connect();
    EXPECT_EQ(takeLog(), "networkError\nNetConnection.Connect.Failed/error\n");
    loop.advance(100s);
    EXPECT_EQ(takeLog(), "");
    EXPECT_FALSE(connection->connect("http://host/").ok());
}

TEST_F(RtmpConnectionTest, MayGoInsideItsOwnEvents) {
    events.methods["logout"] = [this](const Values&) {
        note("logout");
        connection.reset();
    };
    connect();
    takeLog();
    server->call("logout", {});
    server->call("logout", {});
    EXPECT_EQ(takeLog(), "logout\n");

    events.methods["again"] = [this](const Values&) { EXPECT_TRUE(connection->connect("rtmp://other/").ok()); };
    connect();
    takeLog();
    server->call("again", {});
    server->call("again", {});
    EXPECT_EQ(takeLog(), "connect  \nNetConnection.Connect.Success/status\n");
    EXPECT_EQ(sockets.peers.back()->address.host, "other");

    connection->call("Ask", {}, [this](base::Result<Value>) {
        note("lost");
        connection.reset();
    });
    sockets.peers.back()->close();
    EXPECT_EQ(takeLog(), "Ask \nlost\n");
}

TEST_F(RtmpConnectionTest, PlaysStreamsForTheirData) {
    auto& client = connect();
    takeLog();
    Stream::Events streamEvents;
    streamEvents.status = [this](const Status& status) { note(status.code + " " + status.description); };
    streamEvents.data["px"] = [this](const Values& arguments) {
        note("px " + arguments.at(0).object<base::ByteArray>()->bytes);
    };
    auto stream = client.openStream(streamEvents, 5s);
    stream->play("brixa");  // before the server has given the stream its number
    EXPECT_EQ(takeLog(), "play brixa\nNetStream.Play.Start brixa\n");

    server->sendData(1, "px", {std::make_shared<base::ByteArray>("prices")});
    server->sendData(1, "onMetaData", {"ignored"});
    server->sendData(2, "px", {"another stream"});
    server->sendStatus({"NetStream.Play.UnpublishNotify", "status", "brixa"}, 1);
    EXPECT_EQ(takeLog(), "px prices\nNetStream.Play.UnpublishNotify brixa\n");

    stream->stop();
    stream->play("retail");
    EXPECT_EQ(takeLog(), "stop\nplay retail\nNetStream.Play.Start retail\n");
    stream.reset();
    server->sendData(1, "px", {"late"});
    EXPECT_EQ(takeLog(), "stop\n");
}

}  // namespace
