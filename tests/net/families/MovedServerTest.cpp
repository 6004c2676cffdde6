// A broker that gives its servers another address while clients are logged in.
#include <string>
#include <string_view>

#include "base/StringUtils.h"
#include "broker/vorn/Server.h"
#include "net/families/FamilyFixture.h"

namespace net {
namespace {

using namespace std::chrono_literals;

class MovedServer : public FamilyFixture {
protected:
    MovedServer() {
        http.server = [this](auto exchange) {
            const std::string_view url = exchange->request.url;
            if (url.find("/Hosts.jsp") != url.npos) return describe(exchange);
            if (!isReached(url)) return exchange->fail("No route");
            broker.server()(exchange);
        };
        sockets.server = [this](auto client) {
            const bool isPriceServer = client->address.host == "127.0.0.1";  // only a login tells this address
            if (isPriceServer ? client->address.port != pricePort : !isReached("://" + client->address.host))
                return client->close(base::Error{base::httpError::network, "No route"});
            broker.sockets()(client);
        };
        broker.market().setMoving(true);
    }

    bool isReached(std::string_view url) const {
        const bool isTerminal = url.find("-terminal") != url.npos;
        return url.find("://" + (isTerminal || !onlyTerminals ? host : "broker")) != url.npos;
    }
    void describe(const auto& exchange) {
        broker.answer(exchange->request, [this, exchange](base::HttpResponse response) {
            if (isListEmpty) response.body = "<hosts version='4'/>";
            if (lacksPrices)
                response.body = base::StringUtils::replaceAll(response.body, "type=\"price\"", "type=\"global\"");
            constexpr std::string_view old = "://broker";
            for (std::size_t at = 0; (at = response.body.find(old, at)) != response.body.npos; ++at)
                response.body.replace(
                    at, old.size(), "://" + (onlyTerminals && !isTerminalAt(response.body, at) ? "broker" : host));
            exchange->answer(std::move(response));
        });
    }
    static bool isTerminalAt(std::string_view text, std::size_t at) {
        return text.substr(at, text.find('"', at) - at).find("-terminal") != text.npos;
    }

    void move() {
        host = "moved";
        pricePort = 1945;
        broker.vorn().setPricePort(pricePort);
    }

    std::string host = "broker";
    int pricePort = 1935;
    bool onlyTerminals = false;  // of the servers move
    bool isListEmpty = false, lacksPrices = false;
};

TEST_P(MovedServer, IsFoundAgain) {
    auto& session = logIn();
    const auto priceLines = broker.prices().lines();
    move();
    broker.dropLines();
    loop.advance(5min);
    EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::Initialized);
    EXPECT_FALSE(session.dataModel().hasOldPrices());
    EXPECT_EQ(broker.prices().lines(), priceLines);
}

TEST_P(MovedServer, KeepsItsAddressIfTheNewListLacksIt) {
    auto& session = logIn();
    isListEmpty = true;
    host = "nowhere";
    broker.dropLines();
    loop.advance(5min);
    EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::Reconnecting);
    host = "broker";
    loop.advance(90s);
    EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::Initialized);
    EXPECT_FALSE(session.dataModel().hasOldPrices());
}

TEST_P(MovedServer, IsNotReplacedByASessionOfItsName) {
    auto& session = logIn();
    const auto priceLines = broker.prices().lines();
    const auto network = std::exchange(sockets.server, [](auto client) { client->close(base::Error{}); });
    lacksPrices = true;
    broker.dropLines();
    loop.advance(5min);
    sockets.server = network;
    loop.advance(90s);
    EXPECT_FALSE(session.dataModel().hasOldPrices());
    EXPECT_EQ(broker.prices().lines(), priceLines);
}

INSTANTIATE_TEST_SUITE_P(, MovedServer,
                         testing::Values(FamilyCase{"Practice", "Practice"}, FamilyCase{"Practice", "Terminals"},
                                         FamilyCase{"Practice", "Extended stream"},  // like its price server
                                         FamilyCase{"Practice vorn", "Practice"},
                                         FamilyCase{"Practice vorn2", "Practice"}));

class MovedTerminals : public MovedServer {};

TEST_P(MovedTerminals, AreFoundAgain) {
    auto& session = logIn();
    onlyTerminals = true;
    host = "moved";
    loop.advance(5min);
    EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::Initialized);
    EXPECT_FALSE(session.dataModel().hasOldPrices());
}

INSTANTIATE_TEST_SUITE_P(, MovedTerminals, testing::Values(FamilyCase{"Practice", "Terminals"}));

}  // namespace
}  // namespace net
