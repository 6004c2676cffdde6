// Lines that fall silent without being closed: what the trader sees, and whether he can close his position.
#include <gmock/gmock.h>

#include "broker/quil/Server.h"
#include "driver/DirectOrders.h"
#include "mobile/Families.h"
#include "mobile/SilentNetwork.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/tables/rates/RateListItemRenderer.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

using namespace std::chrono_literals;

// "live", "old", or "mixed".
std::string shownPrices(const ClientOnPhone& phone) {
    std::vector<RateListItemRenderer*> rates;
    ClientOnPhone::collect(*phone, rates);
    const auto old = std::ranges::count_if(rates, [](auto* row) { return row->sellButton().alpha() < 1; });
    // The empty case comes first, or no rows at all would count as live. With three rows, one
    // dimmed sell button gives mixed and three give old.
    return rates.empty() ? "none" : old == 0 ? "live" : old == std::ssize(rates) ? "old" : "mixed";
}

// Logged in, with one position.
class TraderOnSilentLines : public ClientOnPhone, public driver::DirectOrders {
public:
    // The network member is built before this body runs, so it is in place when the first
    // connection opens.
    explicit TraderOnSilentLines(const Family& family) {
        startWithSession(family.connection);
        session().sendCommand(marketBuy());
        advance(1000);
    }

    void wait(std::chrono::milliseconds time) { advance(static_cast<int>(time.count())); }

    // By taps, from the main screen.
    bool closesPosition() {
        // A tap that throws becomes a false result, and the test can print the reason from
        // hindrance beside the failed expectation.
        try {
            for (const auto& text :
                 driver::ClientDriver::Texts{"TabPositions"_text, "EUR/USD", "BtnCloseTrade"_text})
                tapText(text);
            tapControl("FXOKButton");
        } catch (const std::runtime_error& error) {
            hindrance = error.what();
            return false;
        }
        advance(2000);
        return broker.book().trades().empty();
    }

    SilentNetwork network{*this};
    std::string hindrance;
};

// Holds only the parameter, because the tests build their own trader or phone, in loops a fresh
// one for each round.
class SilentLines : public testing::TestWithParam<Family> {};

// One case of the table: begin upsets the network, lasts runs, the network is restored, wait runs,
// and then prices and closes are compared with what the trader finds.
struct Silence {
    const char* name;
    // A plain function pointer is enough as long as the lambdas in the table capture nothing.
    void (*begin)(SilentNetwork&);
    std::chrono::seconds lasts;  // then new connections work again
    std::chrono::seconds wait;   // after that
    const char* prices;
    bool closes;
};

// The times decide what may be expected: fourteen seconds of silence with no further wait must
// already show old prices, while a minute's cut followed by twenty seconds must show live ones.
// closes is true in each case, so none of them may keep the trader from closing his position.
constexpr Silence silences[] = {
    {"the price server has just fallen silent", [](auto& network) { network.silence(SilentNetwork::prices); }, 14s,
     0s, "old", true},
    {"the price server is down", [](auto& network) { network.cutAndRefuse(SilentNetwork::prices); }, 3s, 0s, "old",
     true},
    {"it is back", [](auto& network) { network.cutAndRefuse(SilentNetwork::prices); }, 60s, 20s, "live", true},
    {"it has lost this client", [](auto& network) { network.silence(SilentNetwork::prices); }, 1s, 40s, "live",
     true},
    {"the trading server has lost this client", [](auto& network) { network.silence(SilentNetwork::trading); }, 1s,
     90s, "live", true},
    {"three minutes without a network", [](auto& network) { network.silence(SilentNetwork::both); }, 180s, 60s,
     "live", true},
    {"the answers to a new login are lost",
     [](auto& network) {
         // Set before the cut, so that the login which follows it already goes unanswered.
         network.loseAnswers(SilentNetwork::trading);
         network.cut(SilentNetwork::both);
     },
     10s, 60s, "live", true},
};

TEST_P(SilentLines, LeaveTheTraderWithTruePricesAndAWayOut) {
    for (const auto& each : silences) {
        SCOPED_TRACE(each.name);
        TraderOnSilentLines trader(GetParam());
        // Without this check, old prices further down could also be prices that were never live.
        EXPECT_EQ(shownPrices(trader), "live");
        each.begin(trader.network);
        trader.wait(each.lasts);
        trader.network.restore();
        trader.wait(each.wait);
        EXPECT_EQ(shownPrices(trader), each.prices);
        EXPECT_EQ(trader.closesPosition(), each.closes) << trader.hindrance;
    }
}

TEST_P(SilentLines, OfPricesDoNotCostAnOrder) {
    TraderOnSilentLines trader(GetParam());
    // Half a second keeps the order on its way while the price line is cut right after sending.
    trader.network.delayTrading(500ms);
    const auto order = trader.marketBuy();
    trader.session().sendCommand(order);
    trader.network.cutAndRefuse(SilentNetwork::prices);
    trader.wait(3s);
    EXPECT_EQ(order->status(), model::CommandStatus::COMPLETED);
    // One from the constructor and one from this order, so it was neither lost nor carried out
    // twice.
    EXPECT_EQ(trader.broker.book().trades().size(), 2u);
}

