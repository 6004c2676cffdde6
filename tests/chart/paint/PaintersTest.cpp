/*
 * Checks what each series and group painter draws, by turning the recorded commands into text and
 * comparing them line by line. The fixture supplies a small plot with simple coordinates; its
 * helpers build an output, paint it through the factories and return the filtered commands. The
 * later tests leave that pattern and cover crowded charts, reuse of text objects, series that
 * follow the options, and the main history of a collection. Expected coordinates depend on the
 * plot's scale, so a change to it affects nearly all of them.
 */
#include <gmock/gmock.h>

#include <cmath>

#include "chart/ChartResources.h"
#include "chart/Plot.h"
#include "chart/control/BrelixHost.h"
#include "chart/frames/IdenticalPeriodConverter.h"
#include "chart/options/ChartOptionId.h"
#include "chart/paint/GroupPainterFactory.h"
#include "chart/paint/PainterFactory.h"
#include "chart/paint/TextOutputPainter.h"
#include "chart/series/ChartSeriesCollection.h"
#include "chart/series/PriceChartSeriesFactory.h"
#include "chart/series/SeriesLooks.h"
#include "config/options/Options.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/outputs/IndicatorOutput.h"
#include "indicators/outputs/IndicatorOutputGroupChannel.h"
#include "indicators/outputs/IndicatorTextOutput.h"
#include "indicators/registry/IndicatorFactory.h"
#include "stage/TestStage.h"

namespace chart {
namespace {

using indicators::IndicatorOutput;
using indicators::LineType;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using Factory = PriceChartSeriesFactory;
using Lines = std::vector<std::string>;

// Stands for a period without a value in the lists below.
const double gap = std::nan("");

// 100 x 100 pixels that show the bars 0 to 9 and the prices 0 to 100: bar i is at x = 10 i + 5, price p at y = 100
// - p.
class Painters : public testing::Test {
protected:
    Painters() { plot.xframe->scaleCustom(0, 10); }

    // One rising bar, one falling and one that closes where it opened, then flat bars at 50 up to
    // 20 bars, so there is data beyond the visible ten. It is static because the plot member is
    // initialised with it.
    static std::shared_ptr<prices::HistoryBarPrice> someBars() {
        std::vector<prices::Ohlc> bars{{40, 70, 30, 60}, {60, 65, 45, 50}, {50, 55, 45, 50}};
        bars.resize(20, prices::Ohlc::flat(50));
        return prices::sample::barHistory(prices::sample::barsOf(bars));
    }
    // The output first grows to the length of the history, because values can be set just for
    // periods that exist. Periods after the given values remain without data, which ends a line
    // there.
    std::shared_ptr<IndicatorOutput> output(const std::vector<double>& values, LineType type = LineType::LINE) {
        auto result =
            std::make_shared<IndicatorOutput>(plot.history, IndicatorOutput::Settings{.color = 0xAA, .type = type});
        result->setWidth(1);
        result->growUp(plot.history->getLength());
        for (int i = 0; i < std::ssize(values); ++i) result->setTick(i, values[static_cast<std::size_t>(i)]);
        return result;
    }
    // Paints the bars from the first index up to, but not including, the second; -1 means up to
    // the end. The graphics are cleared first, so each call returns its own commands alone.
    Lines painted(const ChartSeries& series, int from = 0, int to = -1, bool selected = false) {
        layer->graphics().clear();
        PainterFactory::getPainter(series).paint(layer->graphics(), series, plot.converter, periods, from, to,
                                                 selected);
        return drawn();
    }
    Lines painted(const std::shared_ptr<IndicatorOutput>& values, int from = 0, int to = -1) {
        return painted(*Factory::createIndicatorSeries(values), from, to);
    }
    Lines band(const std::shared_ptr<IndicatorOutput>& first, const std::shared_ptr<IndicatorOutput>& second) {
        const indicators::IndicatorOutputGroupChannel group("id", "label", first, second, 0xCC, 0.2);
        layer->graphics().clear();
        GroupPainterFactory::getPainter(group)->paint(layer->graphics(), group, plot.converter, periods, 0, -1,
                                                      false);
        return drawn();
    }
    Lines drawn() {
        // An empty graphics object is answered with an empty list before its drawing is
        // dereferenced. The commands that merely close a stroke or fill are dropped to keep the
        // expected lists short.
        auto lines = layer->graphics().empty() ? Lines() : stage::DrawingText::of(*layer->graphics().drawing());
        std::erase_if(lines, [](auto& line) { return line == "no stroke" || line == "end fill"; });
        return lines;
    }

