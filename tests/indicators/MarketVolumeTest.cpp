// The indicators that fetch their volumes from the market-summary service.
#include "indicators/IndicatorFixture.h"

namespace indicators {
namespace {

using testing::IsEmpty;

// Plays the volume service by hand: an indicator leaves a request at the host, requested() shows
// its range, and answer() or finish() completes it. The loop has to be advanced after that,
// because the result reaches the indicator through it.
class MarketVolumeTest : public IndicatorFixture {
protected:
    using Range = std::pair<int, int>;

    // The periods of the one request that is waiting.
    Range requested() const {
        // Checks that exactly one request is waiting, then turns its dates into periods of the
        // history as it is now. Bars added in front since then shift the result.
        EXPECT_EQ(host->volumeRequests.size(), 1u);
        const auto& request = host->volumeRequests.at(0);
        return {history->getPeriod(request.from), history->getPeriod(request.to)};
    }

    // Gives the same volume to each period asked for.
    void answer(double volume = 2000) {
        host->answerVolumes([&](CivilTime) { return MarketVolumePeriod{.volume = volume}; });
        loop.advance(0ms);
    }

    // Completes the request without adding records. An empty text means success, any other text a
    // failure.
    void finish(std::string_view error) {
        host->finishVolumes(error);
        loop.advance(0ms);
    }

