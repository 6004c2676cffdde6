/*
 * Drives price connections, and the wrapper that chooses between several of them, against a fake
 * RTMP server on simulated time. The fixture sits between sockets and server, where it can delay a
 * connection and intercept the question whether the server is still there. Tests advance the loop
 * and then compare two texts: the calls that reached the server and the events that the owner saw.
 * Reading either text empties it, so each check covers only what happened since the last one.
 */
#include <gtest/gtest.h>

#include "base/ByteArray.h"
#include "base/Context.h"
#include "base/Lifetime.h"
#include "base/Record.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "net/rtmp/fakes/FakeRtmpServer.h"
#include "net/session/EncryptedServers.h"
#include "net/session/MarketQuoteListenerList.h"
#include "net/session/price/PriceConnectionFactory.h"
#include "net/session/price/PriceConnectionWrapper.h"

namespace net {

using namespace std::chrono_literals;
using namespace std::string_literals;

class PriceConnectionsTest : public testing::Test {
protected:
    PriceConnectionsTest() {
        // Confirms each subscription at once under the stream's name, except that missingStream is
        // reported as not found. The return value is empty for all calls.
        server.answer = [this](auto& client, const rtmp::FakeRtmpServer::Call& call) {
            if (call.method == "FCSubscribe") {
                const auto name = call.arguments.front().toText();
                const auto code = name == missingStream ? "NetStream.Play.StreamNotFound" : "NetStream.Play.Start";
                client.connection.call("onFCSubscribe", {rtmp::Status{code, "status", name}.toValue()});
            }
            return base::Value();
        };
        // Keeps the handler that was set before and runs it after timeToConnect. The received
        // callback is wrapped after serve(), so that the wrapper passes bytes on to whatever
        // callback is in place by then.
        sockets.server = [this, serve = sockets.server](std::shared_ptr<base::FakeSockets::Peer> peer) {
            delays.push_back(loop.after(timeToConnect, [this, serve, peer] {
                serve(peer);
                // The peer is held as a plain pointer, since a shared one inside its own callback
                // would keep it alive for good.
                peer->received = [this, line = peer.get(), receive = peer->received](std::string_view bytes) {
                    // Copies the bytes, because a test may answer seconds later, when the view is
                    // no longer valid.
                    const base::Loop::Call answer = [receive, text = std::string(bytes)] { receive(text); };
                    if (onPing && bytes.find("Ping") != bytes.npos) return onPing(*line, answer);
                    answer();
                };
            }));
        };
    }

    PriceTarget target() { return PriceTarget::offersOf(model, listeners); }
    void listen(IPriceConnection& connection) {
        subscription = connection.addStatusListener([&](ConnectionStatusEvent& event) {
            // The status is read from the connection during the event, so the text shows what an
            // owner would find at that moment.
            events += event.type() == priceConnectionError.name ? "error " + std::to_string(event.errorCode) + ";"
                                                                : std::string(code(connection.status())) + ";";
        });
    }
    // What the servers were asked since the last time, except whether they are still there.
    std::string calls() {
        // Lets everything that is already due happen first, so callers need not advance the loop
        // themselves.
        loop.advance(0ms);
        std::string text;
        for (const auto& client : server.clients) {
            for (const auto& call : std::exchange(client->calls, {})) {
                if (call.method == "Ping") continue;
                text += call.method;
                for (const auto& argument : call.arguments) text += " " + argument.toText();
                text += ",";
            }
        }
        return text;
    }
    std::string takeEvents() { return std::exchange(events, {}); }
    // The device slows down, or is quick again.
    void pace(base::Loop::Milliseconds gap) {
        // With stalls of one second the tests expect the connection to pause or to ask for less,
        // with 200 ms to return to normal.
        for (int i = 0; i < 12; ++i) {
            loop.stall(gap);
            loop.advance(0ms);
        }
    }

