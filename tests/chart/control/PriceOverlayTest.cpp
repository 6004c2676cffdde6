/*
 * Checks how the prices of a second instrument are shown over the chart or in an area of their
 * own, with a separate scale. Creating an overlay leaves a request in the transport, the test
 * answers it with made-up bars, and the stage must settle before the drawing is inspected. The
 * overlays use one rare colour, which is how a test recognises them among the other drawing
 * commands. Other tests follow the history behind an overlay: two overlays can share it,
 * indicators can be computed on it, and it goes when its last user is removed.
 */
#include <gmock/gmock.h>

#include "chart/elements/ElementsFixture.h"
#include "chart/host/ChartsBundle.h"
#include "indicators/registry/IndicatorFactory.h"

namespace chart {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct PriceOverlays : ElementsFixture {
    PriceOverlays() { showChart(); }

    PriceOverlaySettings yen(bool inPriceArea) {
        PriceOverlaySettings settings{transport->instruments.find("USD/JPY"), inPriceArea, true, true};
        // isPainted looks for exactly this colour.
        settings.colors.fill(0xABCDEF);
        return settings;
    }
    // The newest bars of the chart's dates, around 150.
    prices::sample::Bars yenBars(int count, int skipNewest = 0) {
        // The start is counted back from the newest bar. With 300 bars on the chart, yenBars(50)
        // starts at index 250, and yenBars(250, 50) starts at index 0 and stops where those 50
        // begin.
        const auto& main = *control->getHistory();
        return prices::sample::randomBars(
            count, {.start = main.getDate(main.getLength() - skipNewest - count), .seed = 7, .price = 150});
    }
    // With bars left at 0 the overlay gets as many bars as the main history, so it has nothing
    // older to load. It is returned loaded and painted.
    OverlayRef show(bool inPriceArea, int bars = 0) {
        const auto overlay = control->overlayAreas().createOverlay(yen(inPriceArea));
        transport->answer(yenBars(bars > 0 ? bars : history().getLength()));
        stage.settle();
        return overlay;
    }
    bool isPainted(ChartArea& area) {
        return std::ranges::any_of(stage.drawing(area),
                                   [](auto& line) { return line.find("abcdef") != line.npos; });
    }
};

TEST_F(PriceOverlays, TheConverterCentresANarrowOverlayAndFitsAWideOne) {
    // The empty owner makes a shared pointer that does not own the converter, so the fixture's
    // object is not deleted with it.
    OverlayConverter overlay({std::shared_ptr<void>(), &converter()}, 1);
    const double step = 0.1 * converter().ystep();
    overlay.setRange(1.2, 1.3, 1000, 1100);
    EXPECT_NEAR(overlay.convertMainToOverlay(1.25), 1050, step + 1e-6);
    // The overlay's range of 100 is narrow against the 1000 that the main range of 0.1 now spans.
    // It fills a tenth of the height, with its middle, 1050, at the main middle of 1.25.
    EXPECT_NEAR(overlay.convertMainToOverlay(1.3) - overlay.convertMainToOverlay(1.2), 1000, 1e-6);
    // The range grows from 1000..1100 to 0..5000, which is wide enough to be fitted: its top now
    // meets the top of the main range.
    overlay.expandOverlayRange(0, 5000);
    EXPECT_NEAR(overlay.convertMainToOverlay(1.3), 5000, step + 1e-6);
    EXPECT_NEAR(overlay.fromScreenY(overlay.toScreenY(1234.5)), 1234.5, 1e-6);
}

TEST_F(PriceOverlays, InThePriceAreaItGetsALeftAxisALabelAndALineThatCanBeHit) {
    auto& lower = static_cast<ChartArea&>(*addIndicators({config("RSI")})[0]->getArea());
    const auto overlay = control->overlayAreas().createOverlay(yen(true));
    stage.settle();
    // The left axis appears only with the loaded prices, so there is none before the answer.
    EXPECT_EQ(priceArea().overlayRule(), nullptr);
    const auto loadingText = overlay->description();
    transport->answer(yenBars(history().getLength()));
    stage.settle();

    EXPECT_EQ(overlay->description(), "USD/JPY(Ask, Close)");
    EXPECT_NE(loadingText, overlay->description());
    EXPECT_THAT(textsOn(layer(ChartElementContainerLayer::TOP_LEVEL)), ElementsAre(overlay->description()));
    EXPECT_TRUE(isPainted(priceArea()));
    ASSERT_NE(priceArea().overlayRule(), nullptr);
    // The sample prices start at 150, so a label such as 149.50 or 151.2 belongs to the overlay
    // and not to the main prices.
    EXPECT_THAT(textsOn(*priceArea().overlayRule()), Contains(testing::MatchesRegex(R"(1[45][0-9]\.[0-9]+)")));
    EXPECT_GT(priceArea().getCanvas().x(), 0);
    // The lower area has no left axis itself but moves by the same width, which keeps the bars of
    // both areas below each other.
    EXPECT_EQ(lower.getCanvas().x(), priceArea().getCanvas().x());

    const auto& own = *priceArea().getCanvas().overlayConverter(*overlay->settings().instrument);
    // Takes the bar at x = 300 and aims at its middle, hence the 0.5, at the height of its close
    // on the overlay's own scale. The main converter would put a price near 150 far off the area.
    const int bar = own.barAt(300);
    const auto close = own.toScreen(
        {bar + 0.5, dynamic_cast<TickHistoryAdapter&>(*overlay->createPriceAreaOutput()).getTick(bar)});
    EXPECT_TRUE(overlay->hit(close.x, close.y)) << "the area was fitted to it";

    elements().removeElement(priceArea(), overlay);
    stage.settle();
    EXPECT_FALSE(isPainted(priceArea()));
    EXPECT_EQ(lower.getCanvas().x() + priceArea().getCanvas().x(), 0);
    // Only the main history is left; the overlay's went with it.
    EXPECT_EQ(control->getCollectionManager()->getLength(), 1);
}

TEST_F(PriceOverlays, TwoOverlaysShareAHistoryAndItsIndicatorsAreRemovedWithTheLast) {
    // The second overlay is created after the first has been answered, as declarators are
    // evaluated in order. It gets no answer of its own and yet is not loading.
    const auto first = show(false), second = control->overlayAreas().createOverlay(yen(true));
    EXPECT_EQ(second->history(), first->history());
    EXPECT_FALSE(second->isHistoryLoading());
    EXPECT_TRUE(isPainted(*first->chartArea()));
    auto& atr = *indicators::IndicatorFactory::getInst().findIndicator("ATR");
    ASSERT_TRUE(collection.addIndicator(atr, first->outputRootHistory(), atr.getParameters().getValues(),
                                        {.inNewArea = true}));
    stage.settle();

    elements().removeElement(*first->area(), first);
    // The indicator was added on the first overlay's history but survives it, because the second
    // overlay still uses that history. The two areas left are the price area and that of the ATR.
    EXPECT_TRUE(elements().containsIndicators());
    EXPECT_EQ(control->getAreas().size(), 2u);
    // An overlay of the instrument that the chart itself shows is dropped, and the ATR goes with
    // this last user of the history.
    showInstrument("USD/JPY");
    EXPECT_THAT(elements().getAllElements(), IsEmpty());
    EXPECT_EQ(control->getCollectionManager()->getLength(), 1);
}

TEST_F(PriceOverlays, AnotherPeriodLoadsItAgainWithItsIndicators) {
    const auto overlay = show(false);
    auto& atr = *indicators::IndicatorFactory::getInst().findIndicator("ATR");
    ASSERT_TRUE(collection.addIndicator(atr, overlay->outputRootHistory(), atr.getParameters().getValues(),
                                        {.inNewArea = true}));
    showPeriod("m5");
    EXPECT_EQ(overlay->history()->getGrouping().barSize(), "m5");
    EXPECT_EQ(overlay->chartArea()->history(), overlay->createPriceAreaOutput());
    ASSERT_EQ(collection.indicatorInstances().size(), 1u);
    // The instance is fetched after the change of period, since the indicator has to be computed
    // on the new history, up to its newest bar.
    const auto instance = collection.indicatorInstances()[0];
    EXPECT_EQ(instance->source(), overlay->outputRootHistory());
    EXPECT_TRUE(instance->getOutput(0)->hasData(overlay->history()->getLength() - 1));
}

TEST_F(PriceOverlays, ItIsExtendedAfterASecondUntilItBeginsWithTheMainHistory) {
    const auto overlay = show(true, 50);
    EXPECT_THAT(transport->waiting, IsEmpty());
    // The first request for older bars comes after a second and fails. The answer further down
    // needs a waiting request, so it also shows that the overlay has asked again.
    stage.advance(1000);
    transport->fail("busy");
    stage.advance(1100);
    // These bars end where the 50 loaded ones begin and reach back to the first main bar, after
    // which nothing more is requested.
    transport->answer(yenBars(history().getLength() - 50, 50));
    stage.advance(3000);
    EXPECT_EQ(overlay->history()->getLength(), history().getLength());
    EXPECT_THAT(transport->waiting, IsEmpty());
}

TEST_F(PriceOverlays, EditingMovesItBetweenItsOwnAreaAndThePriceArea) {
    const auto overlay = show(false);
    auto settings = yen(false);
    settings.marketSide = prices::PriceType::BID;
    EXPECT_EQ(control->overlayAreas().editPriceOverlay(overlay, settings), overlay);
    EXPECT_EQ(overlay->chartArea()->history()->getPriceType(), prices::PriceType::BID);

    // The result has to be used from here on, because the registry then holds just the overlay
    // that the edit returns.
    const auto moved = control->overlayAreas().editPriceOverlay(overlay, yen(true));
    stage.settle();
    EXPECT_THAT(control->overlayRegistry().overlays(), ElementsAre(moved));
    EXPECT_EQ(control->getAreas().size(), 1u);
    EXPECT_TRUE(isPainted(priceArea()));
    EXPECT_THAT(transport->waiting, IsEmpty()) << "its history was kept";
}

TEST_F(PriceOverlays, ItsMenuShowsAndHidesItsVolume) {
    control->settings().isContextMenuEnabled = true;
    const auto overlay = show(true);
    // Opens the menu anew for each choice, since showing the volume replaces one caption by the
    // other. The item is found by its caption, so its position does not matter.
    const auto choose = [&](std::string_view captionId) {
        const auto menu = canvas().menu().contextMenuAt(onStage({160, 5}));  // on its label
        EXPECT_THAT(menu->customItems[0]->caption, HasSubstr("USD/JPY"));
        const auto item = menu->customItems.at(
            ContextMenuFactory::getCustomItemIndexByName(*menu, ChartsBundle::text(captionId)));
        EXPECT_TRUE(item->visible);
        item->select();
        stage.settle();
    };
    choose("ChartsShowVolume");
    EXPECT_EQ(area(1).areaType(), ChartAreaType::VolumeOverlay);
    showPeriod("m5");
    EXPECT_EQ(area(1).history()->getInstrument()->getName(), "USD/JPY");
    choose("ChartsHideVolume");
    // Hiding keeps the volume area in the list and only makes it invisible; removing the overlay
    // takes it out.
    EXPECT_FALSE(area(1).visible());
    choose("BtnRemove");
    EXPECT_EQ(control->getAreas().size(), 1u);
}

TEST_F(PriceOverlays, AnOverlaySeriesOfADisplayedCollectionIsDrawnOnItsOwnScale) {
    const auto loaded = show(true);
    const auto yenPrices = loaded->outputHistory();
    ChartSeriesCollection series;
    series.add(PriceChartSeriesFactory::createPriceSeries(control->getHistory(), ChartMode::CANDLE));
    const auto line = PriceChartSeriesFactory::createOverlaySeries(loaded->look(), yenPrices, ChartMode::LINE);
    line->isOverlay = true;
    series.add(line);
    control->displaySeries(series, false);
    stage.settle();

    ASSERT_EQ(control->overlayRegistry().overlays().size(), 1u);
    EXPECT_TRUE(control->overlayRegistry().overlays()[0]->hasSeries());
    EXPECT_NE(priceArea().overlayRule(), nullptr);
    EXPECT_TRUE(isPainted(priceArea()));
    // Prices near 150 on the main scale would push its maximum far above 2.
    EXPECT_LT(priceArea().yframe()->max(), 2);
}

TEST_F(PriceOverlays, AnOverlaySeriesLastsAsLongAsItsOverlay) {
    const auto main = control->getHistory();
    const auto poundBars = std::make_shared<prices::HistoryBarPrice>(
        transport->instruments.find("GBP/USD"), main->getGrouping(), prices::PriceType::BID, true);
    for (const auto& bar : prices::sample::randomBars(main->getLength())) poundBars->addToBack(bar.date, bar);
    const auto line = PriceChartSeriesFactory::createOverlaySeries(
        {.asLine = true, .lineColor = 0xABCDEF}, PriceUtils::convertHistory(poundBars, prices::HistoryInfo::CLOSE),
        ChartMode::LINE);
    line->isOverlay = true;
    ChartSeriesCollection series;
    series.add(PriceChartSeriesFactory::createPriceSeries(main, ChartMode::CANDLE));
    series.add(line);
    control->displaySeries(series, false);

    // The main prices are drawn in another mode after the series were displayed, and the overlay's
    // line must outlast that.
    control->setChartMode(ChartMode::BAR);
    stage.settle();
    EXPECT_TRUE(isPainted(priceArea()));

    // Another period loads the prices of both instruments.
    transport->waiting.clear();
    request("H1");
    ASSERT_EQ(transport->waiting.size(), 2u);
    for (int i = 0; i < 2; ++i) transport->answer(prices::sample::randomBars(200));
    stage.settle();
    EXPECT_TRUE(isPainted(priceArea()));

    elements().removeElement(priceArea(), control->overlayRegistry().overlays().at(0));
    stage.settle();
    // The series of the main prices remains; the overlay's own was removed with it.
    EXPECT_EQ(priceArea().series()->length(), 1);
    EXPECT_FALSE(isPainted(priceArea()));
}

}  // namespace
}  // namespace chart
