// What the system does with data that a line has lost.
#include "qt/Retransmission.h"

#include <gtest/gtest.h>

#include <QElapsedTimer>

#include "LoopbackServer.h"
#include "TestNames.h"
#include "Waiting.h"
#include "qt/QtHttpClient.h"
#include "qt/QtLoop.h"
#include "qt/QtSockets.h"

namespace {

TEST(RetransmissionTest, ConnectsSoonAfterAGapAndGivesUpAnOrderSoonAfterTheLineIsLost) {
    qt::QtLoop loop;
    qt::QtSockets sockets(loop);
    qt::QtHttpClient client(loop);
    LoopbackServer stream("x"), http("HTTP/1.1 200 OK\r\nContent-Length: 1\r\n\r\nx");
    stream.closes = http.closes = false;
    stream.setReachable(false);
    http.setReachable(false);

    std::string heard;
    const auto socket = sockets.connect({"127.0.0.1", stream.port(), false},
                                        {.connected = [&] { heard += "open,"; },
                                         .closed = [&](const auto& error) { heard += error ? "lost" : "closed"; }});
    std::string answers;
    const auto post = [&] {
        return client.send({.method = "POST", .url = http.url(), .body = "\n"},
                           [&](const auto& answer) { answers += answer ? "answered," : "lost"; });
    };
    const auto first = post();
    EXPECT_FALSE(happens([&] { return !heard.empty() || !answers.empty(); }, 11'500));
    stream.setReachable(true);
    http.setReachable(true);
    ASSERT_TRUE(happens([&] { return !heard.empty() && !answers.empty() && stream.connections == 1; }))
        << "the system itself tries after 19 s";

    stream.losePackets();
    http.losePackets();
    socket->send("order\n");
    const auto second = post();
    QElapsedTimer time;
    time.start();
    EXPECT_TRUE(happens([&] { return heard.ends_with("lost") && answers.ends_with("lost"); }, 10'000));
    EXPECT_GT(time.elapsed(), 3'000) << "a short gap costs nothing";
    EXPECT_EQ(heard, "open,lost");
    EXPECT_EQ(answers, "answered,lost");
    EXPECT_EQ(http.received.find("POST ", 1), std::string::npos) << "sent again";
}

TEST(RetransmissionTest, ReachesAServerAtTheAddressThatAnswers) {
    qt::QtLoop loop;
    qt::QtSockets sockets(loop);
    qt::QtHttpClient client(loop);
    LoopbackServer server("HTTP/1.1 200 OK\r\nContent-Length: 1\r\n\r\nx");
    const LoopbackServer silent("", false, QHostAddress::LocalHostIPv6, server.port());
    if (silent.port() == 0) GTEST_SKIP() << "This machine has no IPv6";
    silent.setReachable(false);
    std::string heard, answer;
    const auto connect = [&](const char* host) {
        return sockets.connect({host, server.port(), false},
                               {.connected = [&, host] { heard += host + std::string(","); },
                                .closed = [&](const auto&) { heard += "lost,"; }});
    };
    const auto toBoth = connect(names::twoAddresses), toSilent = connect("::1");
    const auto url = "http://" + std::string(names::twoAddresses) + ":" + std::to_string(server.port());
    const auto request = client.send(
        {.url = url}, [&](const auto& result) { answer = result ? result->body : result.error().text; });
    EXPECT_TRUE(happens([&] { return !answer.empty(); }, 2'000));
    EXPECT_EQ(answer, "x");
    EXPECT_TRUE(happens([&] { return !heard.empty(); }, 10'000));
    EXPECT_EQ(heard, std::string(names::twoAddresses) + ",");
    silent.setReachable(true);
    EXPECT_TRUE(happens([&] { return heard.ends_with(",::1,"); }, 10'000)) << heard;
}

}  // namespace
