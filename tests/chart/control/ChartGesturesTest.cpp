#include <gmock/gmock.h>

#include "chart/ChartFixture.h"
#include "chart/control/DefaultController.h"
#include "chart/control/EraserController.h"
#include "chart/control/StateControllerFactory.h"
#include "chart/elements/ElementEvent.h"
#include "chart/elements/lines/GeneralLine.h"
#include "chart/elements/lines/HLine.h"
#include "chart/elements/settings/LineSettings.h"
#include "chart/host/ICustomPriceListener.h"

namespace chart {
namespace {

using base::Point;
using testing::ElementsAre;

struct FingerController : DefaultController {
    FingerController() {
        mClickAffordance = 10;
        mMoveElementDelay = std::chrono::milliseconds(300);
    }
};

struct ChartGestures : ChartFixture {
    ChartGestures() {
        StateControllerFactory::registerController(ChartState::DEFAULT, std::make_shared<FingerController>);
        StateControllerFactory::registerController(ChartState::ERASER, std::make_shared<EraserController>);
        load();
        rate = converter().fromScreenY(250);
        subscriptions += control->subscribe(ElementEvent::CLICKED, [this](auto&) { events.push_back("clicked"); });
        subscriptions += control->subscribe(ChartDisplayEvent::TOOLTIP_SHOW, [this](auto& event) {
            events.push_back("bar " + std::to_string(event.period));
        });
    }
    std::shared_ptr<HLine> addLine() {
        return addDrawing<HLine, HorzLineSettings>([this](auto& settings) { settings.rate = rate; });
    }
    static double rateOf(HLine& line) { return static_cast<HorzLineSettings&>(*line.settings()).rate; }
    // The first move makes it a drag; the others are followed.
    void dragFrom(Point from, Point by, int restMilliseconds = 0) {
        stage.press(from);
        stage.advance(restMilliseconds);
        stage.moveTo(from + Point{12, 0});
        stage.moveTo(from + Point{12, 0} + by);
        stage.release();
        stage.advance(400);
    }
    double barWidth() const { return converter().toScreenX(1) - converter().toScreenX(0); }

