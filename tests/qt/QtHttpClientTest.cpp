#include "qt/QtHttpClient.h"

#include <gmock/gmock.h>

#include <QElapsedTimer>
#include <deque>
#include <optional>

#include "LoopbackServer.h"
#include "TestNames.h"
#include "Waiting.h"
#include "qt/QtLoop.h"

namespace {

using base::HttpRequest;
using testing::HasSubstr;

std::string withLength(const std::string& body, const std::string& head = "HTTP/1.1 200 OK\r\n") {
    return head + "Content-Length: " + std::to_string(body.size()) + "\r\nConnection: close\r\n\r\n" + body;
}

class QtHttpClientTest : public testing::Test {
protected:
    base::Result<base::HttpResponse> load(HttpRequest request) { return load(client, std::move(request)); }
    static base::Result<base::HttpResponse> load(base::HttpClient& client, HttpRequest request) {
        std::optional<base::Result<base::HttpResponse>> result;
        int answers = 0;
        const auto sent = client.send(std::move(request), [&](auto answer) {
            result = std::move(answer);
            ++answers;
        });
        EXPECT_FALSE(result) << "answered inside the call";
        EXPECT_TRUE(happens([&] { return result.has_value(); }));
        EXPECT_EQ(answers, 1);
        return result ? std::move(*result) : base::Error{-1, "no answer"};
    }
    int errorOf(HttpRequest request) {
        const auto result = load(std::move(request));
        return result ? 0 : result.error().code;
    }

