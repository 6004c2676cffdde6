#include "net/session/common/TradingSessionBase.h"

#include <numeric>

#include "TestSession.h"
#include "model/tables/AccountTableGroup.h"
#include "model/tables/ITableGroupManager.h"

namespace net {

using namespace std::chrono_literals;

class TradingSessionBaseTest : public testing::Test {
protected:
    TradingSessionBaseTest() {
        for (const auto& type : {serverFault, reconnectFailed}) {
            session.keep(session.subscribe(type, [this](TradingSessionEvent& event) {
                events += std::string(event.type()) + ": " + event.text + ";";
            }));
        }
    }

    void logIn() {
        session.connect({}, {}, {}, false);
        session.login(std::make_shared<AuthenticationParams>("me", "secret"));
        session.initialize();
        session.takeLog();
    }

    base::Context context;
    base::SimulatedLoop loop;
    TestPlatform platform{loop};
    TestSession session{loop, platform};
    std::string events;
};

TEST_F(TradingSessionBaseTest, comesBackAfterALostChannel) {
    logIn();
    session.updatePriceStatus(TransportStatus::Disconnected);
    EXPECT_EQ(session.takeLog(), "connect to relogin,login,");
    EXPECT_EQ(session.chartChannelStatus(), TransportStatus::Reconnecting);
    EXPECT_EQ(session.rawTradingChannelStatus(), TransportStatus::Authenticating);

    session.initialize();
    EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::Initialized);
    EXPECT_EQ(events, "");
    loop.advance(1min);
    EXPECT_EQ(session.takeLog(), "");
}

TEST_F(TradingSessionBaseTest, triesAgainEveryFiveSecondsAndNeverTwiceAtOnce) {
    logIn();
    session.reachable = false;
    session.updateTradingStatus(TransportStatus::Disconnected);  // each attempt tells both a status and a fault
    EXPECT_EQ(session.takeLog(), "connect to relogin,");
    loop.advance(14999ms);
    EXPECT_EQ(session.takeLog(), "connect to relogin,connect to relogin,");

    session.reachable = true;
    loop.advance(1ms);
    EXPECT_EQ(session.takeLog(), "connect to relogin,login,");
    session.updateTradingStatus(TransportStatus::Disconnected);
    session.dispatchServerFault("Lost again");
    loop.advance(5s);
    EXPECT_EQ(session.takeLog(), "connect,login,");
    session.dispatchServerFault("A late one");
    session.initialize();
    loop.advance(1min);
    EXPECT_EQ(session.takeLog(), "");
}

// The server allows one session of a login, and two clients use it.
TEST_F(TradingSessionBaseTest, pausesLongerEachTimeThatARestoredSessionIsLostSoon) {
    TestSession other{loop, platform};
    TestSession* clients[] = {&session, &other};
    for (auto* client : clients) {
        client->connect({}, {}, {}, false);
        client->login(std::make_shared<AuthenticationParams>("me", "secret"));
        client->initialize();
    }
    session.updateTradingStatus(TransportStatus::Disconnected);
    std::vector<int> logins;  // in each minute
    for (int minute = 0; minute < 10; ++minute) {
        logins.push_back(0);
        for (int i = 0; i < 600; ++i) {
            loop.advance(100ms);
            for (const int each : {0, 1}) {
                if (clients[each]->rawTradingChannelStatus() != TransportStatus::Authenticating) continue;
                ++logins.back();
                clients[each]->initialize();
                clients[1 - each]->updateTradingStatus(TransportStatus::Disconnected);
            }
        }
    }
    EXPECT_LE(logins.front(), 12);
    EXPECT_LE(logins.back(), 2);
    EXPECT_GE(std::accumulate(logins.begin(), logins.end(), 0), 10) << "neither gives up";

    other.logout();
    loop.advance(1min);
    session.initialize();
    loop.advance(5min);
    session.takeLog();
    session.updateTradingStatus(TransportStatus::Disconnected);
    EXPECT_EQ(session.takeLog(), "connect to relogin,login,") << "at once again";
}