    stage::TestStage screen;
    ChartResources resources;
    // Order matters in these members: the converter below takes its history from the plot, and the
    // screen and resources outlive both.
    Plot plot{someBars(), {100, 100, 10}};
    IdenticalPeriodConverter periods{plot.history};
    std::shared_ptr<stage::DisplayObject> layer = stage::make<stage::DisplayObject>();
};

TEST_F(Painters, ALineJoinsNeighboursAndMergesEqualValues) {
    EXPECT_THAT(painted(output({10, 10, 10, 20})),
                ElementsAre("stroke 0000aa 1", "move 5 90", "line 25 90", "line 35 80"));
    // A value with gaps on both sides, or at the end after a gap, has no neighbour to join, so 10
    // and 40 draw nothing.
    EXPECT_THAT(painted(output({10, gap, 20, 30, gap, 40})),
                ElementsAre("stroke 0000aa 1", "move 25 80", "line 35 70"));

    const auto values = output({10, 20, 30, 40, 50});
    // The break removes the segment that leads to bar 2, from x = 15 to 25. The colour of a period
    // applies to the segment that ends there, so 25 to 35 is drawn in the other colour and the
    // line then starts again in its own.
    values->setBreak(2, true);
    values->setPeriodColor(3, 0xBB);
    EXPECT_THAT(painted(values),
                ElementsAre("stroke 0000aa 1", "move 5 90", "line 15 80", "stroke 0000bb 1", "move 25 70",
                            "line 35 60", "stroke 0000aa 1", "move 35 60", "line 45 50"));
    values->setStyle(indicators::LineStyle::None);
    EXPECT_THAT(painted(values), IsEmpty());
}

TEST_F(Painters, BodyAndTailOfALineMeetWithoutGapOrOverlap) {
    const auto values = output({10, 20, 20, 40});
    EXPECT_THAT(painted(values, 0, 3), ElementsAre("stroke 0000aa 1", "move 5 90", "line 15 80", "line 25 80"));
    // Bar 3 is outside the first part, so the segment from bar 2 to bar 3 belongs to the tail.
    // Starting the tail at bar 3's own point would leave a hole from x = 25 to 35.
    EXPECT_THAT(painted(values, 3), ElementsAre("stroke 0000aa 1", "move 25 80", "line 35 60"));
    // Selection makes the line one pixel wider.
    EXPECT_THAT(painted(*Factory::createIndicatorSeries(values), 3, -1, true), Contains("stroke 0000aa 2"));
}

TEST_F(Painters, CandlesLieOnWholePixels) {
    // The body of bar 0 runs from price 60 to 40, y = 40 to 60, and is 21 high because both edge
    // rows count. Its tail from 70 to 30 is 40 high without the extra row. Heights are at least 1,
    // so a flat bar remains visible, and an unchanged close takes the rising colour.
    EXPECT_THAT(painted(*Factory::createPriceSeries(plot.history, ChartMode::CANDLE), 0, 4),
                ElementsAre("fill 4fddb8", "rect 1 40 8 21", "fill 4fddb8", "rect 5 30 1 40",    // rising
                            "fill f4654f", "rect 11 40 8 11", "fill f4654f", "rect 15 35 1 20",  // falling
                            "fill 4fddb8", "rect 21 50 8 1", "fill 4fddb8", "rect 25 45 1 10",   // unchanged
                            "fill 4fddb8", "rect 31 50 8 1", "fill 4fddb8", "rect 35 50 1 1"));  // flat

    plot.converter.setCellSize(3);
    // Ten bars of 3 pixels need a width of 30. In so narrow a cell the body is left out and the
    // tail alone is drawn.
    plot.converter.setWidth(30);
    plot.xframe->scaleCustom(0, 10);
    EXPECT_THAT(painted(*Factory::createPriceSeries(plot.history, ChartMode::CANDLE), 0, 1),
                ElementsAre("fill 4fddb8", "rect 1 30 1 40"));
}

TEST_F(Painters, BarsHaveTheOpenLeftAndTheCloseRight) {
    const auto bars = Factory::createPriceSeries(plot.history, ChartMode::BAR);
    // Strokes are 2 thick and centred on the price: the open at 40 covers y = 59 to 61, the close
    // at 60 covers 39 to 41. Both arms overlap the stem at x = 4 to 6, so no corner is left open.
    EXPECT_THAT(painted(*bars, 0, 1), ElementsAre("fill 4fddb8", "rect -1 59 7 2", "fill 4fddb8", "rect 4 39 7 2",
                                                  "fill 4fddb8", "rect 4 29 2 42"));
    // Bar 2 closes where it opened and gets the falling colour here, unlike the candles, which
    // give it the rising one.
    EXPECT_THAT(painted(*bars, 2, 3), Contains("fill f4654f"));
}

TEST_F(Painters, TheCloseLineRunsThroughTheRightEdgesOfTheBars) {
    const auto lines = Factory::createPriceSeries(plot.history, ChartMode::LINE);
    // High, low and close take three commands each.
    EXPECT_EQ(painted(*lines, 0, 1).size(), 9u);
    config::Options::setValue(ChartOptionId::ShowHighLine, false);
    config::Options::setValue(ChartOptionId::ShowLowLine, false);
    // The close of bar 0 sits at its right edge, x = 10, and the line goes on to bar 1 at x = 20
    // although the range ends before bar 1. The same series object is painted again, so the
    // options take effect without a new series.
    EXPECT_THAT(painted(*lines, 0, 1), ElementsAre("stroke f1f4f8 2", "move 10 40", "line 20 50"));
}

TEST_F(Painters, AHistogramGrowsFromZeroAndIsCutAtTheBottom) {
    // Moves the visible prices to -20 to 80, so that y = 80 - p and zero lies at y = 80. The value
    // -50 would reach y = 130 and is cut at 100, which leaves a height of 20. The gap draws no bar
    // but does not interrupt the zero line.
    plot.yframe->shift(-20);
    const auto values = output({30, gap, -50}, LineType::BAR);
    values->setPeriodColor(2, 0xBB);
    EXPECT_THAT(painted(values, 0, 3), ElementsAre("stroke 0000aa 0", "move 5 80", "line 35 80", "fill 0000aa",
                                                   "rect 1 50 8 30", "fill 0000bb", "rect 21 80 8 20"));
}

TEST_F(Painters, DrawsDotsDashesRangesAndAreas) {
    // A finite but enormous value is skipped just like a gap, so no circle is placed far outside
    // the canvas.
    EXPECT_THAT(painted(output({30, gap, 1e30}, LineType::DOT)), ElementsAre("fill 0000aa", "circle 5 70 1"));

    HorizontalLineChartSeries dashes;
    dashes.history = output({gap, 30});
    EXPECT_THAT(painted(dashes), ElementsAre("stroke 000000 0", "move 10 70", "line 20 70"));

    VerticalLineChartSeries ranges;
    ranges.history = output({10, 60});
    ranges.historyTo = output({20, 50});
    // Applies where the first value is the larger one: 60 against 50 in bar 1, but not 10 against
    // 20 in bar 0. Painting the clone shows that the copy carries both histories and this colour.
    ranges.colorFromMore = 0xBB;
    EXPECT_THAT(painted(*ranges.clone()), ElementsAre("stroke 000000 0", "move 5 90", "line 5 80",
                                                      "stroke 0000bb 0", "move 15 40", "line 15 50"));

    AreaChartSeries area;
    area.history = output({10, 20});
    EXPECT_THAT(painted(area), ElementsAre("stroke 000000 1", "fill gradient", "move 5 90", "line 15 80",
                                           "line 15 100", "line 5 100", "line 5 90"));
    // These values lie below the canvas, at y = 110 and 120, so no area remains.
    area.history = output({-10, -20});
    EXPECT_THAT(painted(area), IsEmpty());
}

TEST_F(Painters, ABandChangesItsColourWhereItsEdgesCross) {
    const auto first = output({60, 40}), second = output({40, 60});
    second->setPeriodColor(1, 0xDD);
    // The edges swap places halfway, at x = 10 and price 50, and the band is split there into two
    // shapes. The crossing point appears twice because both edges end in it. The colour given to
    // the second output for bar 1 starts at the crossing, not at the bar.
    EXPECT_THAT(band(first, second), ElementsAre("fill 0000cc 0.2", "move 5 60", "line 5 40", "line 10 50",
                                                 "line 10 50", "line 5 60", "fill 0000dd 0.2", "move 10 50",
                                                 "line 10 50", "line 15 60", "line 15 40", "line 10 50"));
}

TEST_F(Painters, ABandEndsAtTheEdgesOfTheCanvas) {
    EXPECT_THAT(band(output({200, 210}), output({150, 160})), IsEmpty());
    // One edge lies above the canvas and the other below, so the band fills the full height from y
    // = 0 to 100 instead of disappearing.
    EXPECT_THAT(band(output({200, 210}), output({-50, -60})),
                ElementsAre("fill 0000cc 0.2", "move 5 100", "line 5 0", "line 15 0", "line 15 100", "line 5 100"));
}

TEST_F(Painters, ACrowdedChartDrawsPerPixelColumnAndLosesNoExtreme) {
    auto closes = std::vector<double>(5000, 50);
    // The wobble makes neighbouring bars differ, so the number of commands cannot stay small
    // merely by merging equal values.
    for (std::size_t i = 0; i < closes.size(); ++i) closes[i] += std::sin(static_cast<double>(i));
    closes[2345] = 90;
    Plot crowded(prices::sample::barHistory(prices::sample::barsOfCloses(closes)), {100, 100, 10});
    for (const auto mode : {ChartMode::CANDLE, ChartMode::BAR, ChartMode::LINE}) {
        const auto series = Factory::createPriceSeries(crowded.history, mode);
        auto& target = layer->graphics();
        target.clear();
        PainterFactory::getPainter(*series).paint(target, *series, crowded.converter,
                                                  IdenticalPeriodConverter(crowded.history), 0);
        // With 5000 bars on 100 pixels the limit allows about seven commands per column, far fewer
        // than one per bar. The single close of 90 must still reach y = 10; the tolerance leaves
        // room for the line's thickness.
        EXPECT_LT(target.drawing()->size(), 700u);
        EXPECT_NEAR(target.bounds().y, 10, 2.1);
    }
}

TEST_F(Painters, TextsAreReusedAndRemovedWithTheirPeriodOrOutput) {
    using namespace indicators;
    const auto host = std::make_shared<BrelixHost>(screen.ports.ports, nullptr, nullptr, nullptr);
    const auto instance =
        IndicatorFactory::getInst().findIndicator("FRACTAL")->createInstance(plot.history, host, {}).value();
    IndicatorTextOutput texts(
        {.fontSize = 16, .horzAlign = IndiTextHorzAlign::LEFT, .vertAlign = IndiTextVertAlign::TOP});
    texts.growUp(20);
    for (const int period : {0, 3, 11}) texts.setData(period, {.price = 50, .label = std::to_string(period)});
    TextOutputPainter painter;
    painter.setOutputLayer(layer);
    // One whole paint cycle. Texts that were not painted between beginPaint and endPaint are
    // removed at the end, so passing false imitates an output that is gone.
    const auto repaint = [&](bool shown) {
        painter.beginPaint();
        if (shown) painter.paint(texts, *instance, plot.converter, periods, 0, -1, false);
        painter.endPaint();
        return screen.visibleTexts(*layer);
    };

    // Bar 11 lies outside the ten visible bars.
    EXPECT_THAT(repaint(true), ElementsAre("0", "3"));
    const auto third = layer->children()[1];
    // Left and top alignment place the text beside and above its anchor at (35, 50), here by 8 and
    // 20 pixels plus a margin of 2 each.
    EXPECT_EQ(third->position(), base::Point(35 - 8 - 2, 50 - 20 - 2));
    plot.xframe->shift(2);
    EXPECT_THAT(repaint(true), ElementsAre("3", "11"));
    // After moving two bars on, the text of bar 3 is the same object as before, moved to the front
    // of the list because the text of bar 0 has gone.
    EXPECT_EQ(layer->children()[0], third);
    EXPECT_THAT(repaint(false), IsEmpty());
    EXPECT_THAT(layer->children(), IsEmpty());
}

TEST_F(Painters, ASeriesFollowsTheOptionsUntilItIsReleased) {
    // The cast relies on the factory returning candles for bar data in this mode.
    const auto series =
        std::static_pointer_cast<CandleChartSeries>(Factory::createPriceSeries(plot.history, ChartMode::CANDLE));
    const auto copy = std::static_pointer_cast<CandleChartSeries>(series->clone());
    // The factory must cope with a series that has ceased to exist: the option changes below may
    // neither touch it nor report it.
    Factory::createPriceSeries(plot.history, ChartMode::BAR);  // destroyed without a release
    std::vector<ChartSeries*> changed;
    const auto subscription = Factory::addSeriesListener([&](auto& event) { changed.push_back(&event.series); });

    config::Options::setValue(ChartOptionId::AscCandleColor, 1);
    // From here on the series keeps its colour, so the later value 2 has no effect and the
    // listener hears of one change in total. The clone was not made by the factory and does not
    // follow the options at all.
    Factory::releaseSeries(*series);
    config::Options::setValue(ChartOptionId::AscCandleColor, 2);
    EXPECT_EQ(series->ascendingColor, 1u);
    EXPECT_EQ(copy->ascendingColor, 0x4FDDB8u);
    EXPECT_THAT(changed, ElementsAre(series.get()));
}

TEST_F(Painters, TheMainHistoryOfACollectionIsNoOverlay) {
    const auto ticks = prices::sample::tickHistory(prices::sample::randomBars(3));
    const auto overlay = Factory::createPriceSeries(ticks, ChartMode::CANDLE);
    // Ticks have no open, high or low to draw a candle from, so a line is chosen whatever mode is
    // asked for.
    EXPECT_EQ(overlay->displayKind(), DisplayKind::Line);
    overlay->isOverlay = true;
    ChartSeriesCollection collection;
    collection.add(overlay);
    // As long as the overlay is the one series in the collection, its history still has to serve
    // as the main one. The first series that is no overlay takes over that role.
    EXPECT_EQ(collection.mainHistory(), ticks);
    collection.add(Factory::createPriceSeries(plot.history, ChartMode::BAR));
    EXPECT_EQ(collection.mainHistory(), plot.history);
    collection.setMainHistory(ticks);
    // The check is made on the clone, which reports the bars even though the tick history was set
    // on the collection just before.
    EXPECT_EQ(collection.clone()->mainHistory(), plot.history);
}

}  // namespace
}  // namespace chart