    qt::QtLoop loop;
    qt::QtHttpClient client{loop};
};

TEST_F(QtHttpClientTest, SendsHeadersAsWrittenAndOfAnyLength) {
    LoopbackServer server(withLength("fine", "HTTP/1.1 200 OK\r\nX-Kept_Name: one\r\n"));
    const std::string batch(64 * 1024, 'x');
    const auto response = load({.method = "POST",
                                .url = server.url("/a%2Fb?c=d%26e"),
                                .headers = {{"zz_Batch", batch}, {"Another", "1"}, {"aNOTHER", "2"}, {"Last", ""}},
                                .body = "\n"});
    ASSERT_TRUE(response);
    EXPECT_EQ(response->body, "fine");
    EXPECT_EQ(response->header("x-kept_name"), "one");
    EXPECT_THAT(server.received, HasSubstr("POST /a%2Fb?c=d%26e HTTP/1.1\r\n"));
    EXPECT_THAT(server.received, HasSubstr("zz_Batch: " + batch + "\r\nAnother: 1, 2\r\nLast:\r\n"));
    EXPECT_TRUE(server.received.ends_with("\r\n\r\n\n"));
}

TEST_F(QtHttpClientTest, ReportsProgressAgainstTheAnnouncedLength) {
    constexpr std::size_t size = 300'000;
    LoopbackServer server(withLength(std::string(size, 'x')));
    std::pair<std::size_t, std::size_t> last;
    EXPECT_TRUE(
        load({.url = server.url(), .onProgress = [&](auto loaded, auto total) { last = {loaded, total}; }}));
    EXPECT_EQ(last, std::pair(size, size));
}

TEST_F(QtHttpClientTest, GivesAnswersOfAnyStatus) {
    for (const int status : {204, 400, 401, 404, 418, 500, 503}) {
        LoopbackServer server(
            withLength(status == 204 ? "" : "why", "HTTP/1.1 " + std::to_string(status) + " Text\r\n"));
        const auto response = load({.url = server.url()});
        ASSERT_TRUE(response) << status << ' ' << response.error().text;
        EXPECT_EQ(response->status, status);
        EXPECT_EQ(response->body, status == 204 ? "" : "why");
    }
}

TEST_F(QtHttpClientTest, TellsWhatWentWrong) {
    LoopbackServer silent(""), cut("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\nhalf"), noHttp("hello\n"),
        tooLong(withLength(std::string(1001, 'x'))), fine(withLength("x"));
    silent.closes = false;
    const std::string closedPort = "http://127.0.0.1:1/";
    EXPECT_EQ(errorOf({.url = silent.url(), .timeout = std::chrono::milliseconds(50)}), base::httpError::network);
    EXPECT_EQ(errorOf({.url = cut.url()}), base::httpError::network);
    EXPECT_EQ(errorOf({.url = noHttp.url()}), base::httpError::network);
    EXPECT_EQ(errorOf({.url = tooLong.url(), .maximumBody = 1000}), base::httpError::network);
    EXPECT_EQ(errorOf({.url = closedPort}), base::httpError::network);
    for (const std::string url : {"", "file:///etc/passwd", "data:,x", "http://", "nonsense"}) {
        EXPECT_EQ(errorOf({.url = url}), base::httpError::request) << url;
    }
    EXPECT_EQ(errorOf({.url = fine.url(), .headers = {{"A", "1\r\nB: 2"}}}), base::httpError::request);
    EXPECT_EQ(fine.connections, 0);
}

TEST_F(QtHttpClientTest, AsksWhetherAnOrderMayLeaveWhenItsConnectionIsReady) {
    LoopbackServer silent(""), proxy("HTTP/1.1 200 Connected\r\n\r\n"), fine(withLength("x"));
    silent.closes = proxy.closes = false;
    int asked = 0;
    const auto post = [&](const std::string& url, bool mayLeave) {
        return errorOf({.method = "POST",
                        .url = url,
                        .body = "\n",
                        .timeout = std::chrono::milliseconds(300),
                        .mayLeave = [&asked, mayLeave] { return ++asked > 0 && mayLeave; }});
    };
    qputenv("https_proxy", QByteArray::fromStdString(proxy.url()));
    for (const auto& neverEncrypts : {"https" + silent.url().substr(4), std::string("https://far.test")})
        EXPECT_EQ(post(neverEncrypts, true), base::httpError::network);
    qunsetenv("https_proxy");
    EXPECT_THAT(proxy.received, HasSubstr("CONNECT far.test:443"));
    EXPECT_EQ(asked, 0);
    EXPECT_EQ(post(fine.url(), false), base::httpError::network);
    EXPECT_EQ(fine.received, "");
    EXPECT_EQ(post(fine.url(), true), 0);
    EXPECT_EQ(asked, 2);
}

TEST_F(QtHttpClientTest, HoldsUpNoRequestWhileOthersHaveNoAnswer) {
    LoopbackServer silent("");
    silent.closes = false;
    std::vector<base::Subscription> requests;
    for (int i = 0; i < 20; ++i) requests.push_back(client.send({.url = silent.url()}, [](auto) {}));
    EXPECT_TRUE(happens([&] { return silent.connections == 20; }));
}

TEST_F(QtHttpClientTest, KeepsAConnectionWhileOtherServersAreUsed) {
    std::deque<LoopbackServer> servers;
    for (int i = 0; i < 10; ++i) {
        servers.emplace_back("HTTP/1.1 200 OK\r\nContent-Length: 1\r\n\r\nx").closes = false;
        EXPECT_TRUE(load({.url = servers.back().url()}));
    }
    EXPECT_TRUE(load({.url = servers.front().url()}));
    EXPECT_EQ(servers.front().connections, 1) << "an order would wait for a new one";
}

// The server may have taken the order before the line broke.
TEST_F(QtHttpClientTest, NeverSendsAnOrderTwice) {
    for (const auto& body : {std::string("\n"), std::string(), std::string(50'000, 'x')}) {
        for (const bool isConnectionKept : {false, true}) {
            LoopbackServer server("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
            server.closes = false;
            if (isConnectionKept) ASSERT_TRUE(load({.url = server.url()}));
            server.received.clear();
            server.answer.clear();
            server.closes = true;
            EXPECT_EQ(errorOf({.method = "POST", .url = server.url(), .body = body}), base::httpError::network);
            EXPECT_TRUE(server.received.ends_with("\r\n\r\n" + body));
            EXPECT_FALSE(happens([&] { return server.received.find("POST ", 1) != std::string::npos; }, 50));
        }
    }
}

TEST_F(QtHttpClientTest, FollowsNoRedirectOfAPost) {
    for (const int status : {301, 302, 303, 307}) {
        LoopbackServer other(withLength("x"));
        LoopbackServer server(
            withLength("", "HTTP/1.1 " + std::to_string(status) + " Moved\r\nLocation: " + other.url() + "\r\n"));
        EXPECT_NE(load({.method = "POST", .url = server.url(), .body = "\n"}).valueOr({}).status, 200);
        EXPECT_EQ(other.connections, 0) << status;
        server.received.clear();
        EXPECT_EQ(load({.url = server.url()}).valueOr({}).body, "x");
    }
}

TEST_F(QtHttpClientTest, GivesOnlyDownloadsAsLongAsTheyKeepComing) {
    using std::chrono::milliseconds;
    LoopbackServer server("HTTP/1.1 200 OK\r\nContent-Length: 40\r\nConnection: close\r\n\r\n");
    server.closes = false;
    server.trickle = {"x", milliseconds(25)};
    EXPECT_EQ(errorOf({.url = server.url(), .timeout = milliseconds(600)}), base::httpError::network);
    EXPECT_EQ(errorOf({.url = server.url(), .timeout = milliseconds(600), .isDownload = true}), 0);
}

TEST_F(QtHttpClientTest, StopsAnEndlessBodyBehindARequestToAuthenticate) {
    LoopbackServer server("HTTP/1.1 401 Unauthorized\r\nConnection: close\r\n\r\n");
    server.closes = false;
    server.trickle = {std::string(1 << 20, 'x'), std::chrono::milliseconds(1)};
    LoopbackServer silent("");
    silent.closes = false;
    bool isOrderFailed = false;
    const auto order = client.send({.url = silent.url()}, [&](auto) { isOrderFailed = true; });
    const auto answer = load({.url = server.url(), .maximumBody = 1000});
    EXPECT_FALSE(isOrderFailed) << "it waits for another server";
    ASSERT_FALSE(answer);
    EXPECT_EQ(answer.error().text, "The answer is too long");
    EXPECT_LT(server.trickled, 250u << 20);
}

TEST_F(QtHttpClientTest, GivesUpAnEndlessHeaderAndGoesOn) {
    using std::chrono::milliseconds;
    const std::string head = "HTTP/1.1 200 OK\r\nX: ";
    LoopbackServer fine(withLength("fine")), slow(head), fast(head);
    slow.closes = fast.closes = false;
    slow.trickle = {"x", milliseconds(5)};
    fast.trickle = {std::string(1 << 20, 'x'), milliseconds(1)};
    for (const auto* server : {&slow, &fast}) {
        for (const bool isDownload : {false, true}) {
            const auto answer =
                load({.url = server->url(), .timeout = milliseconds(300), .isDownload = isDownload});
            ASSERT_FALSE(answer);
            EXPECT_EQ(answer.error().code, base::httpError::network);
            EXPECT_EQ(load({.url = fine.url(), .timeout = milliseconds(2000)}).valueOr({}).body, "fine");
        }
    }
}

TEST_F(QtHttpClientTest, TrustsOnlyKnownCertificatesAndStaysSecure) {
    LoopbackServer plain(withLength("plain"));
    LoopbackServer secure(withLength("", "HTTP/1.1 302 Found\r\nLocation: " + plain.url() + "\r\n"), true);
    EXPECT_EQ(errorOf({.url = secure.url()}), base::httpError::security);
    EXPECT_EQ(secure.received, "");

    qt::QtHttpClient trustingClient(loop, LoopbackServer::certificateFile);
    LoopbackServer toSecure(withLength("", "HTTP/1.1 302 Found\r\nLocation: " + secure.url() + "\r\n"));
    for (const auto* first : {&secure, &toSecure}) {
        const auto redirected = load(trustingClient, {.url = first->url()});
        ASSERT_FALSE(redirected);
        EXPECT_EQ(redirected.error().code, base::httpError::security);
        EXPECT_THAT(secure.received, HasSubstr("GET / "));
        EXPECT_EQ(plain.received, "");
        secure.received.clear();
    }
    secure.answer = withLength("secure");
    EXPECT_EQ(load(trustingClient, {.url = toSecure.url()}).valueOr({}).body, "secure");
}

// The trader would read that the certificate is false.
TEST_F(QtHttpClientTest, DistrustsNoServerWhoseLineBreaksBeforeItsCertificateArrives) {
    QTcpServer broken;
    QObject::connect(&broken, &QTcpServer::newConnection, [&] { broken.nextPendingConnection()->close(); });
    ASSERT_TRUE(broken.listen(QHostAddress::LocalHost));
    EXPECT_EQ(errorOf({.url = "https://127.0.0.1:" + std::to_string(broken.serverPort())}),
              base::httpError::network);
}

TEST_F(QtHttpClientTest, EndsAtOnceWhileAServersNameIsLookedUp) {
    const std::string url = std::string("http://") + names::unanswered;
    QElapsedTimer time;
    time.start();
    EXPECT_EQ(errorOf({.url = url, .timeout = std::chrono::milliseconds(50)}), base::httpError::network);
    auto abandoned = client.send({.url = url}, [](const auto&) {});
    EXPECT_FALSE(happens([] { return false; }, 50));
    abandoned.end();
    EXPECT_LT(time.elapsed(), 2000);
    names::endOfLookUp.release(2);
}

TEST_F(QtHttpClientTest, UsesTheProxyOfTheSystemExceptForThisMachine) {
    LoopbackServer proxy(withLength("by proxy")), near(withLength("direct"));
    qputenv("http_proxy", QByteArray::fromStdString(proxy.url()));
    EXPECT_EQ(load({.url = near.url()}).valueOr({}).body, "direct");
    EXPECT_EQ(load({.url = "http://far.test/rates"}).valueOr({}).body, "by proxy");
    EXPECT_THAT(proxy.received, HasSubstr("GET http://far.test/rates HTTP/1.1\r\n"));
    qunsetenv("http_proxy");
}

TEST_F(QtHttpClientTest, ForgetsAbandonedRequests) {
    LoopbackServer server(withLength("x"));
    bool answered = false;
    auto sent = client.send({.url = server.url()}, [&](auto) { answered = true; });
    sent.end();
    EXPECT_TRUE(load({.url = server.url()}));
    EXPECT_FALSE(answered);
}

TEST_F(QtHttpClientTest, KeepsCookiesOnlyWhereWanted) {
    LoopbackServer server(withLength("", "HTTP/1.1 200 OK\r\nSet-Cookie: balancer=7\r\n"));
    EXPECT_TRUE(load({.url = server.url()}));
    EXPECT_TRUE(load({.url = server.url(), .cookies = false}));
    EXPECT_THAT(server.received, testing::Not(HasSubstr("balancer")));
    EXPECT_TRUE(load({.url = server.url()}));
    EXPECT_THAT(server.received, HasSubstr("Cookie: balancer=7"));
}

}  // namespace
