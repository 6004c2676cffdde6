// Drags, pinches, drawings, indicators, periods and ticks in random order, with fingers down in between. The
// sanitizers do most of the checking.
#include <cmath>
#include <random>

#include "chart/ChartFixture.h"
#include "chart/control/EraserController.h"
#include "chart/control/PriceOverlayElement.h"
#include "chart/control/StateControllerFactory.h"
#include "chart/elements/levels/FibonacciExpansion.h"
#include "chart/elements/lines/GeneralLine.h"
#include "chart/elements/lines/HLine.h"
#include "chart/elements/lines/VLine.h"
#include "chart/elements/settings/FibonacciSettings.h"
#include "chart/elements/settings/LineSettings.h"
#include "chart/elements/settings/ShapeSettings.h"
#include "chart/elements/shapes/ArrowElement.h"
#include "chart/elements/shapes/EllipseElement.h"
#include "chart/elements/shapes/RectangleElement.h"

namespace chart {
namespace {

// Fails the test for a coordinate that is not a number, and counts the commands of a frame.
struct CheckingSurface : base::Surface {
    void begin(const base::Rect& changed) override { check(changed.origin()); }
    // check returns true whatever it finds, so a bad coordinate does not stop the frame. The test
    // reads the flag afterwards.
    bool push(const base::Layer& layer) override { return check({layer.place.tx, layer.place.ty}); }
    void draw(const base::Drawing& drawing) override {
        commands += drawing.size();
        for (const auto& command : drawing) {
            // Ends of lines and corners of boxes are checked; other kinds of command are only
            // counted.
            if (const auto* line = std::get_if<base::draw::LineTo>(&command)) check(line->to);
            if (const auto* box = std::get_if<base::draw::DrawRect>(&command))
                check({box->rect.right(), box->rect.bottom()});
        }
    }
    void pop() override {}
    void end() override {}
    bool check(base::Point point) {
        // Once false, the flag stays false for the rest of the run. Infinite values count as bad
        // too.
        allFinite = allFinite && std::isfinite(point.x) && std::isfinite(point.y);
        return true;
    }

    bool allFinite = true;
    std::size_t commands = 0;
};

struct RandomChartUse : ChartFixture, testing::WithParamInterface<unsigned> {
    // The surface is a member of this class and is destroyed before the base fixture with its
    // stage, so the stage must let go of it first.
    ~RandomChartUse() override { stage->setSurface(nullptr); }

    // A number from 0 to count - 1. The count must not be 0, as the remainder would be undefined.
    // As a condition, below(2) is true half the time and below(5) four times in five.
    int below(std::size_t count) { return static_cast<int>(random() % count); }
    // Returns a copy, which stays valid when the action then changes the list. The list must not
    // be empty.
    template <class List>
    auto oneOf(const List& list) {
        return *std::next(std::begin(list), below(std::size(list)));
    }
    // From -20 to 659 and from -20 to 519, so a few points fall outside a stage of 640 by 500.
    base::Point anywhere() { return {below(680) - 20.0, below(540) - 20.0}; }

    void touch(int finger) {
        // An empty point means that the finger is up. A touch then presses it; otherwise it lifts
        // the finger one time in six and moves it in the other cases, so a drag lasts over several
        // steps with other actions in between.
        auto& point = fingers[finger];
        // Half the presses of the first finger land on the newest drawing, which random points
        // would seldom hit.
        if (!point) return stage.press(*(point = finger == 1 && below(2) ? grip : anywhere()), finger);
        if (below(6) == 0) {
            point.reset();
            // One lift in eight is a cancelled touch instead of a release.
            return below(8) ? stage.release(finger) : stage.cancel(finger);
        }
        // Three moves of up to 30 each way. The point is stored with each move, so the next touch
        // goes on from there.
        for (int i = 0; i < 3; ++i)
            stage.moveTo(*(point = *point + base::Point{below(61) - 30.0, below(61) - 30.0}), finger);
    }

