// The client against the server's end of the same connection, over sockets of a simulated loop.
#include "net/rtmp/Connection.h"

#include <gtest/gtest.h>

#include "base/ByteArray.h"
#include "base/Record.h"
#include "base/fakes/FakeSockets.h"
#include "base/fakes/SimulatedLoop.h"
#include "base/ports/HttpClient.h"
#include "net/rtmp/fakes/FakeRtmpServer.h"

namespace {

using base::Value;
using namespace net::rtmp;
using namespace std::chrono_literals;
using namespace std::string_literals;

// Both ends live on one simulated loop, so nothing travels until it is advanced. What the client
// reports is written to log, one line per event, which lets a test check order and number
// together. Handlers are put into events before connect() hands them to a new Connection.
struct RtmpConnectionTest : testing::Test {
    RtmpConnectionTest() {
        server.answer = [](auto&, const FakeRtmpServer::Call&) { return Value("answer"); };
        events.status = [this](const Status& status) { note(status.code + "/" + status.level); };
        events.fault = [this](const Fault& fault) { note(fault.type); };
    }

    // Replaces the connection of an earlier call. The returned result says only that the attempt
    // has begun; how it ends is told through events, after the loop has run.
    Connection& connect(ObjectEncoding encoding = ObjectEncoding::amf3) {
        connection = std::make_unique<Connection>(loop, sockets, encoding, events);
        EXPECT_TRUE(connection->connect("rtmp://host/live/trading", {"session"}).ok());
        loop.advance(0ms);
        return *connection;
    }

    ServerConnection& peer() { return server.last().connection; }

    void note(const std::string& line) { log += line + "\n"; }
    // Lets everything due happen first, then empties the log, so that the next call shows only
    // what came later.
    std::string takeLog() {
        loop.advance(0ms);
        return std::exchange(log, {});
    }
    // What the server was asked since the last time: "Ask 1.5,true".
    std::string takeCalls() {
        loop.advance(0ms);
        std::string lines;
        // Only the latest connection is asked, and its calls are cleared.
        for (const auto& call : std::exchange(server.last().calls, {})) {
            lines += call.method;
            for (const auto& argument : call.arguments) lines += " " + argument.toText();
            lines += "\n";
        }
        return lines;
    }

