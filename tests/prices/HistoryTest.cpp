#include <algorithm>
#include <random>

#include "prices/PricesFixture.h"
#include "prices/fakes/SampleBars.h"

namespace prices {
namespace {

using testing::ElementsAre;

class HistoryTest : public PricesTest {
protected:
    static Ohlc barAt(const HistoryBar& history, int index) { return history.getItem(index).prices(); }

    HistoryTick ticks{sample::instrument(), PriceType::BID, true};
    HistoryBar hours{sample::instrument(), {1, PeriodUnit::HOUR}, PriceType::BID, true};
    HistoryBar days{sample::instrument(), {1, PeriodUnit::DAY}, PriceType::BID, true};
};

TEST_F(HistoryTest, TicksAreMovedToKeepTheirDatesAscending) {
    const auto ten = march(4, 10);
    ticks.addToBack(ten, 1, 0);
    ticks.addToBack(ten, 2, 0);
    ticks.addToBack(ten - 1s, 3, 0);
    EXPECT_EQ(ticks.getDate(2), ten + 2ms);

    ticks.addToTop(ten + 1h, 4, 0);  // dropped: the first tick is on a whole second
    ticks.addToTop(ten, 5, 0);
    ticks.addToTop(ten + 1h, 6, 0);
    EXPECT_THAT(ticks.getTicksRaw(), ElementsAre(6, 5, 1, 2, 3));
    EXPECT_EQ(ticks.getDate(0), ten - 2ms);
}

TEST_F(HistoryTest, SerialsAreNeverReusedAndRawArraysFollowTheItems) {
    const auto& raw = ticks.getTicksRaw();
    for (int i = 1; i <= 5; ++i) ticks.addToBack(march(4, i), i, 10 * i);
    ticks.addToTop(march(3), 0, 0);
    EXPECT_EQ(ticks.getSerial(0), 6);
    EXPECT_EQ(ticks.getSerial(1), 1);

    ticks.removeLast(7);
    ticks.removeLast(4);
    ticks.removeFirst(2);
    EXPECT_THAT(raw, ElementsAre(2, 3));
    EXPECT_THAT(ticks.getVolumeRaw(), ElementsAre(20, 30));
    EXPECT_FALSE(ticks.hasData(2));

    ticks.removeFirst(7);
    ticks.addToBack(march(5), 9, 0);
    EXPECT_EQ(ticks.getSerial(0), 7);
    EXPECT_THAT(raw, ElementsAre(9));
}

TEST_F(HistoryTest, FindsTheItemThatCoversATime) {
    EXPECT_EQ(ticks.getPeriod(march(4)), 0);
    for (const int minute : {0, 5, 10}) ticks.addToBack(march(4, 10, minute), 1, 0);
    for (const auto& [minute, index] : {std::pair(-60, 0), {4, 0}, {5, 1}, {7, 1}, {120, 2}})
        EXPECT_EQ(ticks.getPeriod(march(4, 10, minute)), index) << minute;
}

TEST_F(HistoryTest, IntervalExtremesMatchAScanAfterEveryKindOfChange) {
    const auto history = sample::barHistory(sample::randomBars(400));
    std::mt19937 random(5);
    const auto below = [&](int limit) { return static_cast<int>(random() % static_cast<unsigned>(limit)); };
    const std::function<void()> changes[]{
        [&] { sample::tick(*history, 1 + below(2000) / 1e4); },
        [&] { sample::newBar(*history, Ohlc::flat(1.1)); },
        [&] { sample::prependBars(*history, 1, random()); },
        [&] { history->resetData(below(history->getLength())); },
        [&] {  // a reload to the same length
            history->removeLast(history->getLength() - 100);
            for (int i = 0; i < 100; ++i) sample::newBar(*history, Ohlc::flat(1 + below(2000) / 1e4));
        },
    };
    for (int round = 0; round < 600; ++round) {
        changes[below(round % 10 == 0 ? 5 : 3)]();
        const int first = below(300) - 20, end = below(history->getLength() + 200);
        double minimum = MaxMinCache::noMinimum, maximum = MaxMinCache::noMaximum;
        for (int i = first; i < end; ++i) {
            if (!history->hasData(i)) continue;
            minimum = std::min(minimum, history->getLow(i));
            maximum = std::max(maximum, history->getHigh(i));
        }
        ASSERT_EQ(history->getIntervalMinimum(first, end), minimum) << round;
        ASSERT_EQ(history->getIntervalMaximum(first, end), maximum) << round;
    }
}

TEST_F(HistoryTest, TicksChangeTheLastBarOrOpenOneAtThePreviousClose) {
    const auto tick = [&](CivilTime time, double price, double volume) {
        hours.addTick(time, time, price, volume);
    };
    tick(march(4, 10, 0, 5), 5, 5);
    tick(march(4, 10, 0, 20), 8, 8);
    tick(march(4, 10, 1, 10), 2, 3);
    EXPECT_EQ(hours.getDate(0), march(4, 10));
    EXPECT_EQ(barAt(hours, 0), (Ohlc{5, 8, 2, 2}));
    EXPECT_EQ(hours.getVolume(0), 11) << "the last volume of each minute counts";
    EXPECT_EQ(hours.getTypical(0), 4);
    EXPECT_EQ(hours.getMedian(0), 5);
    EXPECT_EQ(hours.getWeighted(0), 3.5);

    tick(march(4, 11, 30), 9, 1);
    EXPECT_EQ(barAt(hours, 1), Ohlc::flat(2));
    tick(march(4, 10, 59), 7, 2);
    EXPECT_THAT(hours.getCloseRaw(), ElementsAre(2, 7));
}

TEST_F(HistoryTest, BarsOutOfOrderAreIgnored) {
    for (const int hour : {10, 11, 11, 9}) hours.addToBack(march(4, hour), march(4, hour), Ohlc::flat(hour), 0);
    for (const int hour : {10, 12, 8}) hours.addToTop(march(4, hour), march(4, hour), Ohlc::flat(hour), 0);
    EXPECT_THAT(hours.getOpenRaw(), ElementsAre(8, 10, 11));
}

TEST_F(HistoryTest, HidesWhatBelongsToTheWeekendInNewYork) {
    const struct {
        const char* barSize;
        CivilTime utc;
        bool kept;
    } cases[]{
        {"m1", march(1, 21, 59), true},  {"m1", march(1, 22), false},  {"m1", march(2, 12), false},
        {"m1", march(3, 21, 59), false}, {"m1", march(3, 22), true},   {"m1", march(10, 20, 59), false},
        {"m1", march(10, 21), true},     {"H1", march(15, 21), false}, {"D1", march(7, 22), true},
        {"D1", march(8, 22), false},     {"D1", march(9, 22), false},  {"D1", march(10, 21), true},
        {"W1", march(8, 22), true},      {"M1", march(2, 22), true},
    };
    for (const auto& [barSize, utc, kept] : cases) {
        HistoryBarPrice history(sample::instrument(), *Period::fromBarSize(barSize), PriceType::BID, true);
        history.setWeekendDataMode(WeekendDataMode::Hide);
        history.addToBack(utc, flatPrice(utc, 1));
        EXPECT_EQ(history.bidHistory()->getLength(), kept) << barSize << " " << testing::PrintToString(utc);
        EXPECT_EQ(history.askHistory()->getLength(), kept);
    }
}

TEST_F(HistoryTest, FridaysTicksReachTheDayBar) {
    for (const auto mode : {WeekendDataMode::Hide, WeekendDataMode::MergeIntoMonday}) {
        days.removeLast(0);
        days.setWeekendDataMode(mode);
        days.addToBack(march(7, 17), march(7, 22), Ohlc::flat(5), 0);
        days.addTick(march(8, 16, 59), march(8, 21, 59), 6, 0);
        days.addTick(march(8, 17), march(8, 22), 9, 0);
        days.addTick(march(10, 16), march(10, 20), 1, 0);
        EXPECT_THAT(days.getCloseRaw(), ElementsAre(6));

        days.addTick(march(10, 17), march(10, 21), 7, 0);
        EXPECT_EQ(barAt(days, 1), mode == WeekendDataMode::Hide ? Ohlc::flat(6) : (Ohlc{9, 9, 1, 6}));
    }
}

TEST_F(HistoryTest, TheWeekendIsMergedIntoMondayAlikeHoweverTheBarsArrive) {
    const Ohlc thursdayToSunday[]{{5, 6, 4, 5}, {3, 9, 3, 4}, {4, 5, 1, 2}, {6, 7, 5, 7}};
    for (int firstLoaded = 0; firstLoaded < 4; ++firstLoaded) {
        SCOPED_TRACE(firstLoaded);
        days.removeLast(0);
        days.setWeekendDataMode(WeekendDataMode::MergeIntoMonday);
        for (int i = firstLoaded; i < 4; ++i)
            days.addToBack(march(7 + i, 17), march(7 + i, 22), thursdayToSunday[i], 10);
        // Each extension delivers again what lies before the first bar, and reaches one day further.
        for (int oldest = 2; oldest >= 0; --oldest)
            for (int i = 2; i >= oldest; --i)
                days.addToTop(march(7 + i, 17), march(7 + i, 22), thursdayToSunday[i], 10);

        ASSERT_EQ(days.getLength(), 2);
        EXPECT_EQ(barAt(days, 0), thursdayToSunday[0]);
        EXPECT_EQ(barAt(days, 1), (Ohlc{3, 9, 1, 7}));
        EXPECT_EQ(days.getVolume(1), 30);
        EXPECT_EQ(days.getMedian(1), 5);
    }

    hours.setWeekendDataMode(WeekendDataMode::MergeIntoMonday);
    hours.addToBack(march(9), march(9), {}, 0);
    EXPECT_EQ(hours.getLength(), 1) << "only days are merged";
}

TEST_F(HistoryTest, ABarPairShowsTheChosenSide) {
    const auto history = sample::barHistory({flatPrice(march(4), 1)});
    history->setPriceType(PriceType::ASK);
    EXPECT_THROW(history->setPriceType(PriceType::BOTH), std::invalid_argument);
    EXPECT_EQ(history->getPriceType(), PriceType::ASK);
    EXPECT_EQ(history->getClose(0), 2);
    EXPECT_THAT(history->getCloseRaw(), ElementsAre(2));
    EXPECT_EQ(history->getIntervalMinimum(0, 1), 2);
    EXPECT_EQ(history->getName(), "EUR/USD (1 minute)");
}

TEST_F(HistoryTest, ATickPairOfBothSidesCombinesOnlyTheExtremes) {
    const auto history = sample::tickHistory({flatPrice(march(4), 1), flatPrice(march(4), 5)});
    history->setPriceType(PriceType::BOTH);
    EXPECT_EQ(history->getMinimum(1), 5);
    EXPECT_EQ(history->getMaximum(1), 6);
    EXPECT_EQ(history->getIntervalMinimum(0, 2), 1);
    EXPECT_EQ(history->getIntervalMaximum(0, 2), 6);
    EXPECT_THROW(history->getTick(0), std::logic_error);
    EXPECT_THAT(history->getTicksRaw(), ElementsAre(1, 5));
    EXPECT_EQ(history->askHistory()->getDate(1), march(4) + 1ms);
}

}  // namespace
}  // namespace prices
