// What the system does with data that a line has lost.
#include "qt/Retransmission.h"

#include <gmock/gmock.h>

#include <QElapsedTimer>

#include "LoopbackServer.h"
#include "TestNames.h"
#include "Waiting.h"
#include "qt/QtHttpClient.h"
#include "qt/QtLoop.h"
#include "qt/QtSockets.h"

namespace {

class RetransmissionTest : public testing::Test {
    void SetUp() override {
        if (!LoopbackServer("").canLosePackets()) GTEST_SKIP() << "Only root may lose packets on this system";
    }
};

TEST_F(RetransmissionTest, ConnectsSoonAfterAGapAndGivesUpAnOrderSoonAfterTheLineIsLost) {
    qt::QtLoop loop;
    qt::QtSockets sockets(loop);
    qt::QtHttpClient client(loop);
    LoopbackServer stream("x"), http("HTTP/1.1 200 OK\r\nContent-Length: 1\r\n\r\nx"), calm(http.answer);
    stream.closes = http.closes = calm.closes = false;
    stream.setReachable(false);
    http.setReachable(false);

    std::string heard, answers;
    const auto post = [&](const LoopbackServer& server) {
        return client.send({.method = "POST", .url = server.url(), .body = "\n"},
                           [&](const auto& answer) { answers += answer ? "answered," : "lost"; });
    };
    const auto beforeTheGap = post(calm);
    ASSERT_TRUE(happens([&] { return answers == "answered,"; }));
    calm.losePackets();
    answers.clear();

    // Its other address refuses at once.
    const auto socket = sockets.connect({names::twoAddresses, stream.port(), false},
                                        {.connected = [&] { heard += "open,"; },
                                         .closed = [&](const auto& error) { heard += error ? "lost" : "closed"; }});
    const auto first = post(http);
    EXPECT_FALSE(happens([&] { return !heard.empty() || !answers.empty(); }, 11'500));
    stream.setReachable(true);
    http.setReachable(true);
    ASSERT_TRUE(happens([&] { return !heard.empty() && !answers.empty() && stream.connections == 1; }))
        << "the system itself tries after 19 s";
    const auto afterTheGap = post(calm);
    EXPECT_TRUE(happens([&] { return answers == "answered,answered,"; })) << "sent on a connection that has died";
    answers = "answered,";

    stream.losePackets();
    http.losePackets();
    socket->send("order\n");
    const auto second = post(http);
    QElapsedTimer time;
    time.start();
    EXPECT_TRUE(happens([&] { return heard.ends_with("lost") && answers.ends_with("lost"); }, 10'000));
    EXPECT_GT(time.elapsed(), 3'000) << "a short gap costs nothing";
    EXPECT_EQ(heard, "open,lost");
    EXPECT_EQ(answers, "answered,lost");
    EXPECT_EQ(http.received.find("POST ", 1), std::string::npos) << "sent again";
}

TEST_F(RetransmissionTest, LoadsAfterAGapWhatWasAskedForInIt) {
    qt::QtLoop loop;
    qt::QtSockets sockets(loop);
    qt::QtHttpClient client(loop, LoopbackServer::certificateFile), distrustful(loop);
    LoopbackServer secure("HTTP/1.1 200 OK\r\nContent-Length: 1\r\n\r\nx", true), other(secure.answer, true);
    LoopbackServer plain("HTTP/1.1 302 Found\r\nContent-Length: 0\r\nLocation: " + secure.url() + "\r\n\r\n");
    secure.closes = false;
    std::string answers;
    const auto load = [&](qt::QtHttpClient& by, base::HttpRequest request) {
        return by.send(std::move(request), [&](const auto& answer) {
            answers += answer ? answer->body : std::to_string(answer.error().code);
        });
    };
    const auto first = load(client, {.url = plain.url()});
    ASSERT_TRUE(happens([&] { return answers == "x"; }));
    secure.setReachable(false);
    secure.losePackets();
    other.loseData();
    const auto onKeptConnection = load(client, {.url = plain.url()});
    const auto distrusted = load(distrustful, {.url = secure.url()});
    const auto whileEncrypting = load(client, {.url = other.url()});
    const auto download =
        load(client, {.url = plain.url(), .timeout = std::chrono::milliseconds(6'000), .isDownload = true});
    names::isGap = true;
    LoopbackServer proxy(secure.answer);
    qputenv("http_proxy", "http://" + QByteArray(names::behindAGap) + ":" + QByteArray::number(proxy.port()));
    const auto byProxy = load(client, {.url = "http://far.test"});
    happens([] { return false; }, 500);  // the system's proxy is found in the background
    qunsetenv("http_proxy");
    const auto named =
        load(client, {.url = std::string("http://") + names::behindAGap + ":" + std::to_string(plain.port())});
    const auto socket =
        sockets.connect({names::behindAGap, plain.port(), false}, {.connected = [&] { answers += 'x'; }});
    EXPECT_FALSE(happens([] { return false; }, 9'000));
    EXPECT_EQ(answers, "x1") << "only the download's time is over";
    secure.setReachable(true);
    other.setReachable(true);
    names::isGap = false;
    EXPECT_TRUE(happens([&] { return answers.size() == 8; }, 20'000));
    EXPECT_THAT(answers.substr(2),
                testing::UnorderedElementsAre('x', 'x', 'x', 'x', 'x', '0' + base::httpError::security));
}

TEST_F(RetransmissionTest, ReachesAServerAtTheAddressThatAnswers) {
    qt::QtLoop loop;
    qt::QtSockets sockets(loop);
    qt::QtHttpClient client(loop);
    LoopbackServer server("HTTP/1.1 200 OK\r\nContent-Length: 1\r\n\r\nx");
    const LoopbackServer silent("", false, QHostAddress::LocalHostIPv6, server.port());
    const LoopbackServer silentToo("", false, QHostAddress("127.0.0.2"), server.port());
    if (silent.port() == 0) GTEST_SKIP() << "This machine has no IPv6";
    silent.setReachable(false);
    silentToo.setReachable(false);
    std::string heard, answers;
    const auto connect = [&](const char* host) {
        return sockets.connect({host, server.port(), false},
                               {.connected = [&, host] { heard += host + std::string(","); },
                                .closed = [&](const auto&) { heard += "lost,"; }});
    };
    const auto toBoth = connect(names::twoAddresses), toOneKind = connect(names::twoOfOneKind),
               toSilent = connect("::1");
    const auto get = [&](const std::string& host) {
        return client.send({.url = "http://" + host + ":" + std::to_string(server.port())},
                           [&](const auto& result) { answers += result ? result->body : result.error().text; });
    };
    const auto soon = get(names::twoAddresses), afterATimeOut = get(names::twoOfOneKind);
    EXPECT_TRUE(happens([&] { return answers == "x"; }, 2'000)) << answers;
    EXPECT_TRUE(happens([&] { return answers == "xx"; }, 6'000)) << answers;
    const auto hears = [&](const char* host) { return heard.find(host) != heard.npos; };
    EXPECT_TRUE(happens([&] { return hears(names::twoAddresses) && hears(names::twoOfOneKind); }, 10'000)) << heard;
    EXPECT_FALSE(hears("lost") || hears("::1")) << heard;
    silent.setReachable(true);
    EXPECT_TRUE(happens([&] { return heard.ends_with(",::1,"); }, 10'000)) << heard;
}

TEST_F(RetransmissionTest, ReturnsToAnAddressThatRefusedWhileItsServerWasStartingAgain) {
    qt::QtLoop loop;
    qt::QtSockets sockets(loop);
    const LoopbackServer silent("");
    silent.setReachable(false);
    std::string heard;
    const auto socket =
        sockets.connect({names::twoOfOneKind, silent.port(), false},
                        {.connected = [&] { heard += "open"; }, .closed = [&](const auto&) { heard += "lost"; }});
    EXPECT_FALSE(happens([&] { return !heard.empty(); }, 1'000)) << heard;
    const LoopbackServer restarted("", false, QHostAddress("127.0.0.2"), silent.port());
    EXPECT_TRUE(happens([&] { return heard == "open"; }, 6'000)) << heard;
}

}  // namespace
