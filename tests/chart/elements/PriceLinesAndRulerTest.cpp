#include <gmock/gmock.h>

#include "chart/elements/ElementsFixture.h"
#include "chart/elements/prices/CustomPrice.h"
#include "chart/elements/tools/Ruler.h"
#include "chart/frames/PriceUtils.h"
#include "config/options/Options.h"

namespace chart {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

struct PriceLineElements : ElementsFixture {
    PriceLineElements() { showChart(); }
};

TEST_F(PriceLineElements, TheMarketPriceKeepsItsTagWhenItsLineIsSwitchedOff) {
    config::Options::setValue("chartsShowMarketPriceLine", true);
    control->settings().setShowMarketPrice(true);
    stage.settle();
    const double price = PriceUtils::getLatestPrice(*control->getHistory());
    ASSERT_THAT(drawnSegments(), SizeIs(1));
    EXPECT_EQ(drawnSegments()[0].from.y, roundHalfUp(converter().toScreenY(price)));

    config::Options::setValue("chartsShowMarketPriceLine", false);
    stage.settle();
    EXPECT_THAT(drawnSegments(), IsEmpty());
    EXPECT_THAT(textsOn(*priceArea().getVRule()), Contains(priceText(price)).Times(1));
}

TEST_F(PriceLineElements, ACustomPriceReportsEveryStepOfADragToTheLastListenerFirst) {
    struct Listener : ICustomPriceListener {
        Listener(std::vector<double>& heard, double sign) : heard(heard), sign(sign) {}
        void onCustomPriceChange(CustomPriceType, double price) override { heard.push_back(sign * price); }
        std::vector<double>& heard;
        double sign;
    };
    std::vector<double> heard;
    Listener first(heard, 1), last(heard, -1);
    const auto line = std::make_shared<CustomPrice>(CustomPriceType::STOP);
    for (auto* listener : {&first, &last, &first}) line->addPriceListener(listener);
    elements().addElement(priceArea(), line);
    const double price = at(0, 100).rate;
    line->updatePrice(true, price);
    EXPECT_TRUE(line->hit(50, 100));
    EXPECT_FALSE(line->hit(50, 101));
    EXPECT_THAT(textsOn(layer(ChartElementContainerLayer::TOP_LEVEL)), ElementsAre("Stop"));

    line->move(3, 0.25, LinePart::WHOLE);
    EXPECT_THAT(heard, ElementsAre(-(price + 0.25), price + 0.25));
    line->updatePrice(true, price);
    line->updatePrice(true, 0);
    EXPECT_FALSE(line->hit(50, 100));
    EXPECT_THAT(drawnSegments(), IsEmpty());
}

TEST_F(PriceLineElements, TheRulerCountsBarsAndPipsOrTheUnitsOfAnOscillator) {
    auto& lower = static_cast<ChartArea&>(*addIndicators({config("RSI")})[0]->getArea());
    const auto measure = [&](ChartArea& area, double fromRate, double toRate) {
        const auto& converter = *area.getCanvas().converter();
        const int bar = converter.barAt(300);
        const auto ruler = std::make_shared<Ruler>();
        ruler->setStart(converter.toScreen({bar + 0.4, fromRate}));
        ruler->setEnd(converter.toScreen({bar - 12.4, toRate}));
        elements().addElement(area, ruler);
        const auto texts = textsOn(layer(ChartElementContainerLayer::TOP_LEVEL, &area));
        elements().removeElement(area, ruler);
        return texts;
    };
    EXPECT_THAT(measure(priceArea(), 1.100004, 1.223454), ElementsAre("1.22345 / 12 / 1,234.5"));
    EXPECT_THAT(measure(lower, 70, 45), ElementsAre(testing::MatchesRegex(R"(45(\.0+)? / 12 / 25(\.0+)?)")));

    transport->instruments.addInstrument(std::make_shared<prices::Instrument>("US30", 2, 1));
    showInstrument("US30");
    EXPECT_THAT(measure(priceArea(), 1.1, 42.4), ElementsAre("42.40 / 12 / 41.3"));
}

}  // namespace
}  // namespace chart
