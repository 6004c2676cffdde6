// Histories from the practice broker, around the weekend of 7 March 2026, when New York changes to daylight time.
#include <cmath>
#include <map>

#include "broker/Broker.h"
#include "broker/quil/Server.h"
#include "net/login/TradingConnector.h"
#include "net/session/ITradingSession.h"
#include "prices/PricesFixture.h"
#include "prices/archive/QuoteManagerTransport.h"
#include "prices/collection/CollectionManager.h"
#include "prices/factory/TransportFactory.h"
#include "prices/session/MarketQuoteSource.h"

namespace prices {
namespace {

class BrokerWeekTest : public PricesTest {
protected:
    explicit BrokerWeekTest(CivilTime now = CivilTime::of(2026, 3, 4, 12)) : PricesTest(now) {
        context.put(std::shared_ptr<base::Loop>(&loop, [](auto*) {}));
        Period::setDateConverter(std::make_shared<NewYorkConverter>());
        Period::setTradingTimeOffsets(0, -1);  // the transport has to correct it
        broker.market().setMoving(false);
        connector.connect("http://broker/", "Practice",
                          std::make_shared<net::AuthenticationParams>("several", "practice"));
        loop.advance(1s);
        connector.selectSession(net::TradingSessionDesc(connector.sessionList().at(1)));  // its quotes have volumes
        loop.advance(2s);

        transport = TransportFactory::CreateOldRTMPTransport(nullptr, session());
        manager.emplace(loop, transport, std::make_shared<MarketQuoteSource>(session()));
        loop.advance(1s);
    }

    net::ITradingSession& session() { return *connector.session(); }
    CivilTime now() const { return broker::utcOf(loop.wallClock()); }

    HistoryRef request(CollectionManager& from, const ITransport& source, std::string_view barSize, int count,
                       CollectionManager::Date to = {}) {
        return from.loadHistory(events, source.getSupportedInstruments()->find("EUR/USD"),
                                *source.getSupportedPeriods()->find(*Period::fromBarSize(barSize)), PriceType::BID,
                                {}, to, count, count);
    }
    HistoryRef load(std::string_view barSize, int count, CollectionManager::Date to = {}) {
        auto history = request(*manager, *transport, barSize, count, to);
        waitUntilLoaded();
        return history;
    }
    void waitUntilLoaded() {
        for (int turn = 0; turn < 100 && manager->isLoading(); ++turn) loop.advance(100ms);
    }

    // Six days in which the market moves three times every 97 minutes, except at the weekend.
    void tradeForAWeek() {
        for (int round = 0; round < 90; ++round) {
            loop.setWallClock(std::chrono::floor<std::chrono::minutes>(loop.wallClock() + 97min));
            if (broker::daysSinceMonday(broker::tradingDay(loop.wallClock())) >= 5) continue;
            for (const double swing : {0.0, 0.002, -0.001}) {
                const double previous = broker.market().quote(1).bid;
                broker.market().setMiddle(1,
                                          swing == 0 ? previous + 0.0001 : 1.1 + std::sin(round) * (0.01 + swing));
                loop.advance(700ms);
            }
        }
        waitUntilLoaded();
    }