    template <class Element, class Settings>
    void draw() {
        auto* target = oneOf(control->getAreas());
        auto& scale = *target->getCanvas().converter();
        const base::Point start{1.0 * below(500), 1.0 * below(100)}, end = anywhere();
        // Kept in stage coordinates, as touch presses there, while start is relative to the
        // canvas.
        grip = target->getCanvas().localToGlobal(start);
        // Fills whichever of these fields a kind of settings has: a horizontal line gets a rate
        // alone, a vertical one a date alone, and a shape both corners. The fields are tested at
        // compile time, so one function serves the different kinds.
        const auto place = [&](auto& settings) {
            if constexpr (requires { settings.rate; }) settings.rate = scale.fromScreenY(start.y);
            if constexpr (requires { settings.date; }) settings.date = scale.fromScreenX2(start.x);
            if constexpr (requires { settings.style; }) settings.style = indicators::LineStyle::Dash;
            if constexpr (requires { settings.startDate; })
                settings.startDate = scale.fromScreenX2(start.x), settings.startRate = scale.fromScreenY(start.y);
            if constexpr (requires { settings.endDate; })
                settings.endDate = scale.fromScreenX2(end.x), settings.endRate = scale.fromScreenY(end.y);
        };
        addDrawing<Element, Settings>(place, target);
    }
    void drawAny() {
        using Self = RandomChartUse;
        constexpr void (Self::* kinds[])(){&Self::draw<GeneralLine, LineSettings>,
                                           &Self::draw<HLine, HorzLineSettings>,
                                           &Self::draw<VLine, VertLineSettings>,
                                           &Self::draw<RectangleElement, RectangleSettings>,
                                           &Self::draw<EllipseElement, EllipseSettings>,
                                           &Self::draw<ArrowElement, ArrowSettings>,
                                           &Self::draw<FibonacciRetracement, FibonacciRetracementSettings>,
                                           &Self::draw<FibonacciExpansion, FibonacciExpansionSettings>};
        // The limit counts indicators and overlays as well, and keeps a long run from filling the
        // chart.
        if (elements().getAllElements().size() < 14) (this->*oneOf(kinds))();
    }

    void addAnyIndicator() {
        const auto running = elements().getIndicatorElements();
        if (running.size() >= 4) return;
        const auto profile = oneOf(indicators::IndicatorFactory::getInst().indicators());
        const bool needsBars = profile->getRequiredSource() == indicators::RequiredSource::BAR;
        // A profile that needs bars cannot be computed on ticks, nor on another indicator's
        // output, which is why it is not chained below either.
        if (needsBars && history().getType() != prices::HistoryType::BAR) return;
        const bool chained = !needsBars && !running.empty() && below(2);
        // Without a source the indicator is computed on the chart's own prices.
        addIndicator(profile->getName(), chained ? oneOf(running)->instance()->getOutput(0) : nullptr);
    }
    void addOverlay() {
        if (control->getAreas().size() >= 5) return;
        PriceOverlaySettings settings;
        settings.instrument = transport->instruments.find(below(2) ? "USD/JPY" : "GBP/USD");
        settings.showInPriceArea = below(2);
        settings.showLegend = settings.showLabel = true;
        // The chart may have switched to GBP/USD by now, and its own instrument is not laid over
        // itself.
        if (settings.instrument != control->instrument()) control->overlayAreas().createOverlay(settings);
    }
    void removeAny() {
        const auto all = elements().getAllElements();
        if (const auto element = oneOf(all); element->type().isVisible())
            elements().removeElementFrom(*element->area(), element);
    }

    void switchHistory() {
        const auto period = oneOf(std::array{"t1", "m1", "m5", "H1", "D1", "M1"});
        // Half the draws give 300 bars, the others an empty history or a very short one, where
        // ranges are hardest to compute.
        const int count = oneOf(std::array{0, 1, 2, 40, 300, 300, 300});
        market = prices::sample::randomBars(count, {.period = transport->period(period), .seed = 1u + below(100)});
        // The request only waits here. It is answered by a later action, so touches and ticks can
        // come while the chart is loading.
        request(period, below(4) ? "EUR/USD" : "GBP/USD");
    }
    void answer() {
        if (transport->waiting.empty()) return;
        below(5) ? transport->answerAllFrom(market) : transport->fail("No connection");
    }
    void tick() {
        if (history().getLength() == 0) return;
        // An empty history has no newest bar to take a price from, hence the return above. The new
        // price lies within 10 steps of 0.0001, so at most 0.001 from the low of that bar.
        const double price = history().getMinimum(history().getLength() - 1);
        quote(price + (below(21) - 10) * 0.0001, oneOf(std::array{0, 0, 0, 1, 90}));
    }

