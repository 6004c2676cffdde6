#include <gmock/gmock.h>

#include "chart/ChartFixture.h"
#include "chart/series/PriceChartSeriesFactory.h"

namespace chart {
namespace {

namespace sample = prices::sample;
using testing::ElementsAre;

struct ChartHistory : ChartFixture {
    ChartHistory() {
        using E = ChartHistoryEvent;
        for (const auto type : {E::CREATED, E::LOADED, E::FAILED, E::NEW_PERIOD}) {
            subscriptions += control->subscribe(type, [this](E& event) {
                events.emplace_back(event.type());
                if (event.type() == E::FAILED.name) failure = event.Tag;
            });
        }
    }
    void scrollToBar(int first) {
        window().shift(first - window().first());
        stage.settle();
    }
    double lastClose() const { return PriceUtils::getLatestPrice(history()); }
    double largestRepaint() const {
        double largest = 0;
        for (const auto& rect : stage.surface.rectangles) largest = std::max(largest, rect.width * rect.height);
        return largest;
    }

    const Bars market = sample::randomBars(1000);
    const Bars newest{market.end() - 300, market.end()};
    std::vector<std::string> events;
    base::Value failure;
    base::Subscriptions subscriptions;
};

TEST_F(ChartHistory, FirstLoadShowsTheNewestBarsWithAllTheirPrices) {
    load(newest);
    EXPECT_THAT(events, ElementsAre("historyCreated", "historyLoaded"));
    EXPECT_NEAR(control->visiblePeriods(), 70, 8);  // a whole number of bars per grid cell
    EXPECT_GT(window().last(), 299);
    EXPECT_LT(window().last(), 310);
    const double low = history().getIntervalMinimum(window().first(), window().last());
    const double high = history().getIntervalMaximum(window().first(), window().last());
    EXPECT_DOUBLE_EQ(priceArea().yframe()->min(), low - (high - low) * 0.05);
    EXPECT_DOUBLE_EQ(priceArea().yframe()->max(), high + (high - low) * 0.0525);
    EXPECT_EQ(canvas().legendLabel().text(), history().getName());
    EXPECT_TRUE(transport->waiting.empty());
}

TEST_F(ChartHistory, TheNewestBarIsNearTheRightEdgeInEveryWidth) {
    for (double width = 400; width <= 1700; width += 20) {
        stage->resize({width, 500});
        createChart();
        request();
        stage.settle();  // the empty chart is drawn before the answer
        transport->answer(sample::randomBars(200));
        control->enableChart(true);
        stage.settle();
        EXPECT_GE(window().last(), 200) << width;
        EXPECT_LE(window().last() - 200, window().length() / 20 + 1) << width;
    }
}

TEST_F(ChartHistory, OlderBarsAreRequestedOnceNearTheStartAndLeaveTheViewInPlace) {
    load(newest);
    scrollToBar(50);
    EXPECT_TRUE(transport->waiting.empty());
    scrollToBar(49);
    scrollToBar(40);
    ASSERT_EQ(transport->waiting.size(), 1u);
    EXPECT_EQ(transport->waiting.front().request.maximumCount, 120);

    const auto date = history().getDate(60);
    const double x = converter().toScreenX2(date);
    const auto gridLines = priceArea().getHRule()->getXCoords();
    const auto labels = stage.visibleTexts(*priceArea().getHRule());
    transport->answerAllFrom(market);
    stage.settle();
    EXPECT_GT(history().getLength(), 400);
    EXPECT_NEAR(converter().toScreenX2(date), x, 1e-6);
    EXPECT_EQ(priceArea().getHRule()->getXCoords(), gridLines);
    EXPECT_EQ(stage.visibleTexts(*priceArea().getHRule()), labels);
}

TEST_F(ChartHistory, AServerWithoutOlderBarsIsAskedAFewTimesOnly) {
    load(newest);
    scrollToBar(0);
    int requests = 0;
    for (; !transport->waiting.empty() && requests < 50; ++requests) {
        transport->answer({});
        stage.settle();
    }
    EXPECT_EQ(requests, MainHistory::MAX_EMPTY_LOAD_ATTEMPTS - 1);  // the first load counts as one
}

TEST_F(ChartHistory, AFailedRequestForOlderBarsLeavesTheChartAndIsTriedAgain) {
    load(newest);
    for (int attempt = 0; attempt < 15; ++attempt) {
        scrollToBar(40 - attempt);
        ASSERT_EQ(transport->waiting.size(), 1u);
        transport->fail("No connection");
        scrollToBar(10);  // not at every frame of the same drag
        EXPECT_TRUE(transport->waiting.empty());
        stage.advance(2000);
    }
    EXPECT_THAT(events, ElementsAre("historyCreated", "historyLoaded"));
    scrollToBar(5);
    transport->answerAllFrom(market);
    EXPECT_GT(history().getLength(), 300);
}

TEST_F(ChartHistory, AFailedFirstLoadIsReportedAndCanBeCancelled) {
    request();
    transport->fail("No such symbol");
    EXPECT_THAT(events, ElementsAre("historyCreated", "historyFailed"));
    EXPECT_EQ(failure, base::Value("No such symbol"));
    control->cancelLoading();
    EXPECT_EQ(manager->getLength(), 0);

    control->reload();
    transport->answer(newest);
    control->cancelLoading();
    EXPECT_TRUE(control->isHistoryValid());
    EXPECT_EQ(manager->getLength(), 1);
}

TEST_F(ChartHistory, ATickRepaintsLittleAndAStillMarketNothing) {
    load(newest);
    const double middle = (priceArea().yframe()->min() + priceArea().yframe()->max()) / 2;
    quote(middle);
    quote(middle + 0.00002);
    EXPECT_GT(largestRepaint(), 0);
    EXPECT_LT(largestRepaint(), 640 * 500 / 8);
    stage.advance(5000);
    EXPECT_FALSE(stage.loop.wantsFrame());
    EXPECT_EQ(largestRepaint(), 0);
}

TEST_F(ChartHistory, ANewBarScrollsTheViewUnlessItIsLocked) {
    load(newest);
    scrollToBar(150);
    control->setViewLock(true);
    quote(lastClose(), 1);
    EXPECT_EQ(window().first(), 150);
    EXPECT_EQ(events.back(), "historyNewPeriod");
    control->setViewLock(false);
    quote(lastClose(), 1);
    EXPECT_EQ(window().last(), 302);
}

TEST_F(ChartHistory, AutoscaleKeepsTheLivePriceInView) {
    load(newest);
    const double jump = priceArea().yframe()->max() + 0.01;
    quote(jump);
    EXPECT_GT(priceArea().yframe()->max(), jump);
    control->setAutoScaleVertically(false);
    quote(jump + 0.01);
    EXPECT_LT(priceArea().yframe()->max(), jump + 0.01);
}

TEST_F(ChartHistory, OnlyLevelsThatAreVeryFarFromThePricesStayOutOfView) {
    load();
    control->setAutoScaleVertically(true);
    const auto& axis = *priceArea().yframe();
    const double lowest = axis.min(), highest = axis.max(), height = highest - lowest;
    const double stop = lowest - 40 * height, limit = highest + 20 * height;
    priceArea().setLevelsInView({highest + 60 * height, stop, limit});
    EXPECT_LT(axis.min(), stop);
    EXPECT_GT(axis.max(), limit);
    EXPECT_LT(axis.max(), highest + 60 * height);
}

TEST_F(ChartHistory, ACountdownKeepsTheZoomOfThePriceAxis) {
    load();
    control->setAutoScaleVertically(true);
    addIndicator("SHOWTIMETOEND");
    converter().yscale(2);
    const double top = priceArea().yframe()->max();
    stage.advance(1500);
    EXPECT_EQ(priceArea().yframe()->max(), top);
}

TEST_F(ChartHistory, AutoscaleKeepsTheNewestValueOfAnIndicatorInView) {
    load(sample::barsOfCloses(std::vector(300, 1.1)));
    const auto momentum = addIndicator("ROC")->instance()->getOutput(0);
    stage.settle();
    const double jump = priceArea().yframe()->max() - 0.00001;  // the prices themselves stay in view
    quote(jump);
    EXPECT_GT(momentum->getTick(299), 0);
    EXPECT_GT(area(1).yframe()->max(), momentum->getTick(299));
}

TEST_F(ChartHistory, AutoscaleAlsoFollowsThePriceUnderTheCandlesOfAnIndicator) {
    load(newest);
    addIndicator("HA");
    const double jump = priceArea().yframe()->max() + 0.01;
    quote(jump);
    EXPECT_GT(priceArea().yframe()->max(), jump);
}

TEST_F(ChartHistory, FewOrFlatBarsAndNoRoomAreDrawnWithoutHarm) {
    for (const int count : {0, 1, 2, 200}) {
        load(sample::barsOfCloses(std::vector<double>(count, 1.25)));
        if (count == 0) {
            addIndicator("MACD");
        } else {
            EXPECT_NEAR(converter().toScreenY(1.25), canvas().height() / 2, canvas().height() / 10) << count;
            EXPECT_LT(converter().toScreenX(count - 1), canvas().width()) << count;
        }
        for (const base::Size size : {base::Size{0, 0}, {30, 5}, {640, 0}, {640, 500}}) {
            stage->resize(size);
            control->zoomOut();
            control->fitFull();
            control->zoomIn();
            stage.settle();
        }
        stage.drag(canvas(), {50, 50});
    }
}

TEST_F(ChartHistory, AChartThatHadNoRoomComesBackWithItsZoom) {
    load(newest);
    const int first = window().first();
    stage->resize({0, 0});
    stage.settle();
    stage->resize({640, 500});
    stage.settle();
    EXPECT_EQ(window().first(), first);
}

TEST_F(ChartHistory, TheOtherSideOfThePricesKeepsTheViewAndTheAbilityToExtend) {
    load(newest);
    const auto average = addIndicator("MVA")->instance()->getOutput(0)->getTick(299);
    for (int i = 0; i < 12; ++i) control->setPriceType(prices::PriceType::ASK);
    control->setPriceType(prices::PriceType::BOTH);
    EXPECT_EQ(control->getPriceType(), prices::PriceType::ASK);
    const auto output = elements().getIndicatorElements().at(0)->instance()->getOutput(0);
    EXPECT_NEAR(output->getTick(299), average + sample::spread, 1e-9);
    scrollToBar(10);
    EXPECT_EQ(transport->waiting.size(), 1u);
}

TEST_F(ChartHistory, TicksOfBothSidesAreTwoLinesWithTheAskFirst) {
    load(newest, "t1");
    control->setPriceType(prices::PriceType::BOTH);
    stage.settle();
    ASSERT_EQ(priceArea().series()->length(), 2);
    EXPECT_EQ(priceArea().series()->getAt(0)->history->getPriceType(), prices::PriceType::ASK);
    quote(1.1, 1);
    control->loadHistory(control->instrument(), transport->period("m1"), control->getPriceType());
    EXPECT_EQ(control->getPriceType(), prices::PriceType::BID);
}

TEST_F(ChartHistory, AReadyCollectionIsShownWithoutLoading) {
    stage.show(chart->view());
    ChartSeriesCollection series;
    series.add(PriceChartSeriesFactory::createPriceSeries(sample::barHistory(newest), ChartMode::BAR));
    chart->display(series);
    stage.settle();
    window().shift(-100);
    const int first = window().first();
    chart->display(series);
    stage.settle();
    EXPECT_EQ(window().first(), first);
    EXPECT_EQ(priceArea().series()->getAt(0)->displayKind(), DisplayKind::CandleBar);
}

TEST_F(ChartHistory, AListenerMayDestroyTheChart) {
    request();
    subscriptions += control->subscribe(ChartHistoryEvent::LOADED, [this](auto&) {
        chart->finalize();
        stage.application->removeElement(*chart->view());
        chart.reset();
    });
    transport->answer(newest);
    stage.settle();
    EXPECT_EQ(manager->getLength(), 0);
    EXPECT_EQ(quotes->subscriptions("EUR/USD"), 0);
}

}  // namespace
}  // namespace chart
