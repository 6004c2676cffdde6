#include <cmath>

#include <gmock/gmock.h>

#include "base/Convertor.h"
#include "chart/ChartFixture.h"
#include "chart/area/ChartCorner.h"
#include "chart/elements/indicators/IndicatorConfig.h"
#include "chart/elements/lines/HLine.h"
#include "chart/elements/settings/LineSettings.h"
#include "chart/labels/VTag.h"

namespace chart {
namespace {

using testing::DoubleNear;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pointwise;

struct ChartAreas : ChartFixture {
    std::vector<double> shares() {
        stage.settle();
        std::vector<double> result;
        for (const auto* each : control->getAreas()) {
            if (each->visible()) result.push_back(control->calcAreaPercentHeight(*each));
        }
        return result;
    }
    static auto areAbout(std::vector<double> percents) { return Pointwise(DoubleNear(0.5), std::move(percents)); }
    std::vector<std::string> indicatorIds() const {
        std::vector<std::string> ids;
        for (const auto& each : elements().getIndicatorElements())
            ids.push_back(each->instance()->getIndicator()->getName());
        return ids;
    }
    void limitToSymbol(IndicatorElement& element, std::string symbol) {
        element.setConfig(IndicatorConfig::createFromElement(element).clone());
        element.config()->sourceSymbol = std::move(symbol);
    }
};

TEST_F(ChartAreas, ANewAreaTakesAQuarterOfTheOthersAndGivesItsHeightToThePrices) {
    load();
    const auto rsi = addIndicator("RSI");
    EXPECT_THAT(shares(), areAbout({80, 20}));
    EXPECT_EQ(area(1).areaName(), rsi->getName());
    addIndicator("MACD");
    EXPECT_THAT(shares(), areAbout({64, 16, 20}));
    EXPECT_EQ(canvas(1).y(), 0);
    EXPECT_EQ(canvas(2).y(), 5);

    int hides = 0;
    const auto counting = control->subscribe(ChartDisplayEvent::CHART_AREA_HIDE, [&](auto&) { ++hides; });
    elements().removeIndicatorTree(rsi);
    EXPECT_THAT(shares(), areAbout({80, 20}));
    EXPECT_EQ(hides, 1);
    EXPECT_EQ(canvas(1).y(), 0);
}

TEST_F(ChartAreas, AllPriceAxesHaveRoomForTheWidestLabel) {
    load();
    addIndicator("OBOS");
    stage.settle();
    EXPECT_EQ(canvas(0).width(), canvas(1).width());
    auto& axis = *area(1).getVRule();
    ASSERT_FALSE(axis.labels().empty());
    for (const auto& label : axis.labels())
        EXPECT_LE(label->x() + label->getWidth(), axis.width()) << label->getText();
}

TEST_F(ChartAreas, TheTagOfALineNearbyDoesNotCoverThePriceAndThePriceNotTheCursor) {
    load();
    priceArea().getVRule()->addTag(std::make_shared<VTag>(TagType::CURSOR_DATA));
    addDrawing<HLine, HorzLineSettings>([&](HorzLineSettings& line) {
        line.rate = PriceUtils::getLatestPrice(history());
        line.showRuleTag = true;
    });
    const auto levels = [&] {
        std::vector<TagLevel> levels;
        for (const auto& tag : priceArea().getVRule()->tags()) levels.push_back(tag->level());
        return levels;
    };
    const auto expected = ElementsAre(TagLevel::LINE, TagLevel::PRICE, TagLevel::PRICE, TagLevel::CURSOR);
    EXPECT_THAT(levels(), expected);
    quote(PriceUtils::getLatestPrice(history()));
    EXPECT_THAT(levels(), expected);
}

TEST_F(ChartAreas, StoredHeightsMayBeAnything) {
    load();
    addIndicator("RSI");
    addIndicator("MACD");
    const double nan = std::nan(""), third = 100.0 / 3;
    const std::pair<std::vector<double>, std::vector<double>> cases[] = {
        {{30, 20}, {50, 30, 20}},
        {{30}, {43.8, 26.2, 30}},
        {{30, 20, 10}, {third, third, third}},
        {{nan, 20}, {third, third, third}},
        {{-30, 20}, {third, third, third}},
        {{1e308, 1e308}, {third, third, third}},
    };
    for (const auto& [stored, expected] : cases) {
        control->setAreasHeight(stored);
        EXPECT_THAT(shares(), areAbout(expected));
    }
    control->setAreasHeight({70, 50});
    stage.settle();
    EXPECT_EQ(canvas().height(), ChartArea::CANVAS_MIN_HEIGHT);
}

TEST_F(ChartAreas, AnAreaOfAnotherSymbolIsHiddenAndComesBackWithItsHeight) {
    load();
    limitToSymbol(*addIndicator("RSI"), "EUR/USD");
    addIndicator("MACD");
    control->setAreasHeight({30, 20});

    for (int round = 0; round < 2; ++round) {
        load(prices::sample::randomBars(300, {.price = 150}), "m1", "USD/JPY");
        control->pruneAreas();
        EXPECT_THAT(shares(), areAbout({80, 20}));
    }
    load();
    control->pruneAreas();
    EXPECT_THAT(shares(), Pointwise(DoubleNear(1), std::vector{50.0, 30.0, 20.0}));
}

TEST_F(ChartAreas, ADividerIsGrabbedFromBesideItsBar) {
    load();
    addIndicator("RSI");
    stage.settle();
    int steps = 0;
    const auto counting = control->subscribe(ChartDisplayEvent::AREA_RESIZE, [&](auto&) { ++steps; });
    const auto dragUp = [&](double belowBar) {
        const double before = area(1).height();
        stage.press({200, area(1).y() + belowBar});
        stage.moveTo({230, area(1).y() + belowBar - 40});
        stage.release();
        stage.settle();
        return area(1).height() - before;
    };
    const int first = window().first();
    EXPECT_EQ(dragUp(10), 40);
    EXPECT_EQ(dragUp(60), 0);
    EXPECT_EQ(steps, 1);
    EXPECT_EQ(window().first(), first);

    stage.press({200, area(1).y() + 10});
    chart->view()->removeFromParent();
    stage.moveTo({200, area(1).y()});
    EXPECT_EQ(steps, 1) << "the page has closed under the finger";
}

TEST_F(ChartAreas, ASidewaysDragBesideADividerBelongsToWhatLiesThere) {
    load();
    addIndicator("RSI");
    stage.settle();
    const auto drag = [&](double y) {
        stage.press({200, y});
        for (const double way : {3, 30, 60}) stage.moveTo({200 + way, y + way / 15});
        stage.release();
        stage.settle();
    };
    const double height = area(1).height();
    const int bars = window().length(), first = window().first();
    drag(area(1).y() + 5);
    EXPECT_LT(window().first(), first);
    EXPECT_EQ(window().length(), bars);
    drag(priceArea().height() - 5);  // on the time axis
    EXPECT_GT(window().length(), bars);
    EXPECT_EQ(area(1).height(), height);
}

TEST_F(ChartAreas, AllAreasShareTheBarsAndEachFitsItsOwnValues) {
    load();
    const auto rsi = addIndicator("RSI")->instance()->getOutput(0);
    stage.settle();
    stage.drag(canvas(1), {150, 0});
    EXPECT_LT(window().last(), 298);
    EXPECT_EQ(pointOf(250, 0).x, pointOf(250, 0, 1).x);
    const double low = rsi->getIntervalMinimum(window().first(), window().last());
    const double high = rsi->getIntervalMaximum(window().first(), window().last());
    EXPECT_DOUBLE_EQ(area(1).yframe()->min(), low - (high - low) * 0.05);
    EXPECT_EQ(area(1).yframe()->digits(), rsi->getPrecision());
    EXPECT_EQ(area(1).getHRule(), nullptr);
}

TEST_F(ChartAreas, AHostCanWidenTheScaleAndIsNotifiedOfEachZoomNewestListenerFirst) {
    struct Listener : IScaleListener {
        Listener(std::string& calls, char name) : calls(calls), name(name) {}
        void onXScaled() override { calls += name; }
        std::string& calls;
        char name;
    };
    load(1000);
    auto scale = *priceArea().saveScale();
    scale.maxValue += 0.005;
    priceArea().applyScale(scale);
    EXPECT_EQ(converter().ylast(), scale.maxValue);
    EXPECT_EQ(window().first(), scale.firstPeriod);

    std::string calls;
    Listener a(calls, 'a'), b(calls, 'b');
    control->addScaleListener(&a);
    control->addScaleListener(&b);
    control->fitFull();
    EXPECT_EQ(calls, "ba");
    EXPECT_NEAR(window().first(), ChartControl::PRELOAD_GAP, 8);
    EXPECT_GT(window().last(), 1000);
}

TEST_F(ChartAreas, PriceLabelsDropTheFractionOfAPipAndTagsKeepIt) {
    load();
    EXPECT_EQ(priceArea().getVRule()->labelFormatter()->format(1.08432), "1.0843");
    EXPECT_EQ(priceArea().getVRule()->tagLabelFormatter()->format(1.08432), "1.08432");
}

TEST_F(ChartAreas, AnIndicatorsLabelsAreNotRoundedInAQuietMarket) {
    auto bars = prices::sample::randomBars(300);
    for (auto& bar : bars) bar.bid = prices::Ohlc::flat(1.1 + (bar.bid.close - 1.1) / 10);
    load(bars);
    addIndicator("AO");
    control->setAreasHeight({200});
    stage.settle();
    const auto& axis = *area(1).getVRule();
    EXPECT_GT(axis.getYCoords().size(), 3u);
    for (const double level : axis.getYCoords())
        EXPECT_NEAR(std::stod(axis.labelFormatter()->format(level)), level, 1e-9);
}

TEST_F(ChartAreas, RoundingErrorsOfAnIndicatorAreNotMagnified) {
    std::vector<double> closes;
    for (int i = 0; i < 300; ++i) closes.push_back(i < 100 ? 1.1 + i % 7 * 0.0001 : 1.1);
    load(prices::sample::barsOfCloses(closes));
    addIndicator("RSI");  // on unchanged prices its values differ by less than a billionth
    stage.settle();
    EXPECT_LE(area(1).getVRule()->labelFormatter()->format(50).size(), std::string("50.0000").size());
}

TEST_F(ChartAreas, IndicatorsOnIndicatorsFollowANewHistoryWhateverTheirAreas) {
    load();
    addIndicator("RSI", PriceUtils::convertHistory(control->getHistory(), prices::HistoryInfo::HIGH));
    const auto rsi = addIndicator("RSI");
    addIndicator("MVA", rsi->instance()->getOutput(0), &priceArea());
    control->setAreasHeight({30, 10});

    load(prices::sample::randomBars(200, {.period = {5, prices::PeriodUnit::MINUTE}, .seed = 9}), "m5");
    const auto recreated = elements().getIndicatorElements();
    ASSERT_THAT(indicatorIds(), ElementsAre("RSI", "RSI", "MVA"));
    EXPECT_EQ(recreated[0]->instance()->source()->info(), prices::HistoryInfo::HIGH);
    EXPECT_EQ(recreated[2]->instance()->sourceIndicator(), recreated[1]->instance());
    EXPECT_THAT(shares(), areAbout({60, 30, 10}));
    quote(1.1, 5);
    EXPECT_TRUE(recreated[2]->instance()->getOutput(0)->hasData(200));
}

TEST_F(ChartAreas, TicksDropTheIndicatorsThatNeedBarsButNoDrawingOfThePriceArea) {
    load();
    addIndicator("SAR");
    const auto atr = addIndicator("ATR");
    addIndicator("MVA", atr->instance()->getOutput(0), &area(1));
    addIndicator("RSI");
    const auto line = addDrawing<HLine, HorzLineSettings>([](auto& settings) { settings.rate = 1.1; });

    load(prices::sample::randomBars(200), "t1");
    EXPECT_THAT(indicatorIds(), ElementsAre("RSI"));
    EXPECT_EQ(control->getAreas().size(), 2u);
    EXPECT_TRUE(elements().containsElement(*line, priceArea()));
}

TEST_F(ChartAreas, CandlesOfAnIndicatorReplaceThePriceBars) {
    load();
    const auto candles = addIndicator("HA");
    EXPECT_FALSE(canvas().isPriceHistoryVisible());
    EXPECT_EQ(canvas().legendLabel().text(), candles->getName());
    EXPECT_NE(priceArea().visibleHistoryOutput(), control->getHistory());
    control->removeAll();
    EXPECT_TRUE(canvas().isPriceHistoryVisible());
    EXPECT_TRUE(elements().hasElement(priceArea(), ElementType::MARKETPRICE));

    limitToSymbol(*addIndicator("HA"), "GBP/USD");  // it is hidden here, and the price bars are shown
    EXPECT_EQ(priceArea().visibleHistoryOutput(), control->getHistory());
}

TEST_F(ChartAreas, TheVolumeAreaFollowsTheHistoryAndIsAbsentFromTicks) {
    load();
    EXPECT_EQ(control->showVolume("EUR/USD", false), nullptr);
    control->showVolume("EUR/USD", true);
    EXPECT_THAT(shares(), areAbout({79.8, 20.2}));
    EXPECT_EQ(area(1).yframe()->digits(), 0);
    EXPECT_THAT(canvas(1).legendLabel().text(), HasSubstr("EUR/USD"));

    load(prices::sample::randomBars(100), "m1", "GBP/USD");
    EXPECT_TRUE(control->isInstrVolumeVisible("GBP/USD"));
    EXPECT_EQ(control->getAreas().size(), 2u);
    load(prices::sample::randomBars(100), "t1", "GBP/USD");
    EXPECT_THAT(shares(), areAbout({100}));
    load();
    EXPECT_TRUE(control->isVolumeVisible());

    addIndicator("MVA", area(1).history(), &area(1));
    control->destroyVolume("EUR/USD");
    EXPECT_EQ(control->getAreas().size(), 1u);
    EXPECT_THAT(indicatorIds(), ElementsAre());
}

TEST_F(ChartAreas, AVolumeAreaThatIsShownAgainNamesTheCurrentVolume) {
    load(prices::sample::barsOf({{1.2, 1.3, 1.1, 1.25}, {1.25, 1.3, 1.2, 1.21}}));
    control->showVolume("EUR/USD", true);
    stage.settle();
    const auto before = canvas(1).legendLabel().text();
    control->showVolume("EUR/USD", false);
    quote(1.22, 1);
    control->showVolume("EUR/USD", true);
    EXPECT_NE(canvas(1).legendLabel().text(), before);
}

TEST_F(ChartAreas, TheLegendShowsTheValuesOfTheHighlightedBarOrTheLastOne) {
    load();
    const auto average = addIndicator("MVA");
    const auto output = average->instance()->getOutput(0);
    const auto legendAt = [&](int bar) {
        control->settings().highlightedPeriod = bar;
        control->updateLabel();
        return canvas().legendLabel().text();
    };
    const auto entry = [&](int bar) {
        return history().getName() + "\n" + average->getName() + ": " +
               base::Convertor::toPriceString(output->getTick(bar), output->getPrecision()) + " ";
    };
    EXPECT_EQ(legendAt(100), entry(100));
    EXPECT_EQ(legendAt(5000), entry(299));
    EXPECT_EQ(legendAt(0), history().getName() + "\n" + average->getName() + " ");  // it has no value yet
    legendAt(-1);
    quote(PriceUtils::getLatestPrice(history()) + 0.0007);
    EXPECT_EQ(canvas().legendLabel().text(), entry(299));
}

TEST_F(ChartAreas, TheLegendShowsThePresentValueOfALineThatIsDrawnAhead) {
    load();
    const auto cloud = addIndicator("ICH");
    control->updateLabel();
    int ahead = 0;
    for (int i = 0; i < cloud->instance()->getOutputCount(); ++i) {
        const auto output = cloud->instance()->getOutput(i);
        if (output->getLength() <= 300) continue;
        ++ahead;
        const auto value = base::Convertor::toPriceString(output->getTick(299), output->getPrecision());
        EXPECT_THAT(canvas().legendLabel().text(), HasSubstr(output->getLabel() + ": " + value));
    }
    EXPECT_EQ(ahead, 2);
}

TEST_F(ChartAreas, TheLegendIsPlainTextThatWrapsAndIsHitByEntry) {
    control->settings().priceAreaLabel = "<b>S&P</b><br>";
    load();
    const auto bands = addIndicator("BB"), average = addIndicator("MVA");
    const double line = canvas().legendBounds().height / 3;
    stage->resize({240, 500});
    stage.settle();
    const auto bounds = canvas().legendBounds();
    EXPECT_THAT(stage.drawing(canvas().legendLabel()), testing::Contains(HasSubstr("<b>S&P</b><br>")));
    EXPECT_LE(bounds.right(), canvas().width());
    ASSERT_GT(bounds.height, 3.5 * line);
    EXPECT_TRUE(canvas().hitIndicatorLabel(*bands, bounds.x + 5, bounds.y + 2.5 * line));
    EXPECT_TRUE(canvas().hitIndicatorLabel(*average, bounds.x + 5, bounds.bottom() - 1));
    EXPECT_FALSE(canvas().hitIndicatorLabel(*average, bounds.x + 5, bounds.y + 2.5 * line));
    EXPECT_FALSE(canvas().hitIndicatorLabel(*bands, bounds.right() + 1, bounds.y + 1.5 * line));
}

TEST_F(ChartAreas, APictureHasTheWatermarkAndLeavesTheChartAsItWas) {
    load();
    stage.images["logo"] = {100, 50};
    const auto before = stage.drawing(*control);
    control->settings().watermark = {"logo"};
    const auto picture = control->drawToBitmap().picture;
    control->settings().watermark = {};
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->bounds, (base::Rect{0, 0, 640, 500}));
    EXPECT_THAT(stage::DrawingText::of(picture->root), testing::Contains(HasSubstr("logo")));
    stage.settle();
    EXPECT_EQ(stage.drawing(*control), before);
}

TEST_F(ChartAreas, StripesMarkersAndCornersSurroundTheCanvasOfADesktopChart) {
    control->settings().showMarkers = true;
    control->settings().setBoolean(ChartViewSettings::SHOW_RULE_UNITS, true);
    config::Options::setValue(ChartOptionId::ShowSeparatorScale, true);
    load();
    const auto bounds = control->getPriceAreaBounds();
    const auto corners = [&] {
        std::vector<base::Rect> result;
        for (const auto& child : priceArea().children()) {
            const auto* corner = dynamic_cast<ChartCorner*>(child.get());
            if (corner && corner->visible())
                result.push_back({corner->x(), corner->y(), corner->width(), corner->height()});
        }
        return result;
    };
    EXPECT_GT(bounds.y, 14);
    EXPECT_EQ(bounds.right() + priceArea().getVRule()->width(), 640);
    EXPECT_EQ(bounds.bottom() + priceArea().getHRule()->height(), 500);
    EXPECT_THAT(corners(), testing::UnorderedElementsAre(base::Rect{bounds.right(), bounds.y - 12, 13, 12},
                                                         base::Rect{bounds.right(), bounds.bottom(), 13, 13}));
    config::Options::setValue(ChartOptionId::ShowSeparatorScale, false);
    control->settings().setBoolean(ChartViewSettings::SHOW_RULE_UNITS, false);
    stage.settle();
    EXPECT_EQ(control->getPriceAreaBounds().y, 0);
    EXPECT_THAT(corners(), ElementsAre());
}

}  // namespace
}  // namespace chart
