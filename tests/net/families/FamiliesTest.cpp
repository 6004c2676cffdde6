// What every protocol family must do, against the practice broker.
#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/Item.h"
#include "base/TimeZoneManager.h"
#include "broker/PriceHistory.h"
#include "broker/TradingSessions.h"
#include "model/commands/ContingencyType.h"
#include "model/commands/ITradingResponse.h"
#include "net/families/FamilyFixture.h"
#include "net/session/ChartResponseData.h"
#include "net/session/IChartRequestFactory.h"
#include "net/session/IRequestSender.h"

namespace net {

namespace {

using namespace std::chrono_literals;

class EachFamily : public FamilyFixture {
protected:
    void run(const ICommandFactory::Command& command) {
        ASSERT_TRUE(command);
        connector.session()->sendCommand(command);
        loop.advance(4s);
        EXPECT_EQ(command->status(), model::CommandStatus::COMPLETED)
            << command->error().value_or(model::TradingError()).message;
    }
    ICommandFactory::Command entry(double rate) {
        return commands().createEntryOrder(
            {account, "EUR/USD", model::MarketSide::BUY, rate, 1000, 0, {}, {}, model::TimeInForceType::GTC});
    }
    base::Value ask(const IChartRequestFactory::Request& request) {
        struct Sender final : IRequestSender {
            void onRequestCompleted(const IChartRequestFactory::Request&,
                                    const std::shared_ptr<model::ITradingResponse>& response) override {
                data = response->data();
            }
            void onRequestFailed(const IChartRequestFactory::Request&, const model::TradingError&) override {
                data = "failed";
            }
            base::Value data;
        };
        const auto sender = std::make_shared<Sender>();
        EXPECT_TRUE(connector.session()->sendRequest(request, sender));
        loop.advance(1s);
        return sender->data;
    }