TEST_F(TradingSessionBaseTest, asksARefusingServerOnlyOnce) {
    logIn();
    session.updateTradingStatus(TransportStatus::Disconnected);
    session.updateTradingStatus(TransportStatus::AuthenticationFailed, "Locked", 20113);
    EXPECT_EQ(events, "ReconnectFailed: Locked;");
    EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::AuthenticationFailed);
    session.takeLog();
    loop.advance(1min);
    EXPECT_EQ(session.takeLog(), "");
}

TEST_F(TradingSessionBaseTest, givesUpAfterItsLastAttempt) {
    logIn();
    session.setMaxReconnectAttempts(3);
    session.reachable = false;
    session.updateTradingStatus(TransportStatus::Disconnected);
    loop.advance(1min);
    EXPECT_EQ(session.takeLog(), "connect to relogin,connect to relogin,connect to relogin,");
    EXPECT_TRUE(events.ends_with("ReconnectFailed: Last reconnect attempt failed.;")) << events;
    EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::Disconnected);
}

TEST_F(TradingSessionBaseTest, logoutEndsReconnecting) {
    logIn();
    session.reachable = false;
    session.updateTradingStatus(TransportStatus::Disconnected);
    session.takeLog();
    session.logout();
    EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::Disconnected);
    loop.advance(1min);
    EXPECT_EQ(session.takeLog(), "");
}

TEST_F(TradingSessionBaseTest, tellsOnceOfALostChannelWhereNobodyReconnects) {
    session.reconnects = false;
    logIn();
    for (int i = 0; i < 2; ++i) {
        session.updateTradingStatus(TransportStatus::Disconnected);
        session.onChannelDisconnected();
    }
    EXPECT_EQ(events, "ServerFault: The connection was dropped;");
    logIn();
    session.logout();
    session.onChannelDisconnected();
    EXPECT_EQ(events, "ServerFault: The connection was dropped;");
}

TEST_F(TradingSessionBaseTest, keepsTheServersClock) {
    logIn();
    const auto atLogin = session.serverTime();
    EXPECT_EQ(atLogin, base::CivilTime::of(2026, 1, 5, 12));
    loop.advance(3s + 700ms);
    EXPECT_EQ(session.serverTime(), atLogin + 3s);
    session.setServerTime(atLogin);
    loop.advance(999ms);
    EXPECT_EQ(session.serverTime(), atLogin);
    loop.stall(5001ms);
    EXPECT_EQ(session.serverTime(), atLogin + 6s);
    session.logout();
    loop.advance(1min);
    EXPECT_EQ(session.serverTime(), atLogin + 6s);
}

TEST_F(TradingSessionBaseTest, countsTheStepsOfALogin) {
    std::string steps;
    auto subscription =
        session.subscribe(loginSteps, [&](LoginStepsEvent& event) { steps += std::to_string(event.done) + ","; });
    session.initLoginProgress(5);
    for (const auto* step : {"a", "a", "b"}) session.increaseLoginProgress(step);
    session.rollbackLoginProgress();
    session.increaseLoginProgress("b");
    session.increaseLoginProgress("c");
    EXPECT_EQ(steps, "1,2,2,");
}

TEST_F(TradingSessionBaseTest, setsTableStatusesOfOneAccountOrOfAll) {
    using model::TableStatus;
    auto& model = session.dataModel();
    const auto mine = model.tableGroupManager().createAccountDetails("1");
    const auto other = model.tableGroupManager().createAccountDetails("2");
    const auto statuses = [&] {
        std::string text;
        for (const auto* table : {model.orders(), mine->orders(), other->orders()}) {
            text += std::string(code(table->status())) + " ";
        }
        return text;
    };
    session.setTableStatus(model::TableType::Orders, TableStatus::Loading, "1");
    EXPECT_EQ(statuses(), "ready loading ready ");
    session.setTableStatus(model::TableType::Orders, TableStatus::Error);
    EXPECT_EQ(statuses(), "failed failed failed ");
}

}  // namespace net
