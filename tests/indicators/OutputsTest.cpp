// Output streams, text outputs, groups, drawn elements and the price fields.
#include <cmath>

#include "indicators/IndicatorFixture.h"
#include "indicators/elements/IndicatorLabel.h"
#include "indicators/elements/IndicatorLine.h"
#include "indicators/fields/HistoryVolumeTickWrapper.h"
#include "indicators/outputs/IndicatorOutput.h"
#include "indicators/outputs/IndicatorOutputGroupCandle.h"
#include "indicators/outputs/IndicatorTextOutput.h"

namespace indicators {
namespace {

// Checks what an output stream keeps for a period, such as its value, colour, break or bookmark,
// and how these follow when periods are added or trimmed. The tests write by period, trim with
// removeFirst and read back by the shifted index. The later ones read indicator groups and bar
// fields through the same calls as a price history. Each test gets its own history of 600 random
// bars, so its periods run from 0 to 599.
class OutputsTest : public IndicatorFixture {
protected:
    // growUp takes the length of the source and the extent is added to it, so an extent of 26
    // gives 626 periods.
    std::shared_ptr<IndicatorOutput> grownOutput(int extent = 0) {
        auto output = std::make_shared<IndicatorOutput>(history, IndicatorOutput::Settings{.extent = extent});
        output->growUp(history->getLength());
        return output;
    }