// Some seconds after a line has fallen silent, the system ends it because the order was not acknowledged.
TEST_P(SilentLines, TellTheTraderAtOnceThatAnOrderIsLost) {
    TraderOnSilentLines trader(GetParam());
    trader.tapText("EUR/USD");
    trader.tapControl("marketBuyCmd");
    // Falls between opening the page and confirming it, so the order goes into a line that no
    // longer answers.
    trader.network.silence(SilentNetwork::both);
    trader.tapControl("FXOKButton");
    trader.wait(4s);
    trader.network.cut(SilentNetwork::both);
    trader.wait(2s);
    EXPECT_TRUE(trader.sees("IDERRORA_20104"_text)) << testing::PrintToString(trader.everything());
    EXPECT_NO_THROW(trader.tapText("BtnOk"_text)) << "something covers the message";
}

TEST_P(SilentLines, ShowPricesThatFallBehindAsOld) {
    TraderOnSilentLines trader(GetParam());
    trader.network.slowPrices();
    // Prices fall behind by half the time that passes: 6 seconds make them 3 late, and 40 in all
    // make them 20 late.
    trader.wait(6s);
    EXPECT_EQ(shownPrices(trader), "live") << "three seconds late";
    trader.wait(34s);
    EXPECT_EQ(shownPrices(trader), "old") << "twenty seconds late";
}

// A refused connection fails at once, whereas a silent one leaves the app waiting, so logins are
// tried with both.
constexpr void (SilentNetwork::* waysToFail[])(int) = {&SilentNetwork::cutAndRefuse, &SilentNetwork::silence};

TEST_P(SilentLines, StopNoLoginIfOnlyPricesAreMissing) {
    for (const auto fail : waysToFail) {
        ClientOnPhone phone;
        SilentNetwork network(phone);
        (network.*fail)(SilentNetwork::prices);
        phone.start();
        phone.acceptAgreement();
        phone.chooseConnection(GetParam().connection);
        phone.logIn();
        phone.advance(10'000);
        EXPECT_TRUE(phone.sees("EUR/USD")) << testing::PrintToString(phone.everything());
        EXPECT_EQ(shownPrices(phone), "old");
        phone.broker.quil().endSessions("ORA-20176: Please log in again");
        // Only the trading line is cut while the price line still fails, so the reconnect has to
        // finish without prices.
        network.cut(SilentNetwork::trading);
        phone.advance(12'000);
        EXPECT_FALSE(phone.sees("AWReconnecting"_text));
        EXPECT_EQ(shownPrices(phone), "old") << testing::PrintToString(phone.everything());
        network.restore();
        phone.advance(40'000);
        EXPECT_EQ(shownPrices(phone), "live");
    }
}

// The line of the prices opens, and breaks off while the tables are still on their way.
TEST_P(SilentLines, StopNoLoginWhenThePricesBreakOffDuringIt) {
    const auto breakOffPrices = [](ClientOnPhone& phone, SilentNetwork& network, int delay) {
        const int before = network.connections(SilentNetwork::prices);
        // Steps of 5 ms catch the moment at which the line opens; after 1000 of them, five
        // seconds, the search gives up and the assertion below fails.
        for (int i = 0; i < 1000 && network.connections(SilentNetwork::prices) == before; ++i) phone.advance(5);
        ASSERT_GT(network.connections(SilentNetwork::prices), before);
        phone.advance(delay);
        network.cutAndRefuse(SilentNetwork::prices);
    };
    // Two delays are shorter than the 200 ms of the trading line and one is longer, so the break
    // falls at different stages of the login.
    for (const int delay : {0, 50, 250}) {
        SCOPED_TRACE(delay);
        ClientOnPhone phone;
        SilentNetwork network(phone);
        network.delayTrading(200ms);
        phone.start();
        phone.acceptAgreement();
        phone.chooseConnection(GetParam().connection);
        phone.logIn();
        breakOffPrices(phone, network, delay);
        phone.advance(12'000);
        EXPECT_TRUE(phone.sees("EUR/USD")) << testing::PrintToString(phone.everything());
        network.restore();
        phone.advance(40'000);
        EXPECT_EQ(shownPrices(phone), "live");

        phone.broker.quil().endSessions("ORA-20176: Please log in again");
        // The price line must go too, because breakOffPrices waits for a new connection on it.
        network.cut(SilentNetwork::both);
        breakOffPrices(phone, network, delay);
        phone.advance(1000);
        network.restore();
        phone.advance(40'000);
        EXPECT_EQ(shownPrices(phone), "live") << testing::PrintToString(phone.everything());
    }
}

TEST_P(SilentLines, FailALoginWithATrueMessage) {
    for (const auto fail : waysToFail) {
        ClientOnPhone phone;
        SilentNetwork network(phone);
        (network.*fail)(SilentNetwork::trading);
        phone.start();
        phone.acceptAgreement();
        phone.chooseConnection(GetParam().connection);
        phone.logIn();
        // Has to be long enough for a login that gets no answer, not just for one that is refused.
        phone.advance(50'000);
        EXPECT_TRUE(phone.sees("MsgNetworkProblem"_text)) << testing::PrintToString(phone.everything());
    }
}

INSTANTIATE_TEST_SUITE_P(, SilentLines, testing::Values(quilFamily, vornFamily, vorn2Family));

}  // namespace
}  // namespace mobile
