// The device sleeps: its clock goes on, and the client's timers stand still.
#include <gmock/gmock.h>

#include "driver/DirectOrders.h"
#include "mobile/Families.h"
#include "mobile/SilentNetwork.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/trading/TradingPages.h"
#include "model/FXDataModel.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

using namespace std::chrono_literals;

class AfterSleep : public TraderOnPhone, public driver::DirectOrders, public testing::WithParamInterface<Family> {
protected:
    AfterSleep() {
        startWithSession(GetParam().connection);
        advance(5000);
    }
    static bool hasOldPrices() { return session().dataModel().hasOldPrices(); }
    // In seconds; 60 if they never come.
    int waitForPrices() {
        for (int second = 0; second < 60; ++second) {
            if (!hasOldPrices() && session().tradingChannelStatus() == net::TransportStatus::Initialized)
                return second;
            advance(1000);
        }
        return 60;
    }

    SilentNetwork network{*this};
};

TEST_P(AfterSleep, ALivingLineIsAskedAndGoesOn) {
    const auto sessionId = session().sessionId();
    broker.market().setMoving(false);
    loop.sleep(3min);
    advance(1000);
    EXPECT_LE(waitForPrices(), 3);
    EXPECT_EQ(session().sessionId(), sessionId);
}

// As when the router has forgotten the connection.
TEST_P(AfterSleep, ADeadLineIsReplacedWithinSeconds) {
    network.silence(SilentNetwork::both);
    network.restore();
    loop.sleep(3min);
    advance(1000);
    EXPECT_TRUE(hasOldPrices());
    EXPECT_LE(waitForPrices(), 10);
}

// The server has ended the session meanwhile.
TEST_P(AfterSleep, AnOpenOrderPageStaysAndItsOrderIsSent) {
    TradingPages::openEntryOrder("GBP/USD", model::MarketSide::BUY);
    advance(1000);
    typeNumber("rateEdit", "1.2");
    broker.endSessions("ORA-20103: The session has expired");
    loop.sleep(1h);
    advance(15'000);
    tapControl("FXOKButton");
    advance(2000);
    ASSERT_EQ(broker.book().orders().size(), 1u) << testing::PrintToString(everything());
    EXPECT_EQ(broker.book().orders().front().rate, 1.2);
}

INSTANTIATE_TEST_SUITE_P(, AfterSleep, testing::Values(quilFamily, vornFamily, vorn2Family));

}  // namespace
}  // namespace mobile
