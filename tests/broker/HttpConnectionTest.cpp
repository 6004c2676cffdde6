/*
 * Feeds raw bytes to a connection that cuts them into requests, and asks a whole broker for its
 * public pages through a fake HTTP client. Connection tests call receive, then next, and then look
 * at failed or at the requests; page tests send, advance the loop by zero so that the answer
 * arrives, and read what the callback stored.
 */
#include "broker/HttpConnection.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "base/XmlNode.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"

namespace {

TEST(HttpConnection, ReadsRequestsHoweverTheirBytesArrive) {
    const std::string batch(65'536, 'x');
    // The second request follows the one-byte body directly, so a length misread by one byte would
    // spoil its method.
    const auto bytes = "POST /servlet HTTP/1.1\r\nHost: a\r\nBatch_Header: " + batch +
                       "\r\ncontent-length: 1\r\n\r\n\n" + "GET /next?a=b%26c HTTP/1.1\r\n\r\n";
    // Pieces of 1,000 bytes cut the long header many times, while the single piece holds both
    // requests, which is why next is asked until it has no more.
    for (std::size_t piece : {std::size_t{1000}, bytes.size()}) {
        broker::HttpConnection connection;
        std::vector<base::HttpRequest> requests;
        for (std::size_t at = 0; at < bytes.size(); at += piece) {
            connection.receive(std::string_view(bytes).substr(at, piece));
            while (auto request = connection.next()) requests.push_back(std::move(*request));
        }
        ASSERT_EQ(requests.size(), 2u);
        EXPECT_EQ(requests[0].method, "POST");
        EXPECT_EQ(requests[0].headers[1], (std::pair<std::string, std::string>("Batch_Header", batch)));
        EXPECT_EQ(requests[0].body, "\n");
        EXPECT_EQ(broker::pathOf(requests[1].url), "/next");
        // The %26 must be decoded only after the query was split, or the value would end at b.
        EXPECT_EQ(broker::queryValue(requests[1].url, "a"), "b&c");
    }
}

TEST(HttpConnection, GivesUpOnWhatIsNoRequest) {
    for (auto bytes :
         {"nonsense\r\n\r\n", "GET / HTTP/1.1\r\nno colon\r\n\r\n", "GET / HTTP/1.1\r\nContent-Length: -1\r\n\r\n",
          "GET / HTTP/1.1\r\nContent-Length: 99999999999\r\n\r\n"}) {
        broker::HttpConnection connection;
        connection.receive(bytes);
        EXPECT_FALSE(connection.next());
        EXPECT_TRUE(connection.failed()) << bytes;
    }
    broker::HttpConnection endless;
    // That makes 307,200 bytes without a line end; the header of 65,536 bytes above has to pass.
    for (int i = 0; i < 300; ++i) endless.receive(std::string(1024, 'a'));
    EXPECT_FALSE(endless.next());
    EXPECT_TRUE(endless.failed());
}

TEST(Broker, TellsClientsWhereToLogIn) {
    base::SimulatedLoop loop;
    broker::Broker broker(loop);
    base::FakeHttpClient http(loop, broker.server());
    // Sums up the answer: a line of subid and address for each trading host, and the address of
    // Stream without a line end.
    auto hosts = [&](const char* query) {
        std::string body;
        auto request = http.send({.url = std::string("http://broker:80/Hosts.jsp?rnd=1&MV=5") + query},
                                 [&](auto answer) { body = answer->body; });
        loop.advance(std::chrono::milliseconds(0));
        const auto document = base::XmlNode::parse(body).value();
        std::string names;
        for (auto& host : document->elements("host")) {
            const auto url = host->child("urls")->child("url")->attribute("urlString");
            if (host->attribute("type") == "trading")
                names += host->attribute("subid") + " " + url + "\n";
            else if (host->attribute("name") == "Stream")
                names += url;
        }
        return names;
    };
    const std::string stream = "rtmp://broker:1935/prices";
    EXPECT_EQ(hosts(""), "PRACTICE quil:http://broker:80\n" + stream);
    EXPECT_EQ(hosts("&LN=trader&PN=Practice"), "PRACTICE quil:http://broker:80\n" + stream);
    EXPECT_EQ(hosts("&AT=OT&DATA=token-of-trader"), "PRACTICE quil:http://broker:80\n" + stream);
    // Someone unknown doesn't even get the stream.
    EXPECT_EQ(hosts("&LN=nobody"), "");
    const auto all = hosts("&LN=second");
    // Line ends count trading hosts alone, as the stream adds none.
    EXPECT_EQ(std::ranges::count(all, '\n'), 8);
}

TEST(Broker, ServesThePublicRates) {
    base::SimulatedLoop loop;
    broker::Broker broker(loop);
    broker.market().setMoving(false);
    broker.market().setMiddle(1, 1.1);
    base::FakeHttpClient http(loop, broker.server());
    std::string body;
    auto rates = http.send({.url = "http://broker/RatesXML2?id=5"}, [&](auto answer) { body = answer->body; });
    int missing = 0;
    auto nothing = http.send({.url = "http://broker/elsewhere"}, [&](auto answer) { missing = answer->status; });
    loop.advance(std::chrono::milliseconds(0));
    // The quote is 1.1 less and plus 0.00006.
    EXPECT_NE(body.find("<Rate><Symbol>EUR/USD</Symbol><Bid>1.09994</Bid><Ask>1.10006</Ask>"), std::string::npos)
        << body.substr(0, 300);
    EXPECT_EQ(missing, 404);
}

}  // namespace
