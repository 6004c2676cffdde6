/*
 * Checks chart and price connections that attach to a main session which is already logged in. The
 * fixture plays their owner: it hands them the main session and its id, and passes messages on to
 * the wire fixture. A test sets main, connects the channel, then answers the waiting HTTP exchange
 * and looks at the status events gathered in told or at the messages received.
 */
#include <gmock/gmock.h>

#include "net/quil/WireFixture.h"
#include "net/quil/attached/QuilChartConnection.h"
#include "net/quil/attached/QuilPriceConnection.h"

namespace net::quil {
namespace {

using testing::ElementsAre;
using std::chrono_literals::operator""s;

// While main is unset, mainTransport returns null, but sessionId dereferences main and so needs a
// session in place.
struct QuilAttachedChannel : WireFixture, IChannelOwner {
    TransportSession* mainTransport() override { return main.get(); }
    std::string sessionId() const override { return main->sessionId().value_or(""); }
    std::string clientAddress() const override { return "addr"; }
    void onMessage(const MessageRef& message) override { WireFixture::onMessage(message); }

    // Each event becomes "type status message", read when it fires, so an empty message leaves a
    // trailing space. The listener refers to the channel, which must outlive its events.
    base::Subscription follow(ITransportConnection& channel) {
        return channel.addStatusListener([&](ConnectionStatusEvent& event) {
            told.push_back(std::string(event.type()) + " " + std::string(code(channel.status())) + " " +
                           event.message);
        });
    }

    std::shared_ptr<TransportSession> main;
    const ConnectionParams params{"https://charts.example", "", "Charts", "quil", "", ""};
    std::vector<std::string> told;
};

TEST_F(QuilAttachedChannel, JoinsTheServerSession) {
    main = loggedIn("polling-interval=-1");
    QuilChartConnection channel(loop, http, params, *this);
    const auto status = follow(channel);
    channel.connect();
    const auto request = sent().back();
    EXPECT_TRUE(waiting()->request.url.starts_with("https://charts.example/servlet/quil?"))
        << waiting()->request.url;
    EXPECT_EQ(request->text("924"), "7");
    EXPECT_EQ(request->text("9089"), "SID7");
    EXPECT_EQ(request->text("SID"), "SID7");
    // The fields must be absent altogether, not merely empty: joining rests on the session id in
    // 9089 and SID.
    EXPECT_EQ(request->getField("553"), nullptr);
    EXPECT_EQ(request->getField("554"), nullptr);

    answerFirst(waiting(), "BF", {{"926", "1"}});
    EXPECT_THAT(told,
                ElementsAre("chartConnectionStatusChange connecting ", "chartConnectionStatusChange connected "));
    EXPECT_EQ(channel.transportSession()->sessionId(), "SID7");
    EXPECT_EQ(channel.transportSession()->userId(), 77);

    // Held here because the second connect replaces the channel's session, and the old one's
    // status is still to be read.
    const auto first = channel.transportSession();
    channel.connect();
    EXPECT_EQ(first->status(), TransportSessionStatus::Disconnecting) << "one at a time";
    answerFirst(waiting(1), "BF", {{"926", "2"}, {"927", "no"}});
    EXPECT_EQ(told.back(), "chartConnectionError disconnected no");
}

TEST_F(QuilAttachedChannel, NeedsTheMainTransport) {
    QuilChartConnection channel(loop, http, params, *this);
    const auto status = follow(channel);
    channel.connect();
    EXPECT_THAT(told, ElementsAre("chartConnectionStatusChange disconnected "));
    EXPECT_TRUE(http.exchanges.empty());
}

TEST_F(QuilAttachedChannel, PricesComeAtTheRateWished) {
    main = loggedIn("polling-interval=-1");
    const auto channel = QuilPriceConnection::maker(loop, http, params, *this)();
    EXPECT_EQ(channel->priceRefreshRate(), 0);
    channel->connect("");
    EXPECT_EQ(channel->priceRefreshRate(), 3000);
    channel->setPriceRefreshRate(500);
    answerFirst(waiting(), "BF", {{"926", "1"}});
    // One second is longer than the wished 500 ms but shorter than the default 3000 ms, so an
    // exchange waiting now shows that the new rate is used.
    loop.advance(1s);
    ASSERT_TRUE(waiting());
    answer(waiting(), {makeMessage("MD.ByteArray")});
    EXPECT_EQ(received.size(), 1u);
}

}  // namespace
}  // namespace net::quil