    base::Context context;
    base::SimulatedLoop loop;
    base::FakeHttpClient http{loop};
    base::FakeSockets sockets{loop};
    rtmp::FakeRtmpServer server{sockets};
    Network network{loop, http, sockets};
    model::FXDataModel model{loop};
    MarketQuoteListenerList listeners;
    std::string missingStream;
    base::Loop::Milliseconds timeToConnect{0};
    // Replaces the server's answer to the question whether it is still there.
    std::function<void(base::FakeSockets::Peer&, const base::Loop::Call& answer)> onPing;
    // Holds what loop.after() returns. It is declared after the loop and so destroyed before it.
    std::vector<base::Subscription> delays;
    std::string events;
    base::Subscription subscription;
};

TEST_F(PriceConnectionsTest, startsTheStreamThatTheSessionWants) {
    auto connection = PriceConnectionFactory::create(ConnectionType::DEFAULT, network, target(), "sid", "");
    listen(*connection);
    // A mode chosen before connecting causes no call of its own: the server sees just the connect.
    connection->start(PriceStreamMode::Standard);
    connection->connect("rtmp://prices/app");
    EXPECT_EQ(calls(), "connect sid,");
    EXPECT_EQ(takeEvents(), "connected;");
    // The two VWAP modes share one StartVwap, so these three changes lead to only two pairs of
    // Stop and Start.
    connection->start(PriceStreamMode::TieredVWAP);
    connection->start(PriceStreamMode::VWAP);
    connection->start(PriceStreamMode::Retail);
    connection->resume();
    EXPECT_EQ(calls(), "Stop sid,StartVwap sid,Stop sid,StartRetail sid,Resume sid,");
    pace(1s);
    pace(200ms);
    EXPECT_EQ(calls(), "onPause sid,onResume sid,");

    int quotes = 0;
    struct Listener : IMarketQuoteListener {
        int& count;
        explicit Listener(int& count) : count(count) {}
        void receiveMarketQuote(const IMarketQuote&) override { ++count; }
    } listener(quotes);
    const auto listening = listeners.add("", &listener);  // nobody knows the offer here
    server.last().connection.call("onMessage",
                                  {std::make_shared<base::ByteArray>("\x01\x85\x01\x81\x80\x81\x80\x81\x81"s)});
    // An argument that is not a byte array must be ignored, so the count stays at one.
    server.last().connection.call("onMessage", {"no bytes"});
    loop.advance(0ms);
    EXPECT_EQ(quotes, 1);
    server.last().drop();
    loop.advance(0ms);
    EXPECT_EQ(takeEvents(), "disconnected;");
}

TEST_F(PriceConnectionsTest, asksNoServerAgainThatHangsUpOnTheQuestion) {
    // A server that hangs up at once and one that does so after two seconds must be judged alike.
    // Connecting takes three times as long, 0 or 6 seconds.
    for (const auto roundTrip : {0s, 2s}) {
        SCOPED_TRACE(roundTrip.count());
        // The rounds share the server, so its clients are counted anew.
        server.clients.clear();
        onPing = [&](auto& line, auto&) { delays.push_back(loop.after(roundTrip, [&line] { line.close(); })); };
        timeToConnect = 3 * roundTrip;
        PriceConnectionWrapper connection(network, target(), {"sid", "sub", "7", "stream"});
        connection.addConnection(ConnectionType::DEFAULT, "rtmp://prices/app");
        connection.connect();
        loop.advance(50s);
        // The first line ended with the question; the second was not asked and is still open.
        EXPECT_EQ(server.clients.size(), 2u);
        // An unasked line is given up after about a minute of silence. Five minutes thus add at
        // least four clients to the two, even with 6 seconds for each connection.
        loop.advance(5min);
        EXPECT_LE(server.clients.size(), 8u) << "silent for a minute each";
        EXPECT_GE(server.clients.size(), 6u);
    }
}

// The way to it works, so no other one is tried.
TEST_F(PriceConnectionsTest, staysWithTlsWhenTheServerHangsUpOnTheQuestion) {
    onPing = [](auto& line, auto&) { line.close(); };
    for (const auto type : {ConnectionType::DEFAULT, ConnectionType::LL, ConnectionType::LLEx}) {
        SCOPED_TRACE(static_cast<int>(type));
        std::string ids;
        // The handler set below refers to variables of this round, so the old one is put back
        // before they are gone.
        const auto serve = sockets.server;
        sockets.server = [&](std::shared_ptr<base::FakeSockets::Peer> peer) {
            ids += peer->address.secure ? "encrypted;" : "clear;";
            serve(peer);
        };
        PriceConnectionWrapper connection(network, target(), {"sid", "sub", "7", "stream"});
        // Each type gets its own address, so what was learnt about one server cannot decide the
        // next round.
        connection.addEncryptedFirst(type, "rtmp://prices" + std::to_string(static_cast<int>(type)) + "/app");
        connection.connect();
        loop.advance(50s);
        EXPECT_EQ(ids, "encrypted;encrypted;");
        EXPECT_EQ(connection.status(), TransportStatus::Connected);
        sockets.server = serve;
    }
}

TEST_F(PriceConnectionsTest, aLostLineIsNoHangUpOnceTheServerHasAnswered) {
    PriceConnectionWrapper connection(network, target(), {"sid"});
    connection.addConnection(ConnectionType::DEFAULT, "rtmp://prices/app");
    connection.connect();
    // During this minute the server answers, which is why the later hang-up must count as a lost
    // line only.
    loop.advance(1min);
    server.last().drop();
    // Hangs up on a single question. Clearing onPing destroys the lambda that is running, so it
    // has to be the last statement.
    onPing = [&](auto& line, auto&) {
        line.close();
        onPing = {};
    };
    loop.advance(1min);
    const auto clients = server.clients.size();
    // Swallowing the question shows that it is still asked: the missing answer leads to a new
    // client within 30 seconds, while an unasked line would last about a minute.
    onPing = [](auto&, auto&) {};  // the line is dead
    loop.advance(30s);
    EXPECT_GT(server.clients.size(), clients) << "it is no longer asked";
}

// Prices keep coming over a slow line, but late.
TEST_F(PriceConnectionsTest, countsOnlyWhatIsNotLate) {
    int heard = 0;
    auto counting = target();
    counting.heard = [&] { ++heard; };
    const auto isHeard = [&] {  // of the prices in five seconds
        heard = 0;
        // Sends 50 prices, one every 100 ms. More than 40 must count, which tolerates a few that
        // do not.
        for (int i = 0; i < 50; ++i) {
            server.last().connection.call("onMessage", {std::make_shared<base::ByteArray>("\x01")});
            loop.advance(100ms);
        }
        return heard > 40;
    };
    const auto late = [&](auto&, auto& answer) { delays.push_back(loop.after(7s, answer)); };
    // Answers reveal how late the line is. A server that never answers gives nothing to measure,
    // so its prices must go on counting.
    for (const bool answers : {true, false}) {
        SCOPED_TRACE(answers);
        if (!answers) onPing = [](auto&, auto&) {};
        auto connection = PriceConnectionFactory::create(ConnectionType::DEFAULT, network, counting, "sid", "");
        connection->connect("rtmp://prices/app");
        loop.advance(1s);
        EXPECT_TRUE(isHeard());
        // From here each answer takes 7 seconds, and after 11 seconds the prices must no longer
        // count.
        if (answers) onPing = late;
        loop.advance(11s);
        for (int i = 0; i < 4; ++i) EXPECT_EQ(isHeard(), !answers);
        // Prompt answers must make the prices count again within 12 seconds.
        if (answers) onPing = {};
        loop.advance(12s);
        EXPECT_TRUE(isHeard());
        if (!answers) continue;
        onPing = [&](auto&, auto& answer) {  // of one question only, after later ones
            delays.push_back(loop.after(12s, answer));
            onPing = {};
        };
        // Later questions are answered at once, so the old answer that arrives during these rounds
        // must not make the prices look late.
        for (int i = 0; i < 5; ++i) EXPECT_TRUE(isHeard()) << i;
    }
}

TEST_F(PriceConnectionsTest, halfAMessageIsNoSignOfLife) {
    int heard = 0;
    auto counting = target();
    counting.heard = [&] { ++heard; };
    auto connection = PriceConnectionFactory::create(ConnectionType::DEFAULT, network, counting, "sid", "");
    connection->connect("rtmp://prices/app");
    loop.advance(1s);
    // Whatever was counted while connecting is left out.
    heard = 0;
    // The call is encoded here and sent on the bare line, because the server's connection could
    // only send it whole.
    const auto message = rtmp::ChunkWriter().write(*rtmp::encode(
        {"onMessage", 0, nullptr, {std::make_shared<base::ByteArray>("\x01")}}, rtmp::ObjectEncoding::amf3));
    const auto half = message.size() / 2;
    server.last().line->send(message.substr(0, half));
    loop.advance(1s);
    EXPECT_EQ(heard, 0);
    server.last().line->send(message.substr(half));
    loop.advance(1s);
    EXPECT_EQ(heard, 1);
}

TEST_F(PriceConnectionsTest, tellsOfARefusalBeforeItsError) {
    server.refuse = [](auto&) { return rtmp::Status{"NetConnection.Connect.Rejected", "error", "no"}; };
    auto connection = PriceConnectionFactory::create(ConnectionType::DEFAULT, network, target(), "sid", "");
    listen(*connection);
    connection->connect("rtmp://prices/app");
    loop.advance(0ms);
    // The status changes before the error is told, so an owner who handles the error already finds
    // the connection closed.
    EXPECT_EQ(takeEvents(), "disconnected;error 17;");
    // An address that cannot be used gives an error without any change of status.
    connection->connect("no address");
    loop.advance(0ms);
    EXPECT_EQ(takeEvents(), "error 16;");
}

TEST_F(PriceConnectionsTest, aMalformedCallIsAnAsynchronousError) {
    auto connection = PriceConnectionFactory::create(ConnectionType::DEFAULT, network, target(), "sid", "");
    listen(*connection);
    connection->connect("rtmp://prices/app");
    loop.advance(0ms);
    server.last().sendMalformedCall();
    loop.advance(0ms);
    // Here the error comes first and the disconnection follows, the other way round than with a
    // refusal.
    EXPECT_EQ(takeEvents(), "connected;error 51;disconnected;");
}

TEST_F(PriceConnectionsTest, subscribesWithAText) {
    PriceConnectionWrapper connection(network, target(), {"sid", "sub", "7", "stream"});
    connection.addConnection(ConnectionType::LLEx, "rtmp://prices/app");
    listen(connection);
    connection.connect();
    EXPECT_EQ(calls(), "connect sid,");
    connection.start({});
    // The credentials sid, sub, 7 and stream appear as session_id, sub_system_id, user_id and
    // price_stream, all within a single text argument.
    EXPECT_EQ(
        calls(),
        "PriceRequest Subscribe;system_id=BRIXA;sub_system_id=sub;session_id=sid;user_id=7;price_stream=stream,");
    pace(1s);
    EXPECT_EQ(calls(), "PriceRequest Suspend,");
}

TEST_F(PriceConnectionsTest, playsAStreamAfterBothAreSubscribed) {
    auto connection = PriceConnectionFactory::create(ConnectionType::LL, network, target(), "sid", "");
    listen(*connection);
    connection->connect("rtmp://prices/app");
    // Playing starts only after both subscriptions, and the status is connecting before it is
    // connected.
    EXPECT_EQ(calls(), "connect sid,FCSubscribe brixa,FCSubscribe retail,play brixa,");
    EXPECT_EQ(takeEvents(), "connecting;connected;");
    pace(1s);
    // A slow device gets the retail stream and a quick one the first again; the old stream is
    // stopped before each change.
    EXPECT_EQ(calls(), "stop,play retail,");
    pace(200ms);
    EXPECT_EQ(calls(), "stop,play brixa,");
    // When the server ends a subscription the connection is over, and a change of pace must cause
    // no more calls.
    server.last().connection.call("onFCUnsubscribe", {});
    loop.advance(0ms);
    EXPECT_EQ(takeEvents(), "disconnected;");
    pace(1s);
    EXPECT_EQ(calls(), "");
}

TEST_F(PriceConnectionsTest, asksTwiceForAStream) {
    missingStream = "retail";
    auto connection = PriceConnectionFactory::create(ConnectionType::LL, network, target(), "sid", "own");
    listen(*connection);
    connection->connect("rtmp://prices/app");
    EXPECT_EQ(calls(), "connect sid,FCSubscribe brixa,FCSubscribe retail,");
    // Only the missing stream is asked for again, 500 ms after the first refusal. The second
    // refusal ends the connection.
    loop.advance(499ms);
    EXPECT_EQ(calls(), "");
    loop.advance(1ms);
    EXPECT_EQ(calls(), "FCSubscribe retail,");
    EXPECT_EQ(takeEvents(), "connecting;disconnected;");
}

// The wrapper's owner sees neither failed ways nor the change between them.
TEST_F(PriceConnectionsTest, triesOneWayAfterTheOther) {
    std::string refused = "first";
    server.refuse = [&](auto& client) -> std::optional<rtmp::Status> {
        // No value lets the client in, while "all" turns both ways away.
        if (client.application != refused && refused != "all") return std::nullopt;
        return rtmp::Status{"NetConnection.Connect.Rejected", "error", "no"};
    };
    PriceConnectionWrapper wrapper(network, target(), {"sid"});
    wrapper.addConnection(ConnectionType::DEFAULT, "rtmp://prices/first");
    wrapper.addConnection(ConnectionType::DEFAULT, "rtmp://prices/second");
    listen(wrapper);
    wrapper.connect();
    loop.advance(0ms);
    EXPECT_EQ(takeEvents(), "connected;");
    EXPECT_EQ(server.last().application, "second");

    refused.clear();
    const auto dropAndReconnect = [&] {
        server.last().drop();
        loop.advance(0ms);
        return server.last().application + " " + std::to_string(server.clients.size());
    };
    // After a loss the search begins with the first way again, which now works. The owner hears
    // "connected" once more but nothing of the loss.
    EXPECT_EQ(dropAndReconnect(), "first 3");
    EXPECT_EQ(dropAndReconnect(), "first 3");  // the second quick drop: a pause
    loop.advance(5s);
    EXPECT_EQ(server.clients.size(), 4u);
    EXPECT_EQ(takeEvents(), "connected;connected;");

    refused = "all";
    // After a minute the next loss is no longer a quick one, so both ways are tried without a
    // pause.
    loop.advance(1min);
    dropAndReconnect();
    EXPECT_EQ(takeEvents(), "disconnected;error 0;");
    wrapper.disconnect();
    // The wrapper has already reported its end, so disconnect() adds no event.
    EXPECT_EQ(takeEvents(), "");
}

// Beside an encrypted trading line. What answers in the clear sees the session's id.
TEST_F(PriceConnectionsTest, triesTlsForAFewSecondsFirst) {
    const auto serve = sockets.server;
    enum TlsServer { works, isRefused, isIgnored };
    // The working server comes last, because success with TLS is remembered for an address and
    // would rule out the clear line in later rounds.
    for (const auto tls : {isRefused, isIgnored, works}) {
        SCOPED_TRACE(tls);
        server.clients.clear();
        std::string ids;
        server.answer = {};
        sockets.server = [&](std::shared_ptr<base::FakeSockets::Peer> peer) {
            ids += peer->address.secure ? "encrypted " + std::to_string(peer->address.port) + ";" : "clear;";
            // An ignored line is neither served nor closed, so only a time limit below five
            // seconds can lead on to the clear one.
            if (!peer->address.secure || tls == works) return serve(peer);
            if (tls == isRefused) peer->close(base::Error{base::httpError::security, "no TLS"});
        };
        PriceConnectionWrapper wrapper(network, target(), {"sid"});
        wrapper.addEncryptedFirst(ConnectionType::DEFAULT, "rtmp://prices:1937/app");
        listen(wrapper);
        wrapper.connect();
        loop.advance(5s);
        EXPECT_EQ(ids, tls == works ? "encrypted 1937;" : "encrypted 1937;clear;");
        EXPECT_EQ(takeEvents(), "connected;");
    }
}

// A gap in the network, or somebody who causes one, must not bring the session's id into the clear.
TEST_F(PriceConnectionsTest, staysWithTlsOnceItHasWorked) {
    const auto serve = sockets.server;
    std::string ids;
    bool isLost = false;
    sockets.server = [&](std::shared_ptr<base::FakeSockets::Peer> peer) {
        ids += peer->address.secure ? "encrypted;" : "clear;";
        // A lost line is opened but not served, so nothing ever answers on it.
        if (!isLost) serve(peer);
    };
    // The rounds build on each other: the first makes TLS work at this address, the second expects
    // a new wrapper to know that without having connected itself.
    for (const bool isSameChannel : {true, false}) {
        SCOPED_TRACE(isSameChannel);
        isLost = false;
        PriceConnectionWrapper wrapper(network, target(), {"sid"});
        wrapper.addEncryptedFirst(ConnectionType::DEFAULT, "rtmp://prices/app");
        listen(wrapper);
        if (isSameChannel) {
            wrapper.connect();
            loop.advance(10s);
            EXPECT_EQ(takeEvents(), "connected;");
        }
        ids.clear();
        isLost = true;
        if (isSameChannel)
            server.last().drop();
        else
            wrapper.connect();
        // The wrapper gives up after 30 seconds, having made one encrypted attempt and none in the
        // clear.
        loop.advance(29s);
        EXPECT_EQ(takeEvents(), "");
        loop.advance(1s);
        EXPECT_EQ(takeEvents(), "disconnected;error 0;");
        EXPECT_EQ(ids, "encrypted;");
    }
    // Success at one address must not count for another.
    EXPECT_FALSE(EncryptedServers::instance().contains("rtmps://other/app"));
}

// The server is asked whenever it is silent; "Ping" may be unknown to it.
TEST_F(PriceConnectionsTest, leavesAServerThatNoLongerAnswers) {
    PriceConnectionWrapper wrapper(network, target(), {"sid"});
    wrapper.addConnection(ConnectionType::DEFAULT, "rtmp://prices/app");
    listen(wrapper);
    wrapper.connect();
    loop.advance(0ms);
    wrapper.start(PriceStreamMode::Standard);
    loop.advance(10min);
    EXPECT_EQ(server.clients.size(), 1u) << "a closed market is silent";
    // Silences this one line; the next client is served as usual.
    server.last().line->received = [](std::string_view) {};
    // After 15 seconds without an answer the line is kept, after 25 it has been replaced, and the
    // owner sees no disconnection.
    loop.advance(15s);
    EXPECT_EQ(server.clients.size(), 1u);
    loop.advance(10s);
    EXPECT_EQ(server.clients.size(), 2u);
    EXPECT_EQ(takeEvents(), "connected;connected;");
}

}  // namespace net