    std::mt19937 random{GetParam()};
    // The test loads the newest 150 of these and leaves 450 to be requested.
    Bars market = prices::sample::randomBars(600);
    std::optional<base::Point> fingers[3];
    base::Point grip;  // on the newest drawing
    CheckingSurface surface;
};

TEST_P(RandomChartUse, NeverBreaksTheChart) {
    StateControllerFactory::registerController(ChartState::ERASER, std::make_shared<EraserController>);
    // The odd seeds run with markers, cursor and rule units, the even ones without.
    control->settings().showMarkers = GetParam() % 2;
    control->settings().setBoolean(ChartViewSettings::SHOW_CURSOR, GetParam() % 2);
    control->settings().setBoolean(ChartViewSettings::SHOW_RULE_UNITS, GetParam() % 2);
    // Set before the load so that the first frame is checked too.
    stage->setSurface(&surface);
    load(Bars(market.end() - 150, market.end()));

    // Each action has a weight. They add up to 80, so the first finger's 30 make it about 190 of
    // the 500 steps. The resize can shrink the stage to nothing, and the last action takes the
    // chart off the stage and shows it again.
    const std::pair<int, std::function<void()>> actions[] = {
        {30, [&] { touch(1); }},
        {6, [&] { touch(2); }},
        {3, [&] { stage->wheel(anywhere(), below(13) - 6); }},
        {6, [&] { tick(); }},
        {10, [&] { answer(); }},
        {4, [&] { drawAny(); }},
        {4, [&] { addAnyIndicator(); }},
        {1, [&] { addOverlay(); }},
        {3, [&] { removeAny(); }},
        {2, [&] { switchHistory(); }},
        {1, [&] { control->update(); }},
        {1, [&] { control->setPriceType(static_cast<prices::PriceType>(1 + below(3))); }},
        {1, [&] { control->setChartMode(static_cast<ChartMode>(1 + below(4))); }},
        {1, [&] { control->autoscaleVertically(); }},
        {1, [&] { control->showVolume(control->instrument()->getName(), below(2)); }},
        {1, [&] { below(2) ? control->fitFull() : control->scrollToEnd(); }},
        {1, [&] { stage.key(below(2) ? stage::Key::remove : stage::Key::escape); }},
        {2,
         [&] {
             control->setState(oneOf(
                 std::array{ChartState::DEFAULT, ChartState::DEFAULT, ChartState::RULER, ChartState::ERASER}));
         }},
        {1,
         [&] { stage->resize(below(4) ? base::Size{640, 500} : base::Size{1.0 * below(200), 1.0 * below(200)}); }},
        {1, [&] { stage.application->removeElement(*control), stage.show(chart->view()); }},
    };
    std::vector<const std::function<void()>*> weighted;
    // Each action is entered as often as its weight says, so an even draw from the list respects
    // the weights. The entries point into actions, which has to outlive them.
    for (const auto& [weight, action] : actions) weighted.insert(weighted.end(), weight, &action);

    for (int step = 0; step < 500; ++step) {
        SCOPED_TRACE(step);
        (*oneOf(weighted))();
        // Counted anew for each step, so the limit below catches a frame that draws far too much,
        // not a long run.
        surface.commands = 0;
        // Half the steps pass no time, so several actions can fall into one frame.
        if (below(2)) stage.advance(16);
        ASSERT_TRUE(surface.allFinite);
        ASSERT_LT(surface.commands, 200'000u);
        for (const auto* each : control->getAreas()) {
            // The areas share the chart's window, so they scroll together. The vertical range must
            // not be empty even with no bars or a single price, since the scale divides by its
            // height.
            ASSERT_EQ(each->xframe(), &window());
            ASSERT_LT(each->yframe()->min(), each->yframe()->max());
        }
    }
    stage.settle();  // the chart is destroyed with the fingers where they are
}

// The end of the range is excluded, which gives the seeds 1 to 4.
INSTANTIATE_TEST_SUITE_P(Seeds, RandomChartUse, testing::Range(1u, 5u));

}  // namespace
}  // namespace chart
