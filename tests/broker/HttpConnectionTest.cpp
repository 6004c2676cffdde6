#include "broker/HttpConnection.h"

#include <gtest/gtest.h>

#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"

namespace {

TEST(HttpConnection, ReadsRequestsHoweverTheirBytesArrive) {
    const std::string batch(65'536, 'x');
    const auto bytes = "POST /servlet HTTP/1.1\r\nHost: a\r\nBatch_Header: " + batch + "\r\ncontent-length: 1\r\n\r\n\n" +
                       "GET /next?a=b%26c HTTP/1.1\r\n\r\n";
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
        EXPECT_EQ(broker::queryValue(requests[1].url, "a"), "b&c");
    }
}

TEST(HttpConnection, GivesUpOnWhatIsNoRequest) {
    for (auto bytes : {"nonsense\r\n\r\n", "GET / HTTP/1.1\r\nno colon\r\n\r\n", "GET / HTTP/1.1\r\nContent-Length: -1\r\n\r\n",
                       "GET / HTTP/1.1\r\nContent-Length: 99999999999\r\n\r\n"}) {
        broker::HttpConnection connection;
        connection.receive(bytes);
        EXPECT_FALSE(connection.next());
        EXPECT_TRUE(connection.failed()) << bytes;
    }
    broker::HttpConnection endless;
    for (int i = 0; i < 300; ++i) endless.receive(std::string(1024, 'a'));
    EXPECT_FALSE(endless.next());
    EXPECT_TRUE(endless.failed());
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
    EXPECT_NE(body.find("<Rate><Symbol>EUR/USD</Symbol><Bid>1.09994</Bid><Ask>1.10006</Ask>"), std::string::npos) << body.substr(0, 300);
    EXPECT_EQ(missing, 404);
}

}  // namespace