    std::shared_ptr<prices::HistoryBarPrice> history = sample::barHistory(sample::randomBars(600));
};

TEST_F(OutputsTest, OnlyFiniteValuesAreData) {
    const auto output = grownOutput();
    // Periods 600 and -1 lie just outside 0 to 599. Both writes are dropped, so the output stays
    // empty and the maximum is the marker for no data.
    output->setTick(600, 1);
    output->setTick(-1, 1);
    EXPECT_TRUE(output->isEmpty());
    EXPECT_EQ(output->getIntervalMaximum(0, 600), prices::MaxMinCache::noMaximum);

    // Minus zero is a value, while NaN and infinity leave their periods without data. getTick
    // still tells them apart from an untouched period: 0 was not written and reads 0, but 2 reads
    // NaN.
    output->setTick(1, -0.0);
    output->setTick(2, NAN);
    output->setTick(3, HUGE_VAL);
    output->setTick(4, -2);
    auto values = valuesOf(output);
    values.resize(5);
    EXPECT_EQ(values, (Values{{}, 0, {}, {}, -2}));
    EXPECT_EQ(output->getTick(0), 0);
    EXPECT_TRUE(std::isnan(output->getTick(2)));
    EXPECT_EQ(output->getIntervalMaximum(0, 600), 0);
    EXPECT_EQ(output->getIntervalMinimum(0, 600), -2);
}

TEST_F(OutputsTest, ExtremesFollowRewrittenValues) {
    const auto output = grownOutput();
    for (int p = 0; p < 600; ++p) output->setTick(p, 1);
    // The maximum is read between the writes, so a result cached by one read has to be renewed
    // after the next write.
    EXPECT_EQ(output->getIntervalMaximum(0, 600), 1);
    output->setTick(599, 2);
    EXPECT_EQ(output->getIntervalMaximum(0, 600), 2);
    output->setTick(130, 3);
    EXPECT_EQ(output->getIntervalMaximum(0, 600), 3);
    // The trim drops the 3 at period 130 and moves the 2 from 599 to 399. Growing back to 600 adds
    // periods without data, so the maximum falls to 2.
    output->removeFirst(200);
    output->growUp(600);
    EXPECT_EQ(output->getIntervalMaximum(0, 600), 2);
}

TEST_F(OutputsTest, PeriodsPastTheSourceHaveNoDate) {
    const auto output = grownOutput(26);
    EXPECT_EQ(output->getLength(), 626);
    EXPECT_EQ(output->getDate(610), CivilTime::of(1980, 1, 1));
    // The serial goes on past the last bar by 610 - 600 = 10, counted from the length and not from
    // the last index.
    EXPECT_EQ(output->getSerial(610), history->getSerial(599) + 10);
    EXPECT_EQ(grownOutput(-26)->getLength(), 574);
    // An extent below minus the source length gives length 0, not -100.
    EXPECT_EQ(grownOutput(-700)->getLength(), 0);
}

TEST_F(OutputsTest, LooksAndBookmarksMoveWithATrim) {
    const auto output = grownOutput();
    // Colour 0 counts as defined, so a colour that is set must be kept apart from one that is not.
    output->setPeriodColor(70, 0);
    // A break may lie beyond the 600 periods. It is kept and moves with the trim, from 700 to 640.
    output->setBreak(700, true);
    output->setBookmark(3, 50);
    output->setBookmark(4, 80);
    output->removeFirst(60);
    EXPECT_TRUE(output->isPeriodColorDefined(10));
    EXPECT_FALSE(output->isPeriodColorDefined(70));
    EXPECT_TRUE(output->getBreak(640));
    // Bookmark 3 pointed at period 50, which is among the 60 removed, so it reads -1 like one that
    // was not set. Bookmark 4 moves from 80 to 20.
    EXPECT_EQ(output->getBookmark(3), -1);
    EXPECT_EQ(output->getBookmark(4), 20);

    output->clear();
    EXPECT_FALSE(output->isPeriodColorDefined(10));
    EXPECT_EQ(output->getBookmark(4), -1);
}

TEST_F(OutputsTest, ATextReplacesTheWholeItem) {
    IndicatorTextOutput texts({.extent = 2});
    texts.growUp(10);
    texts.setData(5, {1.25, "a", "tip", 0xFF0000});
    // The second item has no tip and no colour, and those of the first must not show through.
    texts.setData(5, {1.5, "b"});
    // Ten periods and an extent of 2 give indexes 0 to 11, so 12 is dropped. After the trim it
    // would have been at 10, which is checked below.
    texts.setData(12, {1, "outside"});
    texts.removeFirst(2);
    EXPECT_EQ(texts.getLength(), 10);
    EXPECT_EQ(texts.getPeriodLabel(3) + texts.getPeriodTip(3), "b");
    EXPECT_FALSE(texts.hasPeriodColor(3));
    EXPECT_FALSE(texts.hasData(10));
}

TEST_F(OutputsTest, LinesAndLabelsHaveSeparateIds) {
    IndicatorElementCollection elements;
    elements.addElement(std::make_shared<IndicatorLine>(1));
    elements.addElement(std::make_shared<IndicatorLabel>(1));
    elements.removeElement(1, IndicatorElementType::Line);
    // No label has the id 2, so this removes nothing. The remaining label then moves up to index
    // 0.
    elements.removeElement(2, IndicatorElementType::Label);
    EXPECT_EQ(elements.findElement(1, IndicatorElementType::Line), nullptr);
    EXPECT_EQ(elements.findElement(1, IndicatorElementType::Label), elements.getElement(0));
    EXPECT_EQ(elements.getElement(1), nullptr);
}

TEST_F(OutputsTest, ACandleGroupIsABarHistory) {
    const auto instance = compute("OBOS", history);
    const auto candles = std::dynamic_pointer_cast<IndicatorOutputGroupCandle>(instance->groups().at(0));
    EXPECT_EQ(candles->getGrouping(), period("m1"));
    EXPECT_GT(candles->getHigh(300), candles->getLow(300));
    EXPECT_EQ(candles->getMaximum(300), candles->getHigh(300));
    // The end of an interval is exclusive, so 300 to 301 covers one candle.
    EXPECT_EQ(candles->getIntervalMinimum(300, 301), candles->getLow(300));
    EXPECT_TRUE(candles->openStream()->isInGroup());

    const auto heikinAshi = compute("HA", history);
    const HistoryTickWrapper close(std::dynamic_pointer_cast<prices::IHistoryBar>(heikinAshi->groups().at(0)),
                                   PriceField::close);
    EXPECT_EQ(close.info(), prices::HistoryInfo(prices::HistorySourceType::INDIGROUP, "HA", "HA.close"));
}

TEST_F(OutputsTest, FieldsShowTheBarsAsTheyAreNow) {
    const auto bars = sample::barHistory(sample::barsOf({{2, 5, 1, 3}}));
    const std::pair<const char*, double> cases[]{{"open", 2},       {"high", 8},           {"low", 1},
                                                 {"close", 8},      {"typical", 17.0 / 3}, {"median", 4.5},
                                                 {"weighted", 6.25}};
    for (const auto& [id, value] : cases) {
        const HistoryTickWrapper field(bars, priceFieldFromId(id).value());
        const auto& raw = field.getTicksRaw();
        // The tick at 8 lifts the high from 5 to 8 and sets the close to 8, which makes typical (8
        // + 1 + 8) / 3 and weighted (8 + 1 + 2 * 8) / 4 = 6.25. Repeating it leaves the prices
        // alone, so the expected values hold in each round.
        sample::tick(*bars, 8, 7);
        EXPECT_DOUBLE_EQ(field.getTick(0), value) << id;
        EXPECT_DOUBLE_EQ(raw[0], value) << id;
        EXPECT_DOUBLE_EQ(field.getIntervalMaximum(0, 1), value) << id;
        EXPECT_EQ(field.info().sourceId(), id);
    }
    const HistoryVolumeTickWrapper volume(bars);
    // Seven rounds of ticks leave 7 and not a sum of 49.
    EXPECT_EQ(volume.getIntervalMaximum(0, 1), 7);
    EXPECT_EQ(volume.getGrouping(), period("m1"));
    EXPECT_EQ(HistoryVolumeTickWrapper(sample::tickHistory(sample::barsOfCloses({1}))).getTicksRaw()[0], 100);
}

}  // namespace
}  // namespace indicators