    std::string log;
    base::SimulatedLoop loop;
    base::FakeSockets sockets{loop};
    FakeRtmpServer server{sockets};
    Connection::Events events;
    // Declared last and so destroyed first, while the events, sockets and loop it works with still
    // exist.
    std::unique_ptr<Connection> connection;
};

TEST_F(RtmpConnectionTest, ConnectsCallsAndIsCalled) {
    // Takes bytes as well as text, since the test sends both.
    events.methods["receive"] = [this](const Values& arguments) {
        const auto bytes = arguments.at(0).object<base::ByteArray>();
        note("receive " + (bytes ? bytes->bytes : arguments.at(0).toText()));
    };
    auto& client = connect();
    EXPECT_EQ(takeLog(), "NetConnection.Connect.Success/status\n");
    EXPECT_EQ(takeCalls(), "connect session\n");
    EXPECT_EQ(server.last().application, "live/trading");
    EXPECT_TRUE(client.connected());

    EXPECT_TRUE(client.call("Send", {"plain"}));
    EXPECT_TRUE(client.call("Ask", {1.5, true}, [this](base::Result<Value> result) { note(result->toText()); }));
    EXPECT_EQ(takeCalls(), "Send plain\nAsk 1.5 true\n");
    EXPECT_EQ(takeLog(), "answer\n");

    peer().call("receive", {std::make_shared<base::ByteArray>("bytes")});
    // No handler has this name: the call must vanish without a trace and not disturb the next one.
    peer().call("unknown", {"ignored"});
    peer().call("receive", {std::string(100'000, 'x')});
    EXPECT_EQ(takeLog(), "receive bytes\nreceive " + std::string(100'000, 'x') + "\n");

    client.close();
    EXPECT_FALSE(client.connected());
    // After closing, a call is turned down by its return value.
    EXPECT_FALSE(client.call("Send"));
    EXPECT_EQ(takeLog(), "") << "closing tells nothing";
    EXPECT_FALSE(sockets.peers.back()->open());
}

TEST_F(RtmpConnectionTest, SendsObjectsInTheFormAgreedOn) {
    const auto record = std::make_shared<base::Record>(base::Record{{"a", 1}});
    for (const auto encoding : {ObjectEncoding::amf0, ObjectEncoding::amf3}) {
        auto& client = connect(encoding);
        takeLog();
        EXPECT_TRUE(client.call("Send", {record}));
        loop.advance(0ms);
        // The last call is the one to look at, as the first is the connect itself.
        const auto received = server.last().calls.back().arguments.at(0).object<base::Record>();
        ASSERT_TRUE(received);
        EXPECT_EQ(received->get("a").toInt(), 1);
        // AMF0 has no form for a byte array, so this call is refused there and goes out only in
        // AMF3.
        EXPECT_EQ(client.call("Send", {std::make_shared<base::ByteArray>("b")}), encoding == ObjectEncoding::amf3);
    }
}

TEST_F(RtmpConnectionTest, ReportsOnceHowAConnectionEnds) {
    server.refuse = [](auto&) { return Status{"NetConnection.Connect.Rejected", "error", "no"}; };
    connect();
    EXPECT_EQ(takeLog(), "NetConnection.Connect.Rejected/error\n");

    // Must be emptied, or the next attempt would be rejected as well.
    server.refuse = {};
    auto& client = connect();
    takeLog();
    // A call still waiting for its answer is told of the loss before the status of the connection
    // is reported.
    client.call("Ask", {}, [this](base::Result<Value> result) { note(result ? "answer" : "lost"); });
    server.last().drop();
    EXPECT_EQ(takeLog(), "lost\nNetConnection.Connect.Closed/status\n");

    // From here on the sockets are answered by these functions and no longer by the RTMP server.
    sockets.server = [](auto peer) { peer->close(base::Error{base::httpError::network, "refused"}); };
    connect();
    EXPECT_EQ(takeLog(), "NetConnection.Connect.Failed/error\n");

    // A failed certificate is reported as a fault alone, with no status after it.
    sockets.server = [](auto peer) { peer->close(base::Error{base::httpError::security, "bad certificate"}); };
    connect();
    EXPECT_EQ(takeLog(), "securityError\n");

    sockets.server = [](auto peer) { peer->accept(); };
    connect();
    // The limit is 60 seconds: nothing at 59, the failure one second later.
    loop.advance(59s);
    EXPECT_EQ(takeLog(), "");
    loop.advance(1s);
    EXPECT_EQ(takeLog(), "NetConnection.Connect.Failed/error\n") << "a silent server";

    sockets.server = [](auto peer) {
        peer->accept();
        // This isn't a handshake, so a fault comes first and then the failed status.
        peer->send("HTTP/1.1 400 Bad Request\r\n");
    };
    connect();
    EXPECT_EQ(takeLog(), "networkError\nNetConnection.Connect.Failed/error\n");
    // Longer than the time limit, to show that the attempt already reported as failed isn't
    // reported again.
    loop.advance(100s);
    EXPECT_EQ(takeLog(), "");
    // A foreign scheme is refused at once by the returned result.
    EXPECT_FALSE(connection->connect("http://host/").ok());
}

TEST_F(RtmpConnectionTest, MayBeDestroyedInsideItsOwnEvents) {
    // The handler destroys the connection while that connection's own code is still calling it.
    // The second logout is already on its way by then and must find nobody.
    events.methods["logout"] = [this](const Values&) {
        note("logout");
        connection.reset();
    };
    connect();
    takeLog();
    peer().call("logout", {});
    peer().call("logout", {});
    EXPECT_EQ(takeLog(), "logout\n");

    // Here the same object is led to another host from inside its handler. The second call belongs
    // to the old connection and has to be dropped, so Success is logged just once.
    events.methods["again"] = [this](const Values&) { EXPECT_TRUE(connection->connect("rtmp://other/").ok()); };
    connect();
    takeLog();
    peer().call("again", {});
    peer().call("again", {});
    EXPECT_EQ(takeLog(), "NetConnection.Connect.Success/status\n");
    EXPECT_EQ(sockets.peers.back()->address.host, "other");

    // The lost call destroys the connection before it can report its own end, so no Closed status
    // may follow.
    connection->call("Ask", {}, [this](base::Result<Value>) {
        note("lost");
        connection.reset();
    });
    server.last().drop();
    EXPECT_EQ(takeLog(), "lost\n");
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
    EXPECT_EQ(takeLog(), "NetStream.Play.Start brixa\n");

    peer().sendData(1, "px", {std::make_shared<base::ByteArray>("prices")});
    // Neither this nor the next message reaches a handler: the first has a name nobody listens
    // for, the second a stream number other than 1.
    peer().sendData(1, "onMetaData", {"ignored"});
    peer().sendData(2, "px", {"another stream"});
    peer().sendStatus({"NetStream.Play.UnpublishNotify", "status", "brixa"}, 1);
    EXPECT_EQ(takeLog(), "px prices\nNetStream.Play.UnpublishNotify brixa\n");

    // Stopping and playing again without a turn of the loop between them must keep their order,
    // and only the new start is told.
    stream->stop();
    stream->play("retail");
    EXPECT_EQ(takeLog(), "NetStream.Play.Start retail\n");
    // Destroying the stream sends a stop by itself, the last one in the calls below. Data that
    // comes later is ignored.
    stream.reset();
    peer().sendData(1, "px", {"late"});
    EXPECT_EQ(takeLog(), "");
    EXPECT_EQ(takeCalls(), "connect session\nplay brixa\nstop\nplay retail\nstop\n");
}

}  // namespace
