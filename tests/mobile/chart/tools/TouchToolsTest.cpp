// The drawing tools, the ruler, the crosshair and the magnifier, used by a finger on a chart at density 160.
#include <gmock/gmock.h>

#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "chart/ChartFixture.h"
#include "chart/elements/ElementEvent.h"
#include "chart/elements/settings/ShapeSettings.h"
#include "config/options/OptionId.h"
#include "mobile/chart/elements/CrosshairElement.h"
#include "mobile/chart/elements/MobileElements.h"
#include "mobile/chart/tools/ChartTools.h"
#include "mobile/chart/tools/MagnifyingGlass.h"
#include "mobile/chart/tools/MobileChartState.h"
#include "prices/history/IHistoryBar.h"

namespace mobile {
namespace {

using base::Point;
using chart::ChartState;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

constexpr std::string_view touchToolOptions = R"(<options><group name="tools"><category name="tools">
    <option name="chartColorScheme" dataType="String" profile="Charts"><defaultValue>dark</defaultValue></option>
    <option name="chartMagnifyingGlass" dataType="Boolean" profile="Charts"><defaultValue>1</defaultValue></option>
    </category></group></options>)";

class TouchTools : public chart::ChartFixture {
protected:
    TouchTools() {
        config::Options::registerOptions(*base::XmlNode::parse(touchToolOptions).value());
        addChartToolStyles(stage.styles);
        registerChartElements();
        registerChartTools();
        load();
        mCreations = control->subscribe(chart::ElementEvent::CREATED, [this](chart::ElementEvent& event) {
            EXPECT_EQ(control->getState(), ChartState::DEFAULT);
            created.push_back(event.element->getName());
        });
    }

    // The finger stays down at the last point.
    void slide(std::initializer_list<Point> points, int restMilliseconds = 0) {
        stage.advance(400);  // so that two touches are no double tap
        stage.press(*points.begin());
        stage.advance(restMilliseconds);
        for (const auto& point : std::span(points).subspan(1)) {
            stage.moveTo(point);
            stage.moveTo(point);  // the first move of a drag only starts it
        }
        stage.frame();
    }
    void stroke(std::initializer_list<Point> points, int restMilliseconds = 0) {
        slide(points, restMilliseconds);
        stage.release();
        stage.frame();
    }

    std::vector<chart::ElementRef> drawings() const {
        auto all = elements().getAllElements();
        std::erase_if(all, [](auto& each) { return !dynamic_cast<chart::ICustomizableChartElement*>(each.get()); });
        return all;
    }
    template <class Settings>
    Settings& lastSettings() const {
        const auto last = drawings().at(drawings().size() - 1);
        return dynamic_cast<Settings&>(*dynamic_cast<chart::ICustomizableChartElement&>(*last).settings());
    }
    base::CivilTime dateAt(Point point) const { return converter().fromScreenX2(point.x); }
    double rateAt(Point point) const { return converter().fromScreenY(point.y); }
    MagnifyingGlass* loupe() const { return stage.find<MagnifyingGlass>("magnifyingGlass"); }
    Point loupeCenter() const { return loupe()->position() + Point{55, 55}; }
    std::string toolText(std::size_t index = 0) const {
        const auto& label = area(index).topLeftToolDisplay();
        return label ? dynamic_cast<chart::ChartLegend&>(*label->children().at(0)).text() : "no label";
    }

