#include <cmath>

#include "chart/ChartFixture.h"
#include "chart/axis/AxisFixture.h"
#include "chart/axis/HSeparatorRule.h"
#include "chart/axis/MarkersManager.h"
#include "chart/axis/OverlayPriceRule.h"
#include "chart/host/ChartDisplayEvent.h"
#include "chart/host/ChartHistoryEvent.h"
#include "chart/labels/HTag.h"
#include "chart/labels/VTag.h"

namespace chart {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::Not;

class Rules : public AxisFixture {
protected:
    static void expectLabelsApartAndWhole(const Rule& rule) {
        std::vector<base::Rect> boxes;
        for (const auto& label : rule.labels()) {
            if (!label->visible()) continue;
            const base::Rect box{label->x(), label->y(), 1.0 * label->getWidth(), 1.0 * label->getHeight()};
            EXPECT_EQ(box.intersected({0, 0, rule.width(), rule.height()}), box) << label->getText();
            for (const auto& other : boxes) EXPECT_FALSE(box.intersects(other)) << label->getText();
            boxes.push_back(box);
        }
        EXPECT_FALSE(boxes.empty());
    }
    void update(VTag& tag, double y) {
        tag.update(y, 0, 0xFFFFFF, converter(), *canvas->priceAxis->tagLabelFormatter());
    }
};

TEST_F(Rules, ThePriceStepKeepsACellBetween56And113Pixels) {
    const std::pair<double, double> pixelsPerPointAndStep[] = {{4, 25},  {2, 50},  {0.5, 250},
                                                               {100, 1}, {200, 1}, {0.00005, 2500000}};
    for (const auto& [pixels, points] : pixelsPerPointAndStep) {
        plot().showPrices(1.1, 1.1 + 400 / pixels * 0.0001);
        paint();
        const auto& levels = canvas->priceAxis->getYCoords();
        ASSERT_GE(levels.size(), 2u);
        EXPECT_NEAR((levels[1] - levels[0]) / 0.0001, points, 1e-6) << pixels;
    }
}

TEST_F(Rules, PriceLabelsAreCentredOnTheirLevelsAndNeverCut) {
    EXPECT_EQ(canvas->priceAxis->getYCoords().size(), 5u);
    EXPECT_THAT(textsOf(canvas->priceAxis), ElementsAre("1.1025", "1.1050", "1.1075"));
    const auto& middle = *canvas->priceAxis->labels()[2];
    EXPECT_NEAR(middle.y() + middle.getHeight() / 2.0, converter().toScreenY(1.105), 1);
}

TEST_F(Rules, TheOverlayAxisLabelsTheSameLevelsInItsOwnPrices) {
    canvas->overlayAxis = stage::make<OverlayPriceRule>(*canvas, 60, [](double price) { return price * 100; });
    canvas->overlayAxis->setLabelFormatter(std::make_shared<VertRuleLabelFormatter>(2));
    canvas->priceAxis->setOverlayRule(canvas->overlayAxis);
    place(canvas->overlayAxis, {900, 0}, {}, 400);
    paint();
    canvas->overlayAxis->draw();
    EXPECT_THAT(textsOf(canvas->overlayAxis), ElementsAre("110.25", "110.50", "110.75"));
}

TEST_F(Rules, TimeLabelsNameTheBarsUnderTheirLinesAndStayOnThem) {
    EXPECT_THAT(textsOf(canvas->timeAxis), ElementsAre("03/04", "15:00", "15:20", "15:30", "15:40", "15:50",
                                                       "16:00", "16:10", "16:20", "16:30"));
    for (const int shift : {3, -47, 120, -1}) {
        plot().xframe->shift(shift);
        paint();
        const auto& lines = canvas->timeAxis->getXCoords();
        EXPECT_LT(lines.front(), 80);
        EXPECT_GT(lines.back(), 800);
        for (const double x : lines) EXPECT_EQ(converter().barAt(x) % 10, 0);
    }
}

TEST_F(Rules, ANewDayHidesItsNeighbours) {
    config::Options::setValue(ChartOptionId::TextFont, "Roboto; 30; Regular");
    load(prices::sample::barHistory(prices::sample::randomBars(900)));
    for (const int first : {780, 790}) {
        plot().xframe->scaleCustom(first, first + 100);
        paint();
        EXPECT_THAT(textsOf(canvas->timeAxis), Contains("03/05"));
        EXPECT_THAT(textsOf(canvas->timeAxis), Not(Contains("23:50")));
    }
}

TEST_F(Rules, NoLabelOverlapsAnotherOrIsCut) {
    for (const char* font : {"Roboto; 10", "Roboto; 18", "Roboto; 40"}) {
        canvas->settings.setBoolean(ChartViewSettings::SHOW_RULE_UNITS, font[8] == '4');
        config::Options::setValue(ChartOptionId::TextFont, font);
        for (int round = 0; round < 30; ++round) {
            converter().xscale(round % 7 < 4 ? 1.6 : 0.5);
            plot().xframe->shift(round % 2 ? 17 : -23);
            plot().showPrices(1.1 - round * 0.0013, 1.11 + round * round * 0.0007);
            paint();
            expectLabelsApartAndWhole(*canvas->priceAxis);
            expectLabelsApartAndWhole(*canvas->timeAxis);
        }
    }
}

TEST_F(Rules, LabelsFollowTheirColourOptionAndAnUnchangedAxisPaintsNothing) {
    paint();
    EXPECT_FALSE(screen.loop.wantsFrame());
    canvas->priceAxis->draw();
    canvas->timeAxis->draw();
    EXPECT_FALSE(screen.loop.wantsFrame());

    config::Options::setValue(ChartOptionId::HRuleTextColor, 0x123456);
    EXPECT_THAT(screen.drawing(*canvas->timeAxis), Contains("text 15:00 123456"));
}

TEST_F(Rules, TheStripeHasAStrokeAtEachLevelAndTicksAtItsEighths) {
    canvas->settings.setBoolean(ChartViewSettings::SHOW_RULE_UNITS, true);
    paint();
    const auto prices = screen.drawing(*canvas->priceAxis), times = screen.drawing(*canvas->timeAxis);
    EXPECT_THAT(prices, testing::IsSupersetOf({"line 0 200", "line 9 188", "line 7 176"}));
    EXPECT_THAT(times, testing::IsSupersetOf({"line 84 0", "line 94 9", "line 104 7"}));
}

TEST_F(Rules, APriceTagShowsItsPriceWithinTheAxis) {
    const auto tag = std::make_shared<VTag>(TagType::PRICE_DATA);
    canvas->priceAxis->addTag(tag);
    const auto& box = *tag->displayObject();
    update(*tag, 200);
    EXPECT_EQ(tag->text(), "1.10500");
    EXPECT_EQ(box.y() + std::floor(tag->height() / 2), 200);
    EXPECT_LE(box.x() + tag->width(), canvas->priceAxis->width());

    tag->setDisplayLevel(1.23456);
    update(*tag, 0);
    EXPECT_TRUE(box.visible());
    EXPECT_EQ(tag->text(), "1.23456");
    for (const double y : {-1.0, 420.0, std::nan("")}) {
        update(*tag, y);
        EXPECT_FALSE(box.visible()) << y;
    }
}

TEST_F(Rules, TagsLieAboveTheLabelsAndAPriceTagTakesClicks) {
    const auto price = std::make_shared<VTag>(TagType::PRICE_DATA),
               line = std::make_shared<VTag>(TagType::LINE_DATA);
    for (const auto& tag : {price, line, price}) canvas->priceAxis->addTag(tag);
    update(*price, 200);
    update(*line, 40);
    canvas->priceAxis->moveTagBottom(*line);
    EXPECT_THAT(textsOf(canvas->priceAxis), ElementsAre("1.1025", "1.1050", "1.1075", "1.10900", "1.10500"));

    int clicks = 0;
    const auto subscription =
        canvas->priceAxis->subscribe(ChartDisplayEvent::PRICE_LABEL_CLICKED, [&](auto&) { ++clicks; });
    for (const double y : {40, 120, 200}) screen.tap(base::Point{830, y});
    EXPECT_EQ(clicks, 1);
}

TEST_F(Rules, ALabelDisappearsWhileATagCoversAPartOfIt) {
    const auto tag = std::make_shared<VTag>(TagType::PRICE_DATA);
    canvas->priceAxis->addTag(tag);
    const auto& label = *canvas->priceAxis->labels()[2];  // at 200
    for (const auto& [y, alpha] : {std::pair(190, 0), {180, 1}, {205, 0}, {-1, 1}, {200, 0}}) {
        update(*tag, y);
        screen.frame();
        EXPECT_EQ(label.alpha(), alpha) << y;
    }
    canvas->priceAxis->removeTag(*tag);
    screen.frame();
    EXPECT_EQ(label.alpha(), 1);
    EXPECT_FALSE(screen.loop.wantsFrame());
}

TEST_F(Rules, TheCursorsTimeTagStaysWithinTheAxis) {
    const auto tag = std::make_shared<HTag>(TagType::CURSOR_DATA);
    canvas->timeAxis->addTag(tag);
    tag->update(796, 0, 0, converter(), *canvas->timeAxis->labelFormatter());
    EXPECT_EQ(tag->text(), "03/04 16:39");
    EXPECT_EQ(tag->displayObject()->x() + tag->width(), 800);
    tag->update(800, 0, 0, converter(), *canvas->timeAxis->labelFormatter());
    EXPECT_FALSE(tag->displayObject()->visible());
}

TEST_F(Rules, ADragOnThePriceAxisZoomsAndPausesOffIt) {
    screen.press({820, 100});
    screen.moveTo({820, 104});
    screen.moveTo({820, 110});
    EXPECT_NEAR(converter().ylength(), 0.01 * std::pow(1.01, 10), 1e-9);
    screen.moveTo({700, 150});
    EXPECT_NEAR(converter().ylength(), 0.01 * std::pow(1.01, 10), 1e-9);
    screen.moveTo({820, 100});
    screen.release();
    EXPECT_NEAR(converter().ylength(), 0.01, 1e-9);
    EXPECT_EQ(canvas->fits, 0);
}

TEST_F(Rules, ADragOnTheTimeAxisZoomsInStepsOf12Pixels) {
    canvas->autoscale = true;
    plot().xframe->scaleCustom(300, 310);
    screen.press({100, 410});
    screen.moveTo({111, 410});
    EXPECT_EQ(converter().xlength(), 10);
    screen.moveTo({112, 410});
    EXPECT_EQ(converter().xlength(), 20);
    screen.moveTo({100, 410});
    EXPECT_EQ(converter().xlength(), 10);
    screen.release();
    EXPECT_EQ(canvas->fits, 1);
}

TEST_F(Rules, MarkersFollowNewBarsOlderBarsAndTheLevel) {
    load(prices::sample::barHistory(prices::sample::randomBars(120)));
    MarkersManager manager(*canvas);
    manager.setLevel(MarkerLevel::HOUR);
    EXPECT_THAT(manager.markers(), ElementsAre(60));

    prices::sample::newBar(*plot().history, prices::Ohlc::flat(1.1));
    canvas->dispatch(ChartHistoryEvent(ChartHistoryEvent::UPDATE));
    EXPECT_THAT(manager.markers(), ElementsAre(60, 120));

    prices::sample::prependBars(*plot().history, 5);
    manager.updateMarkers();
    EXPECT_THAT(manager.markers(), ElementsAre(5, 65, 125));
    manager.setLevel(MarkerLevel::DAY);
    EXPECT_THAT(manager.markers(), ElementsAre());
    EXPECT_EQ(MarkersManager::getMarkerLevels({15, prices::PeriodUnit::MINUTE}).front().label, "Day");
}

TEST_F(Rules, MarkersFollowAReloadThatFillsAGap) {
    const auto bars = prices::sample::randomBars(70);
    const auto history = prices::sample::barHistory({bars.begin(), bars.begin() + 50});
    history->addToBack(bars[65].date, bars[65]);  // the first quote after a lost connection
    load(history);
    MarkersManager manager(*canvas);
    manager.updateMarkers();
    EXPECT_THAT(manager.markers(), ElementsAre(50));

    history->removeLast(49);
    for (const auto& bar : bars) history->addToBack(bar.date, bar);
    manager.updateMarkers();
    EXPECT_THAT(manager.markers(), ElementsAre(60));
}

TEST_F(Rules, TheMarkerStripLabelsTheNewHoursThatHaveRoom) {
    const auto strip = stage::make<HSeparatorRule>(*canvas);
    strip->updateMarkerLevel({5, prices::PeriodUnit::MINUTE});
    plot().xframe->scaleCustom(290, 390);
    place(strip, {0, 500}, 800, strip->explicitHeight());
    EXPECT_THAT(textsOf(strip), ElementsAre("15:00", "16:00"));

    strip->setMarkerLevel(MarkerLevel::MINUTE);
    screen.frame();
    EXPECT_THAT(textsOf(strip), testing::SizeIs(testing::AllOf(testing::Gt(10), testing::Lt(25))));
    strip->setMarkerLevel({});
    screen.frame();
    EXPECT_THAT(textsOf(strip), ElementsAre());
}

using RulesOfAChart = ChartFixture;

TEST_F(RulesOfAChart, OutliveTheirChartHarmlesslyWhileAFingerHoldsThem) {
    load();
    const auto held = priceArea().getVRule()->weak_from_this();
    const auto point = priceArea().getVRule()->localToGlobal({20, 100});
    stage.press(point);
    stage.moveTo(point + base::Point{0, 20});
    stage.application->removeElement(*chart->view());
    chart.reset();

    config::Options::setValue(ChartOptionId::TextFont, "Roboto; 12");
    stage.moveTo(point + base::Point{0, 40});
    stage.release();
    stage.settle();
    EXPECT_TRUE(held.expired());
}

}  // namespace
}  // namespace chart
