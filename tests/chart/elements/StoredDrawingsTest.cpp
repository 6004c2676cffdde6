// What must hold for every kind of drawing, whatever the chart does and whatever was stored.
#include <gmock/gmock.h>

#include "base/XmlNode.h"
#include "chart/elements/ChartElementTypeRegistry.h"
#include "chart/elements/ElementsFixture.h"

namespace chart {
namespace {

using testing::IsEmpty;
using testing::Not;
using Attributes = std::map<std::string, std::string>;

struct DrawingKind {
    const char* className;
    ElementClass create;
};

struct EveryDrawing : ElementsFixture, testing::WithParamInterface<DrawingKind> {
    EveryDrawing() { showChart(); }

    // The way the chart screen restores a stored drawing.
    ElementRef restore(const base::XmlNode& node) {
        const auto element = GetParam().create();
        auto& drawing = dynamic_cast<ICustomizableChartElement&>(*element);
        const auto settings = drawing.createSettings();
        settings->loadFromXml(node);
        drawing.setSettings(settings);
        element->setName("Stored");
        elements().addElement(priceArea(), element);
        return element;
    }
    static base::XmlNodeRef stored(const ElementRef& element) {
        auto node = base::XmlNode::element("chart-element");
        dynamic_cast<ICustomizableChartElement&>(*element).settings()->saveToXml(*node);
        return node;
    }
    // A record that every kind can read: it starts at `from` and ends at `to`.
    static base::XmlNodeRef record(ChartPoint from, ChartPoint to, Attributes attributes = {}) {
        auto node = *base::XmlNode::parse(R"(<chart-element size="20" direction="up" showLabel="false"
            isStartExtended="false" isEndExtended="false"><levels><level value="1"/></levels></chart-element>)");
        for (const auto name : {"startDate", "date", "waveDate"})
            attributes.emplace(name, base::toText(from.date.milliseconds()));
        for (const auto name : {"startRate", "rate", "waveRate"}) attributes.emplace(name, base::toText(from.rate));
        attributes.emplace("endDate", base::toText(to.date.milliseconds()));
        attributes.emplace("endRate", base::toText(to.rate));
        for (const auto& [name, value] : attributes) node->setAttribute(name, value);
        return node;
    }
    // The outline of each kind touches the bar or the rate of its start.
    void expectDrawnAt(ChartPoint start, const char* when) {
        const auto segments = drawnSegments();
        ASSERT_THAT(segments, Not(IsEmpty())) << when;
        const auto pixel = pixelOf(start.date, start.rate);
        const auto touches = [&](double base::Point::* axis) {
            return std::ranges::any_of(segments,
                                       [&](auto& s) { return std::abs(s.from.*axis - pixel.*axis) < 0.01; });
        };
        const std::string_view kind = GetParam().className;
        EXPECT_TRUE(kind == "HLine2" || touches(&base::Point::x)) << when;
        EXPECT_TRUE(kind == "VLine2" || touches(&base::Point::y)) << when;
    }
};

TEST_P(EveryDrawing, KeepsItsDatesAndPricesWhateverTheChartShows) {
    const auto start = at(300, 120);
    auto element = restore(*record(start, at(420, 220)));
    EXPECT_EQ(ChartElementTypeRegistry::instance().getClassName(element->type()), GetParam().className);
    const auto original = stored(element);
    expectDrawnAt(start, "at first");

    drag({30, 400}, 5, 0);
    expectDrawnAt(start, "after scrolling");
    control->zoomOut();
    stage.settle();
    expectDrawnAt(start, "after zooming");
    const int bar = barOf(start.date);
    control->extendHistory();
    transport->answer(prices::sample::randomBars(100, {.start = history().getDate(0) - std::chrono::minutes(100)}));
    stage.settle();
    ASSERT_GT(barOf(start.date), bar);
    expectDrawnAt(start, "after older bars");
    showPeriod("m5");
    priceArea().yframe()->scaleCustom(start.rate - 0.01, start.rate + 0.01);
    stage.settle();
    expectDrawnAt(start, "in another period");
    EXPECT_TRUE(stored(element)->equals(*original));

    elements().removeElement(priceArea(), element);
    EXPECT_THAT(drawnSegments(), IsEmpty());
    element = restore(**base::XmlNode::parse(original->toText()));
    expectDrawnAt(start, "after a save and load");
}

TEST_P(EveryDrawing, IsHiddenOnAnotherInstrumentAndComesBack) {
    const auto start = at(300, 120);
    const auto element = restore(*record(start, at(420, 220), {{"showLabel", "true"}}));
    const auto axisTexts = textsOn(priceArea());
    showInstrument("GBP/USD");
    EXPECT_FALSE(element->isVisible());
    EXPECT_THAT(drawnSegments(), IsEmpty());
    EXPECT_LT(textsOn(priceArea()).size(), axisTexts.size() + (element->type() == ElementType::ARROW))
        << "its label or tag";
    showInstrument("EUR/USD");
    expectDrawnAt(start, "back on its instrument");
}

TEST_P(EveryDrawing, CostsOnlyWhatIsVisibleWhenItSpansYears) {
    constexpr std::chrono::days years{4000};
    const Attributes dotted{{"style", "2"}, {"borderStyle", "2"}, {"levelLineStyle", "2"}, {"trendLineStyle", "2"}};
    const auto top = at(300, 100), bottom = at(300, 300);
    restore(*record({top.date - years, top.rate}, {bottom.date + years, bottom.rate}, dotted));
    const auto segments = drawnSegments();
    EXPECT_LT(segments.size(), 1000u);
    const std::string_view kind = GetParam().className;
    EXPECT_EQ(segments.empty(), kind == "VLine2" || kind == "Arrow");
    for (const auto& segment : segments) EXPECT_LT(std::abs(segment.to.x), 2000);
}

TEST_P(EveryDrawing, SurvivesAnyNumberInItsRecord) {
    const auto attributes = stored(restore(*record(at(300, 120), at(420, 220))))->attributes();
    for (const auto value : {"NaN", "Infinity", "-1e300", "1e12", "-5", "0"}) {
        for (const auto& attribute : attributes) {
            elements().removeAllElements(priceArea());
            const auto element = restore(*record(at(300, 120), at(420, 220),
                                                 {{attribute.name, value}, {"showLabel", "true"}, {"style", "1"}}));
            elements().selectElement(element, priceArea().getCanvas());
            element->hit(300, 120);
            element->move(2, 0.001, element->getHitPart(300, 120));
            element->stopMove(0, 0);
            element->draw();
            const auto bounds = priceArea().getCanvas().getElementsContainer()->paintedBounds();
            EXPECT_LT(bounds.width + bounds.height, 10'000) << attribute.name << "=" << value;
        }
    }
}

TEST_P(EveryDrawing, MayOutliveItsChart) {
    const auto element = restore(*record(at(300, 120), at(420, 220)));
    stage.press(onStage(pixelOf(at(300, 120).date, at(300, 120).rate)));
    stage.application->removeElement(*chart->view());
    chart.reset();
    stage.settle();
    stage.release();
    EXPECT_EQ(element->area(), nullptr);
    element->draw();
    element->move(1, 1, LinePart::WHOLE);
    element->setName("still usable");
}

INSTANTIATE_TEST_SUITE_P(, EveryDrawing,
                         testing::Values(DrawingKind{"Line2", elementClass<GeneralLine>()},
                                         DrawingKind{"HLine2", elementClass<HLine>()},
                                         DrawingKind{"VLine2", elementClass<VLine>()},
                                         DrawingKind{"Rectangle", elementClass<RectangleElement>()},
                                         DrawingKind{"Ellipse", elementClass<EllipseElement>()},
                                         DrawingKind{"Arrow", elementClass<ArrowElement>()},
                                         DrawingKind{"FibonacciRetracement", elementClass<FibonacciRetracement>()},
                                         DrawingKind{"FibonacciExpansion", elementClass<FibonacciExpansion>()}),
                         [](const auto& info) { return info.param.className; });

}  // namespace
}  // namespace chart