    broker::Broker broker{loop};
    base::FakeHttpClient http{loop, broker.server()};
    base::FakeSockets sockets{loop, broker.sockets()};
    net::TradingConnector connector{{loop, http, sockets}, "test", "1.0"};
    EventLog events;
    std::shared_ptr<ITransport> transport;
    std::optional<CollectionManager> manager;
};

constexpr const char* barSizesOfTheWeek[]{"m1", "m30", "H1", "H4", "D1", "W1", "M1"};

TEST_F(BrokerWeekTest, AHistoryThatIsReloadedAtEachNewBarEqualsOneLoadedAfterwards) {
    manager->setWeekendDataMode(WeekendDataMode::Hide);
    events.then = [this](HistoryEvent event, IHistory& history) {
        if (event == HistoryEvent::NEWPERIOD) manager->updateHistory(history);
    };
    std::map<std::string, HistoryRef> live;
    for (const char* barSize : barSizesOfTheWeek) live[barSize] = load(barSize, 5);
    tradeForAWeek();

    EXPECT_EQ(live["D1"]->getLength(), 5 + 4);
    EXPECT_EQ(live["D1"]->getDate(8), CivilTime::of(2026, 3, 9, 17));
    for (const auto& [barSize, history] : live)
        EXPECT_TRUE(samePrices(contentOf(*history), contentOf(*load(barSize, history->getLength())))) << barSize;
    EXPECT_THAT(events.take(), testing::Not(testing::HasSubstr("error")));
}

TEST_F(BrokerWeekTest, TicksAloneGiveTheSameBarsExceptForTheFirstTickOfEach) {
    std::map<std::string, HistoryRef> live;
    for (const char* barSize : barSizesOfTheWeek) live[barSize] = load(barSize, 5);
    tradeForAWeek();

    for (const auto& [barSize, history] : live) {
        auto kept = contentOf(*history);
        const auto loaded = contentOf(*load(barSize, history->getLength()));
        ASSERT_EQ(kept.size(), loaded.size());
        // The first tick lies less than a pip above the open.
        for (std::size_t i = 0; i < kept.size(); ++i) {
            if (loaded[i].bid.high > loaded[i].bid.open + 0.0001) continue;
            kept[i].bid.high = loaded[i].bid.high;
            kept[i].ask.high = loaded[i].ask.high;
        }
        EXPECT_TRUE(samePrices(kept, loaded)) << barSize;
    }
}

TEST_F(BrokerWeekTest, LoadsEndWhenTheSessionReconnectsOrLogsOut) {
    const auto history = load("H1", 20);
    const auto bars = contentOf(*history);
    events.take();

    manager->updateAll();
    session().forceReconnect();
    manager->extentHistory(*history);
    EXPECT_FALSE(manager->isLoading());
    EXPECT_THAT(events.take(), testing::MatchesRegex("reloading;error .+;loading;error .+;"));
    EXPECT_EQ(contentOf(*history), bars);

    loop.advance(30s);
    manager->extentHistory(*history, {}, {}, 11);
    waitUntilLoaded();
    EXPECT_EQ(history->getLength(), 30);

    events.take();
    manager->extentHistory(*history);
    session().logout();
    EXPECT_THAT(events.take(), testing::MatchesRegex("loading;error .+;"));
}

class AfterTheBrokerWeekTest : public BrokerWeekTest {
protected:
    AfterTheBrokerWeekTest() : BrokerWeekTest(CivilTime::of(2026, 3, 14, 9)) {}  // the Saturday after
};

TEST_F(AfterTheBrokerWeekTest, AHistoryExtendedStepByStepEqualsOneLoadedAtOnce) {
    EXPECT_EQ(Period::TradingDayBeginOffset(), -7);
    const auto mondayAfterTheChange = CivilTime::of(2026, 3, 8, 21, 30);
    for (const char* barSize : {"t1", "m1", "m30", "H4", "D1", "W1", "M1"}) {
        const auto stepwise = load(barSize, 40, mondayAfterTheChange);
        for (int step = 0; step < 4; ++step) {
            manager->extentHistory(*stepwise, {}, {}, 41);
            waitUntilLoaded();
        }
        ASSERT_EQ(stepwise->getLength(), 200) << barSize;
        EXPECT_TRUE(samePrices(contentOf(*stepwise), contentOf(*load(barSize, 200, mondayAfterTheChange))))
            << barSize;
    }
}

TEST_F(AfterTheBrokerWeekTest, ArchiveAndSessionAgree) {
    const auto archive = std::make_shared<QuoteManagerTransport>(loop, http, "http://broker/pricearchive");
    archive->initialize();
    loop.advance(1ms);
    CollectionManager publicCharts(loop, archive);

    // Each reaches into its second slice: the week with the change of the clocks, and the year before.
    for (const auto& [barSize, steps] : {std::pair("m1", 9), std::pair("H1", 2)}) {
        const auto fromArchive = request(publicCharts, *archive, barSize, 1000);
        for (int step = 0; step < steps; ++step) {
            loop.advance(1ms);
            publicCharts.extentHistory(*fromArchive, {}, {}, 1000);
        }
        loop.advance(1ms);
        ASSERT_LT(fromArchive->getDate(0),
                  barSize[0] == 'm' ? CivilTime::of(2026, 3, 7) : CivilTime::of(2026, 1, 1));

        auto fromSession = contentOf(*load(barSize, fromArchive->getLength() + 5, now()));
        fromSession.erase(fromSession.begin(), fromSession.end() - fromArchive->getLength());
        EXPECT_TRUE(samePrices(contentOf(*fromArchive), fromSession)) << barSize;
    }
    EXPECT_THAT(events.take(), testing::Not(testing::HasSubstr("error")));
}

}  // namespace
}  // namespace prices