    double rate = 0;  // of y = 250
    std::vector<std::string> events;
    base::Subscriptions subscriptions;
};

TEST_F(ChartGestures, TheBarsFollowTheFinger) {
    const int first = window().first();
    const Point bar = pointOf(260, rate) - Point{12, 0};
    dragFrom(bar, {0.45 * barWidth(), 0});
    EXPECT_EQ(window().first(), first);
    dragFrom(bar, {20 * barWidth(), 0});
    EXPECT_EQ(window().first(), first - 20);
    dragFrom(bar, {-5 * barWidth(), 0});
    EXPECT_EQ(window().first(), first - 15);
    EXPECT_THAT(events, ElementsAre());
}

TEST_F(ChartGestures, PricesFollowTheFingerOnlyWithoutAutoscale) {
    dragFrom({200, 250}, {0, 100});
    EXPECT_NEAR(converter().toScreenY(rate), 250, 1e-6);
    control->setAutoScaleVertically(false);
    dragFrom({200, 250}, {0, 100});
    EXPECT_NEAR(converter().toScreenY(rate), 350, 2);
}

TEST_F(ChartGestures, ATapNamesTheBarUnderTheFingerAndATrembleIsStillATap) {
    for (const double offset : {-0.45, 0.45}) {
        stage.tap(pointOf(270 + offset, rate));
        stage.advance(400);
    }
    stage.press(pointOf(280, rate) - Point{9.9, 0});
    stage.moveTo(pointOf(280, rate));
    stage.release();
    EXPECT_THAT(events, ElementsAre("bar 270", "bar 270", "bar 280"));
}

TEST_F(ChartGestures, ADragMovesADrawingOnlyIfItWasSelectedOrTheFingerRested) {
    const auto line = addLine();
    dragFrom({200, 250}, {0, 60});
    EXPECT_EQ(rateOf(*line), rate);
    EXPECT_FALSE(line->selected());

    dragFrom({200, 250}, {0, 60}, 300);
    EXPECT_NEAR(converter().toScreenY(rateOf(*line)), 310, 1);
    EXPECT_TRUE(line->selected());
    dragFrom({200, 310}, {0, -100});
    EXPECT_NEAR(converter().toScreenY(rateOf(*line)), 210, 1);
    EXPECT_THAT(events, ElementsAre());

    stage.tap(Point{200, 210});
    EXPECT_THAT(events, ElementsAre("clicked"));
    stage.key(stage::Key::remove);
    EXPECT_FALSE(elements().containsElement(*line, priceArea()));
}

TEST_F(ChartGestures, TheEndOfALineIsDraggedByWholeBars) {
    const auto line = addDrawing<GeneralLine, LineSettings>([this](auto& settings) {
        settings.startDate = history().getDate(250);
        settings.endDate = history().getDate(280);
        settings.startRate = settings.endRate = rate;
    });
    dragFrom(pointOf(280, rate), {7 * barWidth() - 12, 0}, 300);
    const auto moved = std::static_pointer_cast<LineSettings>(line->settings());
    EXPECT_EQ(moved->startDate, history().getDate(250));
    EXPECT_EQ(moved->endDate, history().getDate(287));
}

TEST_F(ChartGestures, TheWheelZoomsAlsoOutOfTheClosestView) {
    const int bars = control->visiblePeriods();
    stage->wheel({200, 200}, 0.5);
    EXPECT_EQ(control->visiblePeriods(), bars);
    stage->wheel({200, 200}, 0.5);
    EXPECT_LT(control->visiblePeriods(), bars);
    for (int i = 0; i < 30; ++i) stage->wheel({200, 200}, 1);
    EXPECT_FALSE(control->isZoomInAvailable());
    stage->wheel({200, 200}, -1);
    EXPECT_TRUE(control->isZoomInAvailable());
}

TEST_F(ChartGestures, APinchZoomsAndDoesNotScrollOrMove) {
    const auto line = addLine();
    canvas().selectElement(line);
    const int bars = control->visiblePeriods();
    stage.press({250, 250});
    stage.press({350, 250}, 2);
    for (int i = 1; i <= 20; ++i) {
        stage.moveTo({250, 250.0 + 2 * i});
        stage.moveTo({350.0 + 8 * i, 250}, 2);
    }
    stage.release(2);
    stage.release();
    EXPECT_LT(control->visiblePeriods(), bars * 2 / 3);
    EXPECT_EQ(rateOf(*line), rate);
    EXPECT_THAT(events, ElementsAre());
}

TEST_F(ChartGestures, TheRulerLastsAsLongAsThePress) {
    const std::function<void()> endings[] = {
        [&] { stage.release(); },
        [&] { stage.cancel(); },
        [&] { stage.key(stage::Key::escape); },
        [&] {
            control->setState(ChartState::DEFAULT);
            stage.release();
        },
    };
    for (const auto& end : endings) {
        control->setState(ChartState::RULER);
        stage.press({100, 100});
        stage.moveTo({300, 200});
        EXPECT_TRUE(elements().hasElement(priceArea(), ElementType::RULER));
        stage.moveTo({635, 200});
        end();
        EXPECT_FALSE(elements().hasElement(priceArea(), ElementType::RULER));
    }
    EXPECT_THAT(events, ElementsAre());
}

TEST_F(ChartGestures, TheEraserEndsWithTheLastDrawing) {
    addLine();
    addLine();
    control->setState(ChartState::ERASER);
    stage.tap(Point{200, 250});
    stage.advance(300);
    stage.tap(Point{200, 250});  // the second half of a double click
    EXPECT_EQ(control->getState(), ChartState::ERASER);
    stage.tap(Point{200, 250});
    EXPECT_FALSE(elements().containsElements());
    EXPECT_EQ(control->getState(), ChartState::DEFAULT);
}

TEST_F(ChartGestures, ACancelledTouchIsNoTap) {
    addLine();
    stage.press({200, 250});
    stage.cancel();
    EXPECT_THAT(events, ElementsAre());
}

TEST_F(ChartGestures, AChartDestroyedUnderAFingerLeavesTheControllersFitForTheNextOne) {
    for (const bool finalized : {true, false}) {
        for (const auto state : {ChartState::DEFAULT, ChartState::RULER}) {
            const std::weak_ptr line = addLine();
            const std::weak_ptr gone = chart->view();
            canvas().selectElement(line.lock());
            control->setState(state);
            stage.press({200, 250});
            stage.moveTo({220, 270});
            stage.moveTo({230, 280});
            if (finalized) chart->finalize();
            stage.application->removeElement(*chart->view());
            createChart();
            load();
            stage.moveTo({240, 290});
            stage.release();
            EXPECT_TRUE(gone.expired());
            EXPECT_TRUE(line.expired());
            EXPECT_EQ(manager->getLength(), 1);

            const int first = window().first();
            dragFrom({200, 100}, {100, 0});
            EXPECT_LT(window().first(), first);
        }
    }
}

TEST_F(ChartGestures, ADraggedCustomPriceIsReportedToTheHost) {
    struct Host : ICustomPriceListener {
        void onCustomPriceChange(CustomPriceType changed, double to) override { type = changed, price = to; }
        CustomPriceType type = CustomPriceType::ENTRY;
        double price = 0;
    } host;
    auto& lines = canvas().priceLines();
    lines.addCustomPriceListener(&host);
    lines.updateCustomPrice(CustomPriceType::STOP, true, rate);
    dragFrom({200, 250}, {0, 50}, 300);
    EXPECT_EQ(host.type, CustomPriceType::STOP);
    EXPECT_NEAR(converter().toScreenY(host.price), 300, 1);
    lines.updateCustomPrice(CustomPriceType::STOP, true, 0);
    EXPECT_FALSE(elements().hasElement(priceArea(), ElementType::HLINE));
}

TEST_F(ChartGestures, EachStateKeepsItsFirstControllerAndOneThatRefusesACanvasGivesWay) {
    struct PricesOnly : BaseController {
        bool isEnabled(const ChartCanvas& canvas) const override { return canvas.showsPrices(); }
    };
    const auto controllerOf = [&](ChartState state, std::size_t index = 0) {
        return StateControllerFactory::getStateController(state, canvas(index));
    };
    constexpr ChartState tool{105};
    StateControllerFactory::registerController(tool, std::make_shared<PricesOnly>);
    addIndicator("RSI");
    EXPECT_TRUE(std::dynamic_pointer_cast<PricesOnly>(controllerOf(tool)));
    EXPECT_EQ(controllerOf(tool, 1), controllerOf(ChartState::DEFAULT));

    const auto plain = controllerOf(ChartState::PIVOT);
    StateControllerFactory::registerController(ChartState::PIVOT, std::make_shared<PricesOnly>);
    EXPECT_EQ(controllerOf(ChartState::PIVOT), plain);
    EXPECT_NE(plain, controllerOf(ChartState::DEFAULT));
    EXPECT_EQ(toString(tool), "STATE_105");
    EXPECT_EQ(toString(ChartState::DRAW_FIBONACCI_FAN), "DRAW_FIBONACCI_FUN");
}

}  // namespace
}  // namespace chart
