/*
 * Connects a streaming client to the price server over fake sockets and counts the quotes that
 * come back. The fixture ties each new socket to a line of the server and collects status codes in
 * log and byte arrays in units; takeCounts then empties units. The market stands still unless a
 * test moves it, and calls reach the server when the loop advances, so a test must advance before
 * it changes the market again.
 */
#include "broker/PriceServer.h"

#include <gtest/gtest.h>

#include "base/ByteArray.h"
#include "base/fakes/FakeSockets.h"
#include "base/fakes/SimulatedLoop.h"
#include "net/rtmp/Connection.h"

namespace {

using namespace std::chrono_literals;
using net::rtmp::Connection;
using net::rtmp::Values;

struct BrokerPrices : testing::Test {
    BrokerPrices() {
        market.setMoving(false);
        events.status = [this](auto& status) { log += status.code + "\n"; };
        events.methods["onMessage"] = [this](const Values& arguments) { keep(arguments); };
        events.methods["onFCSubscribe"] = [this](const Values& arguments) {
            const auto status = net::rtmp::Status::of(arguments.at(0));
            log += status.code + " " + status.description + "\n";
        };
        sockets.server = [this](auto peer) {
            const auto line =
                server.connect([peer = peer.get()](std::string_view bytes) { peer->send(std::string(bytes)); },
                               [peer = peer.get()] { peer->close(); });
            // The peer holds the line, while the server's callbacks hold just a plain pointer back
            // to the peer. received is set before accept so that no byte can arrive without a line
            // to take it.
            peer->received = [line](std::string_view bytes) { line->receive(bytes); };
            peer->accept();
        };
    }

    // An ok here means that connecting has begun: a stranger passes this check too, and is turned
    // away later by a status. The returned reference is good until the next call, which replaces
    // the connection.
    Connection& connect(const char* sessionId = "known") {
        connection = std::make_unique<Connection>(loop, sockets, net::rtmp::ObjectEncoding::amf3, events);
        EXPECT_TRUE(connection->connect("rtmp://broker/prices", {sessionId}).ok());
        loop.advance(0ms);
        return *connection;
    }
    void keep(const Values& arguments) {
        if (const auto bytes = arguments.at(0).object<base::ByteArray>()) units.push_back(bytes->bytes);
    }
    // How many quotes each unit brought since the last time.
    std::vector<int> takeCounts(std::size_t header = 0) {
        loop.advance(400ms);
        std::vector<int> counts;
        // Each unit has its number of quotes in one byte, at index header.
        for (auto& unit : std::exchange(units, {})) counts.push_back(unit.at(header));
        return counts;
    }

    base::SimulatedLoop loop;
    broker::Market market{loop};
    broker::PriceServer server{loop, market, [](auto id) { return id == "known"; }};
    base::FakeSockets sockets{loop};
    Connection::Events events;
    std::unique_ptr<Connection> connection;
    std::string log;
    std::vector<std::string> units;
};

TEST_F(BrokerPrices, PlaysNamedStreams) {
    auto& client = connect();
    client.call("FCSubscribe", {"brixa"});
    client.call("FCSubscribe", {"elsewhere"});
    loop.advance(0ms);
    EXPECT_EQ(
        log,
        "NetConnection.Connect.Success\nNetStream.Play.Start brixa\nNetStream.Play.StreamNotFound elsewhere\n");
    net::rtmp::Stream::Events heard;
    heard.data["px"] = [this](const Values& arguments) { keep(arguments); };
    const auto stream = client.openStream(std::move(heard), 5s);
    stream->play("brixa");
    // The first unit brings all 40 instruments, later ones just what has changed.
    EXPECT_EQ(takeCounts(), std::vector<int>{40});
    market.setMiddle(31, 39'000);
    EXPECT_EQ(takeCounts(), std::vector<int>{1});

    stream->play("retail");  // slower, and without depth
    EXPECT_EQ(takeCounts(), std::vector<int>{40});
    // Five changes touch offers 31 and 32 in turn; this stream holds them back and then sends one
    // unit with one quote for each of the two.
    for (int i = 0; i < 5; ++i) market.setMiddle(31 + i % 2, 39'100 + i * 10);
    EXPECT_TRUE(takeCounts().empty());
    loop.advance(2s);
    EXPECT_EQ(takeCounts(), std::vector<int>{2}) << "the last change of a market that stands still";
    stream->stop();
    loop.advance(0ms);
    market.setMiddle(31, 39'000);
    EXPECT_TRUE(takeCounts().empty());
}

// Otherwise the bars of a chart would change when its history is loaded again.
TEST_F(BrokerPrices, StreamsEveryQuoteThatTheHistoryHas) {
    int steps = 0;
    const auto counting = market.subscribe(broker::quotesChanged, [&](auto&) { ++steps; });
    connect().call("StartStandard", {"known"});
    loop.advance(0ms);
    // Drops the first unit with all instruments, which no step of the market caused.
    units.clear();
    market.setMoving(true);
    loop.advance(10s);
    EXPECT_GT(steps, 30);
    EXPECT_EQ(std::ssize(units), steps);
}

TEST_F(BrokerPrices, StartsPausesAndStopsWhenAsked) {
    auto& client = connect();
    market.setMiddle(1, 1.1);
    EXPECT_TRUE(takeCounts().empty());
    client.call("StartStandard", {"known"});
    EXPECT_EQ(takeCounts(), std::vector<int>{40});
    client.call("onPause", {"known"});
    loop.advance(0ms);
    market.setMiddle(31, 39'100);
    EXPECT_TRUE(takeCounts().empty());
    client.call("onResume", {"known"});
    // Resuming brings everything again, so the change made during the pause isn't lost.
    EXPECT_EQ(takeCounts(), std::vector<int>{40});
    client.call("Stop", {"known"});
    loop.advance(0ms);
    market.setMiddle(31, 39'200);
    EXPECT_TRUE(takeCounts().empty());

    client.call("PriceRequest",
                {"Subscribe;system_id=BRIXA;sub_system_id=P;session_id=known;user_id=1;price_stream="});
    EXPECT_EQ(takeCounts(3), std::vector<int>{40}) << "the extended form has a header";
}

TEST_F(BrokerPrices, KeepsStrangersOutAndCanFail) {
    connect("stranger");
    EXPECT_EQ(log, "NetConnection.Connect.Rejected\n");
    // A refused client doesn't count as a line.
    EXPECT_EQ(server.lines(), 0u);
    log.clear();
    connect();
    EXPECT_EQ(server.lines(), 1u);
    server.dropLines();
    loop.advance(0ms);
    EXPECT_EQ(log, "NetConnection.Connect.Success\nNetConnection.Connect.Closed\n");
    EXPECT_EQ(server.lines(), 0u);
}

}  // namespace
