// What the system does with data that a line has lost.
#include "qt/Retransmission.h"

#include <gtest/gtest.h>
#include <netinet/in.h>
#include <netinet/tcp.h>

#include <QElapsedTimer>

#include "LoopbackServer.h"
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
    EXPECT_EQ(http.connections, 1);
}

TEST(RetransmissionTest, LeavesTheDisplayAlone) {
    const auto limitOf = [](const QTcpSocket& socket) {
        unsigned limit = 0;
        socklen_t size = sizeof limit;
        getsockopt(static_cast<int>(socket.socketDescriptor()), IPPROTO_TCP, TCP_USER_TIMEOUT, &limit, &size);
        return limit;
    };
    QTcpServer display, other;
    quint16 port = 6063;
    while (port >= 6000 && !display.listen(QHostAddress::LocalHost, port)) --port;
    ASSERT_TRUE(display.isListening() && other.listen(QHostAddress::LocalHost));
    QTcpSocket toDisplay, toOther;
    toDisplay.connectToHost(QHostAddress::LocalHost, port);
    toOther.connectToHost(QHostAddress::LocalHost, other.serverPort());
    ASSERT_TRUE(toDisplay.waitForConnected() && toOther.waitForConnected());
    qt::limitRetransmissions();
    EXPECT_EQ(limitOf(toDisplay), 0u);
    EXPECT_GT(limitOf(toOther), 0u);
}

}  // namespace