    static constexpr const char* account = "1000301";
};

TEST_P(EachFamily, showsTheBrokersMoneyForEveryInstrument) {
    auto& model = logIn().dataModel();
    for (const auto& offer : std::vector(model.offers()->rows().all())) {
        const auto* instrument = broker::findInstrument(offer->getInt("offerId"));
        if (offer->getBoolean("subscribed"))
            ASSERT_TRUE(broker.book().openTrade("1000304", instrument->offerId, true, instrument->unit).ok());
    }
    loop.advance(10s);
    broker.market().setMoving(false);
    loop.advance(5s);
    ASSERT_GE(model.openPositions()->rowCount(), 20u);
    for (const auto& position : model.openPositions()->rows().all()) {
        const double profit =
            static_cast<double>(broker.book().profit(*broker.book().trade(position->getString("tradeId")))) / 100;
        EXPECT_NEAR(position->getNumber("grossPL"), profit, 0.02) << position->getString("currency");
    }
    const auto& zones = base::TimeZoneManager::instance();
    const auto newYork =
        zones.convertUTCToTimeZone(zones.convertLocalTimeZoneToUTC(loop.wallClock()), zones.ZONE_EST);
    EXPECT_LT(std::chrono::abs(connector.session()->serverTime() - newYork), 3s);
}

TEST_P(EachFamily, carriesStopsNetOrdersAndGroupsToTheBook) {
    broker.market().setMoving(false);
    broker.market().setMiddle(1, 1.1);
    auto& session = logIn();
    auto& model = session.dataModel();
    const auto& orders = broker.book().orders();

    run(buy());
    const auto position = model.openPositions()->getRow(0);
    run(commands().changeStopLimit({.row = position, .isStop = true, .rate = 1.05, .trailingStep = 0}));
    run(commands().changeStopLimit({.row = position, .isStop = false, .rate = 1.2, .trailingStep = 0}));
    run(commands().changeStopLimit({.row = position, .isStop = true, .rate = 1.06, .trailingStep = 0}));
    run(commands().deleteStopLimit(position, false));
    ASSERT_EQ(orders.size(), 1u);
    EXPECT_EQ(orders[0].kind, broker::Order::Kind::stop);
    EXPECT_EQ(position->getNumber("stop"), 1.06);

    run(commands().createNetEntryOrder(
        {account, "EUR/USD", model::MarketSide::SELL, 1.3, model::CloseOrderType::Limit}));
    EXPECT_EQ(model.summaries()->getRow(0)->getNumber("netLimit"), 1.3);
    run(commands().createNetCloseOrder({account, "EUR/USD", model::MarketSide::SELL, 1.1, 0,
                                        model::ExecutionType::ATBEST, model::TimeInForceType::GTC}));
    EXPECT_EQ(model.openPositions()->rowCount() + model.orders()->rowCount(), 0u);

    const auto bunch = commands().createOCOBulk();
    for (const double rate : {1.0, 1.2}) bunch->addCommand(entry(rate));
    session.sendBunch(bunch);
    session.sendBunch(bunch);
    run(entry(0.9));
    EXPECT_EQ(bunch->status(), model::CommandStatus::COMPLETED);
    ASSERT_EQ(orders.size(), 3u);
    run(commands().addOrderToOCO(orders[2].id, orders[0].group));
    run(commands().removeOrderFromOCO(orders[1].id, orders[0].group));
    std::string groups, kinds;
    for (const auto& order : model.orders()->rows().all()) {
        groups += order->getString("ocoBulkId");
        kinds += order->getInt("contingencyType") == model::ContingencyType::OCO ? "pair;" : "single;";
    }
    EXPECT_EQ(groups, "101");
    EXPECT_EQ(kinds, "pair;single;pair;");
}

TEST_P(EachFamily, loadsCharts) {
    broker.market().setMoving(false);
    auto& requests = *logIn().chartRequestFactory();
    const auto instruments = ask(requests.getInstruments()).object<ChartInstrumentResponseData>();
    const auto periods = ask(requests.getPeriods()).object<ChartPeriodResponseData>();
    ASSERT_TRUE(instruments && periods && ask(requests.getAmounts()).object<base::Item>()->has("amounts"));
    EXPECT_EQ(instruments->instruments.at(0).pointSize, 0.0001);

    const auto to = broker::utcOf(loop.wallClock()) - 1h;
    for (const auto& [index, unit, span] :
         {std::tuple{0, broker::Period::Unit::tick, 2min}, {1, broker::Period::Unit::minute, 90min}}) {
        const auto history = ask(requests.getHistory("EUR/USD", periods->periods.at(index).id, to - span, to))
                                 .object<ChartHistoryResponseData>();
        ASSERT_TRUE(history && history->historyPeriods.size() > 5);
        const auto& bar = history->historyPeriods[5];
        const base::Instant time(std::chrono::milliseconds(bar.date->milliseconds()));
        const auto candles =
            broker::PriceHistory(loop, broker.market()).candles(1, {unit, 1}, time, time + 999ms, 9);
        EXPECT_TRUE(std::ranges::any_of(candles, [&](auto& candle) {
            return std::abs(bar.bidLow - candle.low) + std::abs(bar.askClose - candle.close - candle.spread) < 1e-9;
        })) << index;
    }
    EXPECT_EQ(ask(requests.getHistory("XXX", periods->periods.at(1).id, {}, {})), base::Value("failed"));
}

TEST_P(EachFamily, aWrongPasswordOrPinCanBeCorrected) {
    connector.connect("http://broker/", GetParam().connection,
                      std::make_shared<AuthenticationParams>("several", "wrong"));
    loop.advance(1s);
    choose("With PIN", "0000");
    EXPECT_TRUE(takeTold().starts_with("selectSession;authenticationFailed"));
    connector.authenticationParams()->setPassword("practice");
    TradingSessionDesc desc{
        std::string(
            broker::tradingSessions(broker::familyOf(GetParam().connection))[GetParam().isQuil() ? 6 : 2].id),
        "With PIN"};
    desc.subId = "PIN";
    connector.selectSession(desc, "0000");
    EXPECT_TRUE(takeTold().starts_with("authenticationFailed"));
    connector.selectSession(desc, "1234");
    EXPECT_EQ(takeTold(), "connectionSucceeded;");
}

TEST_P(EachFamily, aSessionThatTheServerEndsIsReported) {
    auto& session = logIn();
    bool expired = false;
    session.keep(session.subscribe(
        statusUpdate, [&](auto&) { expired |= session.tradingChannelStatus() == TransportStatus::Expired; }));
    broker.endSessions("ORA-20175: Closed");
    loop.advance(10s);
    EXPECT_TRUE(expired);
    EXPECT_EQ(session.priceChannelStatus(), TransportStatus::Disconnected);
    const auto command = buy();
    session.sendCommand(command);
    EXPECT_EQ(command->error()->message, "MsgCommandNotSent");
}

TEST_P(EachFamily, aRefusedLoginEndsAReconnect) {
    auto& session = logIn();
    int failures = 0;
    session.keep(session.subscribe(reconnectFailed, [&](auto&) { ++failures; }));
    broker.faults().refuseLogin({20101, "Locked"});
    broker.endSessions("ORA-20176: Please log in again");
    loop.advance(60s);
    EXPECT_EQ(failures, 1);
    EXPECT_EQ(broker.sessions(), 0u);
}

TEST_P(EachFamily, aLogoutDuringAReconnectDoesNotLogInAgain) {
    auto& session = logIn();
    session.forceReconnect();
    ASSERT_EQ(session.tradingChannelStatus(), TransportStatus::Reconnecting);
    std::string statuses;
    session.keep(session.subscribe(statusUpdate, [&](auto&) { statuses += code(session.tradingChannelStatus()); }));
    session.logout();
    loop.advance(60s);
    EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::Disconnected);
    EXPECT_EQ(statuses.find("reconnecting", statuses.find("disconnecting")), statuses.npos) << statuses;
}

class LostOrder : public EachFamily {
protected:
    // Whoever learns of it logs out.
    void logOutWhen(const std::function<void(ITradingSession&)>& lose) {
        auto& session = logIn();
        const auto command = buy();
        const auto failed =
            command->addStatusListener(model::CommandStatus::FAILED, [&](auto&) { session.logout(); });
        http.server = {};  // no answer
        session.sendCommand(command);
        http.server = broker.server();
        lose(session);
        loop.advance(60s);
        EXPECT_EQ(command->status(), model::CommandStatus::FAILED);
        EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::Disconnected);
    }
};