    static constexpr Point a{100, 300}, b{300, 200}, c{400, 260};
    std::vector<std::string> created;

private:
    base::Subscription mCreations;
};

// ---- Drawing

TEST_F(TouchTools, EachToolAnnouncesItsDrawingAfterItsLastTap) {
    using State = MobileChartState;
    const std::tuple<ChartState, int, std::string> tools[] = {
        {State::Line, 2, "Line 1"},
        {State::Line, 2, "Line 2"},
        {State::HorizontalLine, 1, chart::HLine::getDefaultName(rateAt(a), priceArea())},
        {State::VerticalLine, 1, chart::VLine::getDefaultName(dateAt(a), priceArea())},
        {State::FibonacciRetracement, 2, "Retracement 1"},
        {State::FibonacciExpansion, 3, "Expansion 1"},
        {State::Rectangle, 2, "Rectangle 1"},
        {State::Ellipse, 2, "Ellipse 1"},
        {State::Arrow, 1, "Arrow 1"},
    };
    for (const auto& [state, taps, name] : tools) {
        SCOPED_TRACE(name);
        created.clear();
        control->setState(state);
        for (int tap = 0; tap < taps; ++tap) {
            EXPECT_THAT(created, IsEmpty());
            stroke({std::array{a, b, c}[tap]});
        }
        EXPECT_THAT(created, ElementsAre(name));
        EXPECT_FALSE(drawings().back()->getPropertiesDialogClass());
    }
    EXPECT_EQ(drawings().size(), std::size(tools));
}

TEST_F(TouchTools, TheFirstTouchDragsOnlyFromTheDragDistanceOnAndLaterTouchesAtOnce) {
    control->setState(MobileChartState::HorizontalLine);
    slide({a, a - Point{0, 29}});
    EXPECT_EQ(lastSettings<chart::HorzLineSettings>().rate, rateAt(a));
    stage.moveTo(a - Point{0, 30});
    stage.moveTo(a - Point{0, 10});
    stage.release();
    EXPECT_EQ(lastSettings<chart::HorzLineSettings>().rate, rateAt(a - Point{0, 10}));
    EXPECT_THAT(created, ElementsAre(chart::HLine::getDefaultName(rateAt(a), priceArea())));

    control->setState(MobileChartState::FibonacciExpansion);
    stroke({a, b});
    const auto& expansion = lastSettings<chart::FibonacciExpansionSettings>();
    EXPECT_EQ(expansion.waveRate, rateAt(b));
    stroke({c, c + Point{0, 2}});
    EXPECT_EQ(std::tuple(expansion.startDate, expansion.endDate, expansion.waveDate),
              std::tuple(dateAt(a), dateAt(b), dateAt(c)));
    EXPECT_EQ(std::tuple(expansion.startRate, expansion.endRate, expansion.waveRate),
              std::tuple(rateAt(a), rateAt(b), rateAt(c + Point{0, 2})));
}

TEST_F(TouchTools, ALaterTapInAnotherAreaLandsOnTheEdgeOfTheDrawingsOwnArea) {
    addIndicator("RSI");
    stage.settle();
    control->setState(MobileChartState::Line);
    stroke({b});
    stroke({canvas(1).localToGlobal({c.x, 40})});
    EXPECT_EQ(lastSettings<chart::LineSettings>().endDate, dateAt(c));
    EXPECT_EQ(lastSettings<chart::LineSettings>().endRate, rateAt({0, canvas().height()}));
    EXPECT_EQ(created.size(), 1u);
}

TEST_F(TouchTools, AShapeDrawnBackwardsIsResizedAtTheCornerThatIsHeld) {
    control->setState(MobileChartState::Rectangle);
    stroke({c, {200, 100}});
    stroke({{converter().toScreenX2(dateAt(c)), c.y}, c + Point{0, 50}});
    EXPECT_EQ(lastSettings<chart::RectangleSettings>().startRate, rateAt({0, 100}));
    EXPECT_NEAR(lastSettings<chart::RectangleSettings>().endRate, rateAt(c + Point{0, 50}), 0.00002);
}

TEST_F(TouchTools, OnlyAnUnfinishedDrawingIsRemovedWhenItsToolEnds) {
    control->setState(MobileChartState::Line);
    stroke({a, b});
    const std::function<void()> endings[] = {
        [this] { control->setState(ChartState::RULER); },
        [this] { stage.key(stage::Key::escape); },
        [this] {
            slide({b});
            stage.cancel();
        },
        [this] {  // a change of state under the finger
            slide({b});
            control->setState(ChartState::DEFAULT);
            stage.release();
        },
    };
    for (const auto& end : endings) {
        control->setState(MobileChartState::Line);
        stroke({c});
        ASSERT_EQ(drawings().size(), 2u);
        end();
        EXPECT_EQ(drawings().size(), 1u);
        EXPECT_NE(control->getState(), MobileChartState::Line);
        EXPECT_EQ(loupe(), nullptr);
    }
    control->setState(MobileChartState::Line);
    stage.key(stage::Key::escape);
    EXPECT_EQ(drawings().size(), 1u);
    EXPECT_EQ(created.size(), 1u);
}

TEST_F(TouchTools, ASecondFingerUndoesWhatTheFirstHasPlacedAndTheToolStays) {
    const auto pinch = [this](Point from, Point to) {
        slide({from, to});
        stage.press(to + Point{60, 0}, 2);
        stage.moveTo(to + Point{90, 0}, 2);
        stage.moveTo(to - Point{30, 0});
        stage.release(2);
        stage.release();
        stage.frame();
        EXPECT_EQ(loupe(), nullptr);
        EXPECT_THAT(created, IsEmpty());
    };
    for (const auto tool :
         {MobileChartState::HorizontalLine, MobileChartState::Line, MobileChartState::Rectangle}) {
        control->setState(tool);
        pinch(a, b);
        EXPECT_THAT(drawings(), IsEmpty());
        EXPECT_EQ(control->getState(), tool);
    }

    control->setState(MobileChartState::FibonacciExpansion);
    stroke({a, b});
    const auto& expansion = lastSettings<chart::FibonacciExpansionSettings>();
    const double wave = expansion.waveRate;
    pinch(c, a);
    EXPECT_EQ(expansion.waveRate, wave);
    EXPECT_EQ(expansion.endRate, wave);
    stroke({c});
    EXPECT_EQ(expansion.waveRate, rateAt(c));
    EXPECT_EQ(created.size(), 1u);
}

TEST_F(TouchTools, AFingerThatDragsADividerDrawsNothingAndTheToolStays) {
    addIndicator("RSI");
    stage.settle();
    control->setState(MobileChartState::HorizontalLine);
    const double height = area(1).height();
    const auto besideDivider = [this] { return Point{200, area(1).y() + 8}; };
    stroke({besideDivider(), besideDivider() - Point{0, 40}});
    EXPECT_EQ(area(1).height(), height + 40);
    EXPECT_THAT(drawings(), IsEmpty());
    EXPECT_EQ(control->getState(), MobileChartState::HorizontalLine);

    stroke({besideDivider()});
    ASSERT_EQ(drawings().size(), 1u);
    elements().unSelectAll();
    stroke({besideDivider(), besideDivider() - Point{0, 40}});
    EXPECT_EQ(area(1).height(), height + 80);
    EXPECT_EQ(elements().selectedElement(), nullptr) << "the next swipe would move the drawing";
}

TEST_F(TouchTools, AToolStartsAnewWhenItsDrawingOrItsChartHasBeenRemoved) {
    control->setState(MobileChartState::Line);
    stroke({a});
    const auto removed = drawings().at(0);
    elements().removeElement(priceArea(), removed);
    stroke({b});
    EXPECT_THAT(created, IsEmpty());

    slide({c});
    control->finalize();
    stage.release();
    EXPECT_EQ(loupe(), nullptr);
    EXPECT_THAT(created, IsEmpty());
}

TEST_F(TouchTools, AQuickDragOverADrawingScrollsAndARestingFingerMovesIt) {
    control->setState(MobileChartState::HorizontalLine);
    stroke({b});
    elements().unSelectAll();
    const double rate = lastSettings<chart::HorzLineSettings>().rate;
    const int firstBar = window().first();
    stroke({b, b + Point{30, 0}, b + Point{90, 40}}, 280);
    EXPECT_EQ(lastSettings<chart::HorzLineSettings>().rate, rate);
    EXPECT_LT(window().first(), firstBar);

    const Point onLine{200, converter().toScreenY(rate) + 15};
    slide({onLine, onLine + Point{0, 40}}, 300);
    EXPECT_NEAR(converter().toScreenY(lastSettings<chart::HorzLineSettings>().rate), onLine.y + 25, 1.5);
    ASSERT_NE(loupe(), nullptr);
    stage.cancel();
    EXPECT_EQ(loupe(), nullptr);
}

TEST_F(TouchTools, TheEndOfAFibonacciToolIsTakenWithoutSelectingItFirst) {
    control->setState(MobileChartState::FibonacciRetracement);
    stroke({a, b});
    elements().unSelectAll();
    stroke({b, b - Point{0, 60}}, 300);
    EXPECT_EQ(lastSettings<chart::FibonacciSettings>().startRate, rateAt(a));
    EXPECT_NEAR(converter().toScreenY(lastSettings<chart::FibonacciSettings>().endRate), b.y - 60, 1.5);
}

// ---- Ruler and magnifier

TEST_F(TouchTools, TheRulerShowsItsMeasurementAboveTheLegendWhileTheFingerIsDown) {
    addIndicator("RSI");
    stage.settle();
    control->setState(ChartState::RULER);
    const double legendY = canvas().legendLabel().y();
    slide({pointOf(250, rateAt(b)), pointOf(262, rateAt(c))});
    EXPECT_THAT(toolText(), HasSubstr(" / 12 / "));
    EXPECT_EQ(priceArea().topLeftToolDisplay()->position(), (Point{6, 32}));
    EXPECT_GT(canvas().legendLabel().y(), legendY);
    stage.release();
    EXPECT_EQ(toolText(), "no label");
    EXPECT_EQ(canvas().legendLabel().y(), legendY);
    EXPECT_EQ(loupe(), nullptr);

    slide({canvas(1).localToGlobal({200, 40})});
    EXPECT_EQ(area(1).topLeftToolDisplay()->y(), 6 + canvas(1).legendLabel().textHeight());
    control->setState(MobileChartState::Crosshair);
    EXPECT_EQ(toolText(1), "no label");
    EXPECT_EQ(loupe(), nullptr);
}

TEST_F(TouchTools, TheMagnifierFloatsAboveTheFingerAndShowsWhatIsUnderIt) {
    control->setState(ChartState::RULER);
    slide({b, b + Point{4, 4}});
    EXPECT_EQ(loupeCenter(), (b - Point{0, 80}));
    stage.moveTo(b + Point{5, 0});
    stage.frame();
    EXPECT_EQ(loupeCenter(), (b + Point{5, -80}));

    base::Rect shown;
    for (const auto& command : *loupe()->graphics().drawing()) {
        const auto* fill = std::get_if<base::draw::BeginFill>(&command);
        if (const auto* image = fill ? std::get_if<base::ImageFill>(&fill->fill) : nullptr)
            shown = image->image.picture->bounds;
    }
    EXPECT_NEAR(shown.center().x, b.x + 5, 1e-9);
    EXPECT_NEAR(shown.center().y, b.y, 1e-9);
    EXPECT_NEAR(shown.width * 1.8, 110, 1e-9);

    loupe()->setMinPositionY(b.y - 55);
    EXPECT_EQ(loupeCenter(), (b + Point{5 - 80, 0}));
    stage.moveTo({40, b.y});
    EXPECT_EQ(loupeCenter(), (Point{40 + 80, b.y}));
    stage.release();

    config::Options::setValue(config::OptionId::ChartMagnifyingGlass, false);
    slide({a, b});
    EXPECT_EQ(loupe(), nullptr);
    EXPECT_THAT(toolText(), HasSubstr(" / "));
}

// ---- Crosshair

class CrosshairTool : public TouchTools {
protected:
    CrosshairTool() { control->setState(MobileChartState::Crosshair); }