    std::shared_ptr<prices::HistoryBarPrice> history = sample::barHistory(sample::randomBars(10));
};

TEST_F(MarketVolumeTest, RecordsBecomeValues) {
    history = sample::barHistory(sample::barsOfCloses({1.1, 1.101, 1.101, 1.1005, 1.2}));
    // The last bar has no record. The empty entry also ends the loop that stores the records.
    const std::optional<MarketVolumePeriod> records[]{
        MarketVolumePeriod{"", 1200.4, 4, 700, 300, 200.4, 0}, MarketVolumePeriod{"", 1500, 0},
        MarketVolumePeriod{"", 3000, 12}, MarketVolumePeriod{"", 4499, 1}, std::nullopt};
    // Real volumes are rounded to thousands: 1200.4 gives 1000 and 1500 gives 2000. The movers
    // index divides volume by transactions, 1200.4 / 4 = 300.1, and stays empty for 0
    // transactions. The balance adds on a rise, keeps its value on an equal close and subtracts on
    // a fall: 1000, 3000, 3000, -1000. In the last case 1000 - 200.4 = 799.6 is cut to 799.
    const std::pair<const char*, std::vector<Values>> cases[]{
        {"REALVOLUME", {{1000, 2000, 3000, 4000, {}}}},
        {"TRANSACTIONS", {{4, 0, 12, 1, {}}}},
        {"MARKET_MOVERS_INDEX", {{300.1, {}, 250, 4499, {}}}},
        {"ON_BALANCE_REAL_VOLUME", {{1000, 3000, 3000, -1000, -1000}}},
        {"DIRECTIONAL_REAL_VOLUME", {{1000, 0, 0, 0, {}}, {-200, 0, 0, 0, {}}}},
        {"DIRECTIONAL_REAL_VOLUME Show_Net_Volume=0 Show_Total_Volume=0",
         {{1200, 1500, 3000, 4499, {}}, {1000, 0, 0, 0, {}}, {-200, 0, 0, 0, {}}, {799, 0, 0, 0, {}}}},
    };
    for (const auto& [description, expected] : cases) {
        const auto instance = compute(description, history);
        // The records are stored before the request is finished, as a service would deliver them.
        for (int p = 0; records[p]; ++p)
            host->volumeRequests.at(0).volumes->setCandle(MarketVolumeHistory::timeToKey(history->getDate(p)),
                                                          *records[p]);
        finish("");
        // The bar without a record is asked for once more, and by itself.
        EXPECT_EQ(requested(), Range(4, 4));
        finish("");
        EXPECT_THAT(host->volumeRequests, IsEmpty()) << "a bar without a record is requested once";

        std::vector<Values> actual;
        for (int index = 0; index < instance->getOutputCount(); ++index)
            actual.push_back(valuesOf(instance->getOutput(index)));
        EXPECT_EQ(actual, expected) << description;
    }
}

TEST_F(MarketVolumeTest, LoadsOnceAndRefreshesTheNewestBars) {
    // Set before the indicator is created, so that its timer runs at 45 seconds.
    host->properties["MKT_SUM_REFRESH_RATE"] = "45";
    const auto volume = compute("REALVOLUME", history);
    // A second update while the first request is still waiting must not add another.
    volume->update(true);
    EXPECT_EQ(volume->getName() + volume->status(), "Real Volume(EUR/USD)loading...");
    EXPECT_EQ(requested(), Range(0, 9));
    answer();
    EXPECT_EQ(volume->status(), "");
    EXPECT_EQ(host->repainted.size(), 1u);

    loop.advance(44s);
    EXPECT_THAT(host->volumeRequests, IsEmpty());
    loop.advance(1s);
    // The first refresh reaches back over the newest four bars, the next one takes just the last.
    EXPECT_EQ(requested(), Range(6, 9));
    answer(3000);
    // Two intervals pass, yet one request is waiting: the timer adds none while the former is
    // unanswered.
    loop.advance(90s);
    EXPECT_EQ(requested(), Range(9, 9));
    answer(4000);
    // Periods 6 to 8 keep the 3000 of the first refresh, and period 9 has the 4000 of the second.
    EXPECT_EQ(valuesOf(volume->getOutput(0)), (Values{2000, 2000, 2000, 2000, 2000, 2000, 3000, 3000, 3000, 4000}));

    sample::prependBars(*history, 5);
    volume->update(false);
    // The five new bars and the first of the old ones, which is now period 5.
    EXPECT_EQ(requested(), Range(0, 5));
}

TEST_F(MarketVolumeTest, ARecalculationDuringARefreshLeavesNoBlank) {
    const auto volume = compute("REALVOLUME", history);
    answer();
    loop.advance(30s);
    answer();
    loop.advance(30s);
    // The refresh from the timer is still unanswered at this point, so the recalculation falls
    // into it.
    volume->recalc();
    answer();
    EXPECT_EQ(valuesOf(volume->getOutput(0)), Values(10, 2000));
}

TEST_F(MarketVolumeTest, AfterAFailureTheTimerAsksForAllThatWasMissed) {
    const auto volume = compute("REALVOLUME", history);
    answer();
    for (int bar = 0; bar < 8; ++bar) {
        sample::newBar(*history, prices::Ohlc::flat(1.1));
        volume->update(true);
        // Only the request of the first new bar fails. The seven updates after it must not ask
        // again, which leaves the retry to the timer.
        if (bar == 0) finish("Failed to load market volume");
    }
    EXPECT_EQ(volume->status(), "Error...");
    EXPECT_THAT(host->volumeRequests, IsEmpty());

    loop.advance(30s);
    // The eight bars added since the last good answer, periods 10 to 17.
    EXPECT_EQ(requested(), Range(10, 17));
    answer();
    EXPECT_EQ(volume->status(), "");
    EXPECT_EQ(valuesOf(volume->getOutput(0)), Values(18, 2000));
}

TEST_F(MarketVolumeTest, BarsThatAReloadPutsIntoAGapAreRequestedOnce) {
    const auto bars = sample::randomBars(15);
    const auto volume = compute("REALVOLUME", history);
    answer();
    // Leaves a gap: this bar becomes period 10, and the dates of bars 10 to 13 are missing.
    history->addToBack(bars[14].date, bars[14]);
    volume->update(true);
    answer();

    // Keeps the first ten bars, then the loop adds the five after them without a gap.
    history->removeLast(10);
    for (int p = 10; p < 15; ++p) history->addToBack(bars[p].date, bars[p]);
    volume->recalc();
    EXPECT_EQ(requested(), Range(9, 14));
    host->volumeRequests.at(0).volumes->setCandle(MarketVolumeHistory::timeToKey(bars[11].date), {.volume = 3000});
    finish("");
    EXPECT_EQ(volume->getOutput(0)->getTick(11), 3000);
    // The request brought no record for this bar, so the value comes from the earlier answer,
    // found by its date although the period has changed.
    EXPECT_EQ(volume->getOutput(0)->getTick(14), 2000);
    // Bars 10, 12 and 13 still have no record but are not requested again.
    EXPECT_THAT(host->volumeRequests, IsEmpty());
}

TEST_F(MarketVolumeTest, AWeeklyRequestReachesToTheEndOfItsLastWeek) {
    compute("TRANSACTIONS", barsOf(sample::randomBars(2, {.period = period("W1")}), "W1"));
    EXPECT_EQ(host->volumeRequests.at(0).to, CivilTime::of(2024, 3, 15, 17));
    // The key is written as two digits each for year, month, day, hour and minute. From 2022 on it
    // exceeds a signed 32-bit integer, which this date shows.
    EXPECT_EQ(MarketVolumeHistory::timeToKey(CivilTime::of(2030, 3, 9, 14, 30)), 3003091430);
}

TEST_F(MarketVolumeTest, NothingHappensAfterTheRelease) {
    const auto volume = compute("REALVOLUME", history);
    volume->release();
    // The request made before the release is still waiting, so its answer comes late and must
    // cause no repaint.
    answer();
    loop.advance(60s);
    EXPECT_THAT(host->repainted, IsEmpty());
    EXPECT_THAT(host->volumeRequests, IsEmpty());
}

}  // namespace
}  // namespace indicators