TEST_P(LostOrder, aLogoutBecauseOfItEndsAReconnect) {
    if (GetParam().isQuil()) GTEST_SKIP() << "its orders have no line of their own";
    logOutWhen([this](auto&) { broker.dropLines(); });
}

TEST_P(LostOrder, aLogoutBecauseOfItEndsAReconnectThatTheServerDemands) {
    logOutWhen([this](auto&) { broker.endSessions("ORA-20176: Please log in again"); });
}

TEST_P(LostOrder, aLogoutBecauseOfItEndsAForcedReconnect) {
    logOutWhen([](auto& session) { session.forceReconnect(); });
}

TEST_P(EachFamily, anOrderWhoseAnswerIsLostIsUnknownAndItsPositionAppearsOnce) {
    if (GetParam().isQuil()) GTEST_SKIP() << "its polls would take the fault";
    auto& session = logIn();
    run(buy());
    const auto firstPosition = session.dataModel().openPositions()->getRow(0);
    const auto sessionId = session.sessionId();
    broker.faults().next(broker::Faults::Kind::lostAnswer);
    const auto command = buy();
    session.sendCommand(command);
    loop.advance(1s);

    EXPECT_EQ(command->error()->message, "IDERRORA_20104");
    EXPECT_EQ(session.tradingChannelStatus(), TransportStatus::Initialized);
    EXPECT_EQ(broker.book().trades().size(), 2u);
    EXPECT_EQ(session.dataModel().openPositions()->rowCount(), 2u);
    EXPECT_EQ(session.sessionId() == sessionId, GetParam().resumesSessions());
    EXPECT_EQ(firstPosition->isInTable(), GetParam().resumesSessions());
}

// Quil's session has its own tests for this: there, the next exchange may be a poll.
TEST_P(EachFamily, ordersLeaveAtOnceWhateverIsUnanswered) {
    if (GetParam().isQuil()) GTEST_SKIP();
    auto& session = logIn();
    broker.faults().next(broker::Faults::Kind::late, 1, 20s);
    session.sendCommand(buy());
    const auto second = buy();
    session.sendCommand(second);
    EXPECT_TRUE(session.hasLeft(*second));
    loop.advance(100ms);
    EXPECT_EQ(second->status(), model::CommandStatus::COMPLETED);
    EXPECT_EQ(session.dataModel().openPositions()->rowCount(), 1u);
}

const auto eachFamily =
    testing::Values(FamilyCase{"Practice", "Practice"}, FamilyCase{"Practice vorn", "Practice"},
                    FamilyCase{"Practice vorn2", "Practice"}, FamilyCase{"Practice vorn2", "XML"});
INSTANTIATE_TEST_SUITE_P(, EachFamily, eachFamily);
INSTANTIATE_TEST_SUITE_P(, LostOrder, eachFamily);

}  // namespace

}  // namespace net
