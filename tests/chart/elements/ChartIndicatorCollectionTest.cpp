#include "chart/elements/manager/ChartIndicatorCollection.h"

#include <gmock/gmock.h>

#include "chart/elements/ElementsFixture.h"

namespace chart {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

struct ChartIndicators : ElementsFixture {
    ChartIndicators() { showChart(); }

    // It needs bars and is given closes.
    static IndicatorConfigRef failingConfig() {
        const auto failing = config("ATR");
        failing->dataSource = IndicatorDataSourceConfig{prices::HistoryInfo::CLOSE};
        return failing;
    }
    static IndicatorConfigRef withPeriods(IndicatorConfigRef config, int periods) {
        config->parameters->findValue("N")->setInt(periods);
        return config;
    }
};

TEST_F(ChartIndicators, CreatesSourcesFirstAndPutsEachIndicatorWhereItBelongs) {
    const auto oscillator = config("RSI"), orphan = configOver(config("EMA"), "LWMA");
    const auto result = collection.addIndicators({configOver(oscillator, "MVA"), orphan, oscillator, config("BB")});
    EXPECT_THAT(namesOf(result), ElementsAre("RSI", "BB", "MVA"));
    EXPECT_FALSE(collection.lastError());

    const auto elements = collection.indicatorElements();
    EXPECT_NE(elements[0]->getArea(), &priceArea());
    EXPECT_EQ(elements[1]->getArea(), &priceArea());
    EXPECT_EQ(elements[2]->getArea(), elements[0]->getArea());
}

TEST_F(ChartIndicators, HidingAndShowingKeepsHeightsAndFailedIndicators) {
    const auto low = config("RSI"), high = config("MACD");
    low->areaHeight = 20;
    high->areaHeight = 30;
    collection.addIndicators({low, failingConfig(), high});
    EXPECT_TRUE(collection.lastError());
    stage.settle();

    collection.setShowIndicators(false);
    EXPECT_THAT(collection.indicatorElements(), IsEmpty());
    EXPECT_THAT(namesOf(collection.indicators()), ElementsAre("RSI", "MACD", "ATR"));
    collection.setShowIndicators(true);
    stage.settle();
    const auto configs = collection.indicators();
    ASSERT_THAT(namesOf(configs), ElementsAre("RSI", "MACD", "ATR"));
    EXPECT_NEAR(configs[0]->areaHeight, 20, 1);
    EXPECT_NEAR(configs[1]->areaHeight, 30, 1);

    collection.deleteIndicators({failingConfig(), low});
    EXPECT_THAT(namesOf(collection.indicators()), ElementsAre("MACD"));
}

TEST_F(ChartIndicators, ANewOscillatorLeavesTheOthersTheirProportions) {
    const auto heights = [this] {
        stage.settle();
        std::vector<double> percents;
        for (const auto* area : control->getAreas()) percents.push_back(control->calcAreaPercentHeight(*area));
        return percents;
    };
    const auto areAbout = [](std::vector<double> percents) {
        return testing::Pointwise(testing::DoubleNear(1), std::move(percents));
    };
    addIndicators({config("RSI")});
    control->setAreasHeight({40});  // as the trader has dragged it
    addIndicators({config("MACD")});
    EXPECT_THAT(heights(), areAbout({48, 32, 20}));
    const auto stored = config("ATR");
    stored->areaHeight = 50;
    addIndicators({stored});
    EXPECT_THAT(heights(), areAbout({24, 16, 10, 50}));
    collection.deleteAll();
    addIndicators({config("RSI"), config("MACD"), config("ATR"), config("CCI"), config("AO"), config("ROC")});
    EXPECT_GT(heights().front(), 20) << "the prices keep some room beside many new ones";

    collection.deleteAll();
    addIndicators({config("MVA")});
    const auto overVolume = collection.indicators()[0];  // it moves from the prices to an area of its own
    overVolume->dataSource = IndicatorDataSourceConfig{prices::HistoryInfo::VOLUME};
    collection.replaceIndicator(*config("MVA"), overVolume);
    EXPECT_THAT(heights(), areAbout({80, 20}));
}

TEST_F(ChartIndicators, OfTwoWithEqualSettingsOneIsEditedAndOneDeleted) {
    const auto bars = [this] {
        std::vector<int> periods;
        for (const auto& each : collection.indicators())
            periods.push_back(each->parameters->findValue("N")->getInt());
        return periods;
    };
    addIndicators({config("RSI"), config("RSI"), configOver(config("RSI"), "MVA")});
    collection.replaceIndicator(*collection.indicators()[1], withPeriods(config("RSI"), 33));
    EXPECT_THAT(bars(), ElementsAre(14, 33, 7));
    EXPECT_TRUE(collection.indicators()[2]->dataSource->indicator->compare(*config("RSI")));

    addIndicators({config("RSI")});
    collection.deleteIndicators({collection.indicators()[3]});
    EXPECT_THAT(bars(), ElementsAre(14, 33, 7));
    collection.deleteIndicators({collection.indicators()[0]});
    EXPECT_THAT(bars(), ElementsAre(33));
}

TEST_F(ChartIndicators, TheDependantsOfAFailedIndicatorStayListedUntilItIsDeleted) {
    const auto source = failingConfig(), child = configOver(source, "MVA");
    collection.addIndicators({source, child, configOver(child, "EMA"), configOver(config("RSI"), "LWMA")});
    EXPECT_THAT(collection.indicatorElements(), IsEmpty());
    EXPECT_THAT(namesOf(collection.indicators()), ElementsAre("ATR", "MVA", "EMA"));

    collection.replaceIndicator(*source, config("ATR"));
    EXPECT_EQ(collection.indicatorElements().size(), 3u);

    collection.replaceIndicator(*config("ATR"), source);
    EXPECT_THAT(namesOf(collection.indicators()), ElementsAre("ATR", "MVA", "EMA"));
    collection.deleteIndicators({source});
    EXPECT_THAT(collection.indicators(), IsEmpty());
}

TEST_F(ChartIndicators, ReplacingASourceTakesItsDependantsAlongAlsoWhileHidden) {
    const auto old = config("MVA"), child = configOver(old, "EMA"), replacement = withPeriods(config("MVA"), 33);
    collection.setupIndicators({old, child, configOver(child, "LWMA"), config("BB")});
    EXPECT_TRUE(collection.hasIndicators() && !elements().containsIndicators());

    collection.replaceIndicator(*old, replacement);
    const auto configs = collection.indicators();
    ASSERT_THAT(namesOf(configs), ElementsAre("MVA", "EMA", "LWMA", "BB"));
    EXPECT_TRUE(configs[2]->dataSource->indicator->dataSource->indicator->compare(*replacement));
    EXPECT_EQ(collection.findIndicator(*old), nullptr);

    collection.deleteIndicators({replacement});
    EXPECT_THAT(namesOf(collection.indicators()), ElementsAre("BB"));
}

TEST_F(ChartIndicators, EditingInPlaceRecreatesTheDependantsAndAFailedEditChangesNothing) {
    const auto source = config("ATR"), changed = withPeriods(config("ATR"), 5);
    const auto before = addIndicators({source, configOver(source, "MVA")});
    auto* area = before[0]->getArea();
    EXPECT_EQ(collection.editIndicator(before[0], before[0]->instance()->getOutput(0), *changed->parameters),
              nullptr);
    EXPECT_TRUE(collection.lastError());
    EXPECT_EQ(collection.indicatorElements(), before);

    const auto edited =
        collection.editIndicator(before[0], control->getHistory(), *changed->parameters, {.area = area});
    const auto after = collection.indicatorElements();
    ASSERT_EQ(after.size(), 2u);
    EXPECT_EQ(after[0], collection.findIndicator(*changed));
    EXPECT_EQ(after[1]->instance()->sourceIndicator(), edited->instance());
    EXPECT_EQ(after[1]->getArea(), area);
}

TEST_F(ChartIndicators, AnIndicatorOfAnotherSymbolLeavesNoLineAndKeepsItsHeight) {
    const auto pivot = config("PIVOT"), oscillator = config("RSI");
    pivot->sourceSymbol = oscillator->sourceSymbol = "GBP/USD";
    oscillator->areaHeight = 35;
    addIndicators({pivot, oscillator});
    EXPECT_THAT(drawnSegments(), IsEmpty());
    EXPECT_THAT(drawnSegments(control->getAreas()[1]), IsEmpty());
    EXPECT_EQ(collection.indicators()[1]->areaHeight, 35);

    showInstrument("GBP/USD");
    control->pruneAreas();
    stage.settle();
    EXPECT_THAT(drawnSegments(control->getAreas()[1]), Not(IsEmpty()));
}

TEST_F(ChartIndicators, LevelsHaveTagsInTheirColourAndLeaveWithTheIndicator) {
    struct RecordingTagFactory : IIndicatorLevelTagFactory {
        base::Colour levelColor() const override { return colour; }
        void setLevelColor(base::Colour next) override { colour = next; }
        std::shared_ptr<Tag> newInstance() override {
            return tags.emplace_back(std::make_shared<VTag>(TagType::LINE_DATA));
        }
        base::Colour colour = 0;
        std::vector<std::shared_ptr<VTag>> tags;
    };
    const auto factory = std::make_shared<RecordingTagFactory>();
    collection.setLevelTagFactory(factory);
    const auto element = addIndicators({config("RSI")})[0];
    const auto& levels = element->instance()->getOutput(0)->getLevels();
    ASSERT_EQ(factory->tags.size(), levels.length());
    EXPECT_EQ(factory->colour, dynamic_cast<indicators::IIndicatorLevelLine&>(**(levels.end() - 1)).color());
    std::vector<double> shown;
    for (const auto& tag : factory->tags) shown.push_back(tag->displayLevel());
    EXPECT_THAT(shown, testing::IsSupersetOf({30.0, 70.0}));

    elements().removeIndicator(element, true);
    EXPECT_THAT(drawnSegments(element->getArea()), IsEmpty());
    for (const auto& tag : factory->tags) EXPECT_EQ(tag->displayObject()->parent(), nullptr);
}

TEST_F(ChartIndicators, AnOutputIsHitAtItsValueUnderTheFinger) {
    const auto element = addIndicators({config("MVA")})[0];
    const int bar = converter().barAt(200);
    const auto value = converter().toScreen({1.0 * bar, element->instance()->getOutput(0)->getTick(bar)});
    EXPECT_TRUE(element->hit(value.x - 1, value.y + 2));
    EXPECT_EQ(element->hitPoint(), value);
    EXPECT_FALSE(element->hit(value.x, value.y + 80));
    EXPECT_EQ(element->hitPoint(), std::nullopt);
}

TEST_F(ChartIndicators, ATextOutputReportsThePeriodThatWasHit) {
    const auto element = addIndicators({config("FRACTAL")})[0];
    const auto& texts = *element->instance()->getTextOutput(0);
    int period = converter().barAt(300);
    while (!texts.hasData(period)) ASSERT_LT(++period, converter().xlast());
    const auto anchor = converter().toScreen({1.0 * period, texts.getPeriodPrice(period)});
    EXPECT_TRUE(element->hit(anchor.x, std::max(anchor.y - texts.getFontSize(), 0.0)));
    EXPECT_EQ(element->hitTextOutputPeriod(), period);
    EXPECT_EQ(element->hitPoint(), anchor);
}

}  // namespace
}  // namespace chart