    CrosshairElement& crosshair() const {
        const auto element = elements().getElementByType(priceArea(), CrosshairElement::TYPE);
        if (!element) throw std::runtime_error("no crosshair");
        return static_cast<CrosshairElement&>(*element);
    }
    Point center() const { return crosshair().screenLocation().value(); }
    int bar() const { return static_cast<int>(crosshair().location().value().x); }
    std::string closeOf(int index) const {
        return "C " + base::toFixed(dynamic_cast<prices::IHistoryBar&>(history()).getClose(index), 5);
    }
};

TEST_F(CrosshairTool, StartsAtTheCentreAndShowsItsBarInLabelAndLegendsUntilItEnds) {
    addIndicator("RSI");
    stage.settle();
    control->setState(ChartState::DEFAULT);
    const auto plainLegend = canvas(1).legendLabel().text();
    const auto plainArea = stage.drawing(canvas(1));
    control->setState(MobileChartState::Crosshair);

    EXPECT_EQ(bar(), converter().barAt(std::round(converter().width() / 2.0)));
    EXPECT_NEAR(center().y, converter().height() / 2.0, 1);
    EXPECT_THAT(toolText(), HasSubstr(base::toFixed(rateAt(center()), 5) + "\nO "));
    EXPECT_THAT(toolText(), testing::EndsWith(closeOf(bar())));
    EXPECT_NE(canvas(1).legendLabel().text(), plainLegend);
    EXPECT_GT(stage.drawing(canvas(1)).size(), plainArea.size());  // the vertical line

    control->setState(ChartState::DEFAULT);
    EXPECT_EQ(toolText(), "no label");
    EXPECT_EQ(stage.drawing(canvas(1)), plainArea);
}

TEST_F(CrosshairTool, EachLineMovesInItsOwnDirectionAndInSteps) {
    const Point start = center();
    const int startBar = bar();
    stroke({start + Point{100, 0}, start + Point{160, 40}});
    EXPECT_EQ(bar(), startBar);
    EXPECT_NEAR(center().y, start.y + 40, 0.01);

    stroke({start - Point{0, 100}, start + Point{60, -150}});
    EXPECT_EQ(bar(), converter().barAt(start.x + 60));
    EXPECT_NEAR(center().y, start.y + 40, 0.01);
    EXPECT_THAT(toolText(), HasSubstr(closeOf(bar())));

    const Point held = center();
    slide({held, held + Point{0, 20}, held + Point{0, 24}});
    EXPECT_NEAR(center().y, held.y + 20, 0.01);
    stage.moveTo(held + Point{0, 25});
    EXPECT_NEAR(center().y, held.y + 25, 0.01);
    stage.moveTo({held.x, 1});
    EXPECT_NEAR(center().y, 12, 0.01);
    EXPECT_GE(loupe()->y(), canvas().legendLabel().y());
}

TEST_F(CrosshairTool, KeepsItsBarWhileTheChartScrollsOrGrowsAndIgnoresDrawings) {
    control->setState(MobileChartState::HorizontalLine);
    stroke({{100, 100}});
    control->setState(MobileChartState::Crosshair);
    const double rate = lastSettings<chart::HorzLineSettings>().rate;
    const auto date = history().getDate(bar());
    const double x = center().x;
    slide({{100, 100}, {130, 100}, {190, 130}}, 400);
    EXPECT_EQ(loupe(), nullptr);
    stage.release();
    EXPECT_GT(center().x, x);
    EXPECT_EQ(lastSettings<chart::HorzLineSettings>().rate, rate);

    control->extendHistory();
    transport->answer(prices::sample::randomBars(100, {.start = history().getDate(0) - std::chrono::minutes(100)}));
    stage.settle();
    ASSERT_EQ(history().getLength(), 400);
    EXPECT_EQ(history().getDate(bar()), date);
}

TEST_F(CrosshairTool, FollowsTheTicksOfTheLastBarAndIsEmptyBeyondIt) {
    stroke({center(), pointOf(299, rateAt(center()))});
    ASSERT_EQ(bar(), 299);
    quote(1.10005);
    EXPECT_THAT(toolText(), HasSubstr("C 1.10005"));

    stroke({center(), {canvas().width() - 1, center().y}});
    EXPECT_GE(bar(), 300);
    EXPECT_EQ(toolText(), "");
    EXPECT_EQ(control->settings().highlightedPeriod, bar());
}

TEST_F(CrosshairTool, ReturnsToTheCentreOfAnotherHistoryAndWaitsForIt) {
    stroke({center(), a});
    load(prices::sample::randomBars(200, {.price = 150}), "m1", "USD/JPY");
    EXPECT_NEAR(center().y, converter().height() / 2.0, 1);
    EXPECT_THAT(toolText(), HasSubstr("\nO 1"));

    control->setState(ChartState::DEFAULT);
    request();
    control->setState(MobileChartState::Crosshair);
    stroke({a, b});
    EXPECT_EQ(toolText(), "");
    transport->answer(prices::sample::randomBars(300));
    stage.settle();
    EXPECT_THAT(toolText(), HasSubstr(closeOf(bar())));
}

TEST_F(CrosshairTool, IsLitWhileHeldAndFadesAfterwards) {
    const auto isLit = [this] {
        return std::ranges::any_of(stage.drawing(canvas()),
                                   [](auto& line) { return line.find("circle") != line.npos; });
    };
    EXPECT_FALSE(isLit());
    stroke({center()});
    stage.advance(350);
    EXPECT_TRUE(isLit());
    stage.press(center());
    stage.advance(500);
    EXPECT_TRUE(isLit());
    stage.release();
    stage.advance(420);
    EXPECT_FALSE(isLit());
}

}  // namespace
}  // namespace mobile
