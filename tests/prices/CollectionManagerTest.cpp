#include "prices/PricesFixture.h"
#include "prices/collection/CollectionManager.h"
#include "prices/fakes/FakeQuoteSource.h"
#include "prices/fakes/FakeTransport.h"
#include "prices/fakes/SampleBars.h"

namespace prices {
namespace {

class CollectionTest : public PricesTest {
protected:
    static CivilTime minute(int number, int second = 0) { return march(4, 10, number, second); }
    static PriceRecord bar(int number, double bid) { return flatPrice(minute(number), bid); }

    HistoryRef load(const char* barSize = "m1", CollectionManager::Date to = {}) {
        return manager.loadHistory(events, sample::instrument(), transport->period(barSize), PriceType::BID, {},
                                   to);
    }
    HistoryRef loaded(const Records& prices, const char* barSize = "m1") {
        auto history = load(barSize);
        transport->answer(prices);
        events.take();
        return history;
    }
    void quote(CivilTime utc, double bid, double volume = 1) { quotes->send("EUR/USD", utc, bid, bid + 1, volume); }
    const HistoryRequest& request() const { return transport->waiting.at(0).request; }

    std::shared_ptr<FakeTransport> transport = std::make_shared<FakeTransport>();
    std::shared_ptr<FakeQuoteSource> quotes = std::make_shared<FakeQuoteSource>();
    EventLog events;
    CollectionManager manager{loop, transport, quotes};
};

TEST_F(CollectionTest, QuotesDuringTheFirstLoadAreAppliedAfterItsPrices) {
    const auto history = load();
    EXPECT_EQ(events.take(), "created;loading;");
    EXPECT_TRUE(manager.isLoading());
    quote(minute(0, 59), 99);  // the answer goes beyond it
    quote(minute(1, 30), 7, 4);
    transport->answer({bar(0, 1), bar(1, 2)});
    loop.advance(1s);

    EXPECT_EQ(events.take(), "loaded;");
    EXPECT_FALSE(manager.isLoading());
    EXPECT_EQ(contentOf(*history), (Records{bar(0, 1), {minute(1), {2, 7, 2, 7}, {3, 8, 3, 8}, 4}}));
}

TEST_F(CollectionTest, ATickThatIsBothQuotedAndLoadedIsKeptOnce) {
    const auto history = load("t1");
    for (const int number : {0, 1, 2}) quote(minute(number), number);
    transport->answer({bar(0, 0), bar(1, 1)});
    EXPECT_EQ(contentOf(*history), (Records{bar(0, 0), bar(1, 1), bar(2, 2)}));
}

TEST_F(CollectionTest, TheRunningMinuteIsCountedOnce) {
    const auto history = load("H1");
    const auto listener = transport->waiting.at(0).listener;
    listener->onPrice(flatPrice(minute(0), 1, 480));
    listener->updateLastBarVolume(minute(30), 20);
    transport->answer({});
    EXPECT_EQ(contentOf(*history).at(0).volume, 500);
    quote(minute(30, 40), 1, 21);
    EXPECT_EQ(contentOf(*history).at(0).volume, 501);
}

TEST_F(CollectionTest, UpdatesAreReportedTwiceASecondAndNewBarsAtOnce) {
    loaded({bar(0, 1)});
    quote(minute(0, 1), 2);
    quote(minute(0, 2), 3);
    EXPECT_EQ(events.take(), "");
    loop.advance(2s);
    EXPECT_EQ(events.take(), "updated;");

    quote(minute(0, 3), 2);
    quote(minute(1), 3);
    EXPECT_EQ(events.take(), "newPeriod;updated;");
    loop.advance(2s);
    EXPECT_EQ(events.take(), "");

    manager.clear();
    loaded({bar(0, 1)}, "t1");
    quote(minute(1), 2);
    quote(minute(2), 3);
    loop.advance(2s);
    EXPECT_EQ(events.take(), "newPeriod;updated;");
}

TEST_F(CollectionTest, HistoriesRunOnTheServersClockAndRequestsOnUtc) {
    Period::setDateConverter(std::make_shared<NewYorkConverter>());
    const auto history = loaded({bar(0, 1)});
    EXPECT_EQ(history->getDate(0), march(4, 5));

    manager.extentHistory(*history, {}, {}, 300);
    EXPECT_EQ(request().to, minute(0));
    EXPECT_EQ(request().maximumCount, 300);
    EXPECT_TRUE(request().extendBack);
    transport->answer({});
    manager.updateAll();
    EXPECT_EQ(request().from, minute(0));
}

TEST_F(CollectionTest, AnExtensionAddsOnlyWhatIsNewAndLosesNoQuote) {
    for (const char* barSize : {"m1", "t1"}) {
        const auto history = loaded({bar(2, 2), bar(3, 3)}, barSize);
        manager.extentHistory(*history);
        EXPECT_TRUE(manager.extentHistory(*history));
        EXPECT_EQ(transport->waiting.size(), 1u) << "a busy history is left alone";
        transport->answer({bar(0, 0), bar(1, 1), bar(2, 99)});
        EXPECT_EQ(events.take(), "loading;loaded;");

        manager.extentHistory(*history, minute(3), minute(4));
        transport->answer({bar(3, 99), bar(4, 4)});
        manager.extentHistory(*history);
        quote(minute(5), 4);
        transport->fail("No");
        EXPECT_EQ(contentOf(*history), (Records{bar(0, 0), bar(1, 1), bar(2, 2), bar(3, 3), bar(4, 4), bar(5, 4)}));
        manager.clear();
    }
}

TEST_F(CollectionTest, AReloadKeepsWhatItsAnswerDoesNotCover) {
    const struct {
        Records answer, result;
    } cases[]{
        {{bar(1, 7), bar(2, 7), bar(3, 7)}, {bar(0, 0), bar(1, 7), bar(2, 7), bar(3, 7)}},
        {{bar(1, 7)}, {bar(0, 0), bar(1, 7), bar(2, 1), bar(3, 1)}},
        {{bar(3, 7), bar(4, 7)}, {bar(0, 0), bar(1, 1), bar(2, 1), bar(3, 7), bar(4, 7)}},
        {{}, {bar(0, 0), bar(1, 1), bar(2, 1), bar(3, 1)}},
    };
    for (const char* barSize : {"m1", "t1"}) {
        for (const auto& [answer, result] : cases) {
            const auto history = loaded({bar(0, 0), bar(1, 1)}, barSize);
            quote(minute(2), 1);
            quote(minute(3), 1);
            events.take();
            manager.updateHistory(*history);
            EXPECT_EQ(history->getLength(), 4);
            EXPECT_EQ(request().from, minute(1));
            transport->answer(answer);
            EXPECT_EQ(events.take(), "reloading;reloaded;");
            EXPECT_EQ(contentOf(*history), result) << barSize;
            manager.clear();
        }
    }
}

TEST_F(CollectionTest, TheOldBarsFollowTheQuotesUntilAReloadIsAnswered) {
    const auto history = loaded({bar(0, 1), bar(1, 2)});
    manager.updateAll();
    quote(minute(1, 30), 7, 4);
    loop.advance(1s);
    EXPECT_EQ(events.take(), "reloading;updated;");
    const PriceRecord quoted{minute(1), {2, 7, 2, 7}, {3, 8, 3, 8}, 4};
    EXPECT_EQ(contentOf(*history), (Records{bar(0, 1), quoted}));

    quote(minute(45), 5, 3);
    quote(minute(45, 10), 6, 4);
    EXPECT_EQ(events.take(), "newPeriod;updated;");
    EXPECT_EQ(contentOf(*history), (Records{bar(0, 1), quoted, {minute(45), {7, 7, 6, 6}, {8, 8, 7, 7}, 4}}));

    transport->answer({bar(1, 3), bar(44, 4)});
    EXPECT_EQ(events.take(), "reloaded;");
    EXPECT_EQ(contentOf(*history),
              (Records{bar(0, 1), bar(1, 3), bar(44, 4), {minute(45), {4, 6, 4, 6}, {5, 7, 5, 7}, 4}}));
}

TEST_F(CollectionTest, AReloadFetchesTheBarsThatTheServersLimitLeftOut) {
    const auto bars = [](int first, int last) {
        Records prices;
        for (int number = first; number <= last; ++number)
            prices.push_back(flatPrice(minute(0) + std::chrono::minutes(number), 1));
        return prices;
    };
    const auto reload = [&] {
        manager.clear();
        const auto history = loaded(bars(0, 0));
        manager.updateAll();
        transport->answer(bars(400, 699));
        EXPECT_EQ(request().from, minute(0));
        EXPECT_EQ(request().to, bars(400, 400).front().date);
        return history;
    };

    auto history = reload();
    transport->answer(bars(101, 400));
    transport->answer(bars(0, 101));
    EXPECT_EQ(events.take(), "reloading;reloaded;");
    EXPECT_EQ(contentOf(*history), bars(0, 699));

    history = reload();
    transport->answer(bars(400, 699));  // a server that ignores the dates
    EXPECT_EQ(events.take(), "reloading;reloaded;");
    EXPECT_EQ(history->getLength(), 301);

    history = reload();
    transport->fail("Timeout");
    EXPECT_EQ(events.take(), "reloading;reloaded;");
    EXPECT_EQ(history->getLength(), 301);
    EXPECT_TRUE(transport->waiting.empty());
}

TEST_F(CollectionTest, AFailedReloadLosesNoBarsAndNoQuotes) {
    const auto history = loaded({flatPrice(minute(0), 1, 10)}, "H1");
    quote(minute(5), 2, 3);
    manager.updateAll();
    quote(minute(5, 30), 3, 4);
    transport->waiting.at(0).listener->onPrice(bar(0, 99));
    transport->fail("Timeout");
    loop.advance(500ms);

    EXPECT_EQ(events.take(), "reloading;error Timeout;updated;");
    EXPECT_TRUE(manager.isLoadingFailed(*history));
    EXPECT_EQ(contentOf(*history), (Records{{minute(0), {1, 3, 1, 3}, {2, 4, 2, 4}, 14}}));
}

TEST_F(CollectionTest, AReloadedMondayKeepsItsWeekend) {
    manager.setWeekendDataMode(WeekendDataMode::MergeIntoMonday);
    const Records thursdayToSunday{flatPrice(march(7, 22), 5), flatPrice(march(8, 22), 9),
                                   flatPrice(march(10, 21), 6)};
    const auto history = loaded(thursdayToSunday, "D1");
    const auto before = contentOf(*history);
    EXPECT_EQ(before.at(1).bid, (Ohlc{9, 9, 6, 6}));

    manager.updateAll();
    transport->answerAllFrom(thursdayToSunday);
    EXPECT_EQ(contentOf(*history), before);
}

TEST_F(CollectionTest, LoadsAndExtensionsReachPastAHiddenWeekend) {
    manager.setWeekendDataMode(WeekendDataMode::Hide);
    Records hours;  // from Friday 18:00 to Sunday 23:00; the market is closed from 22:00 to 22:00
    for (int hour = 18; hour < 72; ++hour) hours.push_back(flatPrice(march(1, hour), hour));
    const auto serve = [&](const Records& prices) {
        for (int round = 0; round < 100 && !transport->waiting.empty(); ++round) transport->answerAllFrom(prices);
        EXPECT_EQ(events.take(), "loaded;");
    };
    const auto loadNewest = [&](int count, const Records& prices) {
        const auto history = manager.loadHistory(events, sample::instrument(), transport->period("H1"),
                                                 PriceType::BID, {}, {}, 0, count);
        events.take();
        serve(prices);
        return history;
    };

    const auto onSaturday = loadNewest(10, {hours.begin(), hours.begin() + 20});
    EXPECT_EQ(contentOf(*onSaturday), Records(hours.begin() + 1, hours.begin() + 4));
    EXPECT_TRUE(onSaturday->isAlive());

    const auto onSunday = loadNewest(2, hours);
    manager.extentHistory(*onSunday, {}, {}, 11);
    events.take();
    serve(hours);
    EXPECT_EQ(contentOf(*onSunday), (Records{hours[2], hours[3], hours[52], hours[53]}));

    const auto onlyWeekend = loadNewest(10, {hours.begin() + 4, hours.begin() + 30});
    EXPECT_EQ(onlyWeekend->getLength(), 0);
}

TEST_F(CollectionTest, AHistoryWithAnEndIsNotLive) {
    const auto history = load("m1", minute(1));
    transport->answer({bar(0, 1)});
    manager.updateAll();
    manager.updateHistory(*history);
    EXPECT_EQ(events.take(), "created;loading;loaded;");
    EXPECT_EQ(quotes->subscriptions("EUR/USD"), 0);
}

TEST_F(CollectionTest, BarsOfBothSidesAreRefusedAndNothingIsRegistered) {
    EXPECT_THROW(manager.loadHistory(events, sample::instrument(), transport->period("m1"), PriceType::BOTH),
                 std::invalid_argument);
    EXPECT_EQ(manager.getLength(), 0);
    EXPECT_EQ(events.take(), "");
}

TEST_F(CollectionTest, AListenerMayRemoveItsHistoryFromAnyEvent) {
    using enum HistoryEvent;
    for (const auto removeAt : {CREATED, LOADING, LOADED, NEWPERIOD, UPDATED, RELOADING, RELOADED, ERROR}) {
        events.then = [&](HistoryEvent event, IHistory& history) {
            if (event == removeAt) {
                EXPECT_TRUE(manager.removeHistory(history));
            }
        };
        const std::weak_ptr<IHistory> history = load();
        transport->answerAllFrom({bar(0, 1)});
        quote(minute(1), 2);
        manager.updateAll();
        transport->answerAllFrom({bar(0, 1)});
        manager.updateAll();
        if (!transport->waiting.empty()) transport->fail("No");
        loop.advance(1s);

        EXPECT_THAT(events.take(), testing::EndsWith(";removed;")) << static_cast<int>(removeAt);
        EXPECT_TRUE(history.expired());
        EXPECT_EQ(quotes->subscriptions("EUR/USD"), 0);
    }
}

TEST_F(CollectionTest, AListenerMayStartTheNextRequestFromAnEvent) {
    events.then = [&](HistoryEvent event, IHistory& history) {
        if (event == HistoryEvent::LOADED && history.getLength() < 2) manager.extentHistory(history);
        if (event == HistoryEvent::NEWPERIOD) manager.updateAll();
    };
    load();
    transport->answer({bar(1, 1)});
    transport->answer({bar(0, 1)});
    quote(minute(2), 1);
    EXPECT_EQ(events.take(), "created;loading;loaded;loading;loaded;newPeriod;reloading;updated;");
}

TEST_F(CollectionTest, NothingFollowsARemovalOrTheEndOfTheManager) {
    const auto history = load();
    EXPECT_TRUE(manager.removeHistory(*history));
    EXPECT_FALSE(manager.removeHistory(*history));
    EXPECT_FALSE(manager.extentHistory(*history));
    transport->answer({bar(0, 1)});
    EXPECT_EQ(events.take(), "created;loading;removed;");
    EXPECT_EQ(history->getLength(), 0);

    CollectionManager(loop, transport, quotes)
        .loadHistory(events, sample::instrument(), transport->period("m1"), PriceType::BID);
    transport->fail("Late");
    EXPECT_EQ(events.take(), "created;loading;");
    EXPECT_EQ(quotes->subscriptions("EUR/USD"), 0);
}

}  // namespace
}  // namespace prices
