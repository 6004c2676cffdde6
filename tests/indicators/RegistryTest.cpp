// The list of profiles, and the texts that they declare.
#include <sstream>

#include "indicators/IndicatorFixture.h"
#include "indicators/ScriptValues.h"
#include "indicators/registry/StandardIndicatorFactory.h"
#include "indicators/strategies/StrategyRegistry.h"

namespace indicators {
namespace {

// Checks that the registry holds the indicators that stored charts can name and that the profiles
// and strategies declare usable parameters with readable texts. The registry is shared by the
// whole process: a profile takes its texts from the current language when it is declared, a reset
// declares the profiles again, and a running indicator keeps the one it was made from. Declaration
// can also be spread over the event loop, and until a profile has had its turn it can be found but
// has no parameters.
class RegistryTest : public IndicatorFixture {
protected:
    // A key without a text is shown as it is, and keys are what has underscores.
    static void expectTexts(const ParameterMetaDataCollection& parameters) {
        // Underscores betray a key without a text, %s a placeholder that was not filled and <null>
        // an argument that was missing.
        const auto isText = testing::Not(testing::ContainsRegex("_|%s|<null>"));
        for (const auto& parameter : parameters) {
            EXPECT_NE(parameter.getName(), "") << parameter.getID();
            EXPECT_THAT(parameter.getName() + parameter.getDescription() + parameter.groupId(), isText);
            for (int index = 0; index < parameter.getChoicesLength(); ++index)
                EXPECT_THAT(parameter.getChoice(index).getName(), isText);
            // Compares addresses. Two parameters with the same id cannot both be the one that the
            // search returns, so a duplicate fails here.
            EXPECT_EQ(parameters.findParameter(parameter.getID()), &parameter) << "declared twice";
            // The default must pass its own parameter's check and come back unchanged.
            EXPECT_EQ(parameter.usableValue(&parameter.getDefault()).compare(parameter.getDefault()), 0);
            // A parameter with choices needs its default among them, or the default would have no
            // name to show.
            EXPECT_TRUE(!parameter.isChoice() || parameter.findChoice(parameter.getDefault()));
        }
    }
};

// Stored charts name indicators by these ids, and what an indicator is drawn over and needs decides which of them
// can be restored.
TEST_F(RegistryTest, KeepsEveryIndicatorThatStoredChartsMayName) {
    struct Group {
        IndicatorType type;
        RequiredSource source;
        const char* ids;
    };
    // Adjacent literals are joined into one text, so a literal followed by another needs its
    // closing space to keep the last id apart from the next.
    const Group groups[] = {
        {IndicatorType::INDICATOR, RequiredSource::BAR,
         "ALLIGATOR ARSI FRACTAL HA ICH MD PIVOT PPMA SAR SHOWTIMETOEND ZIGZAG DNC SHIFT_I"},
        {IndicatorType::INDICATOR, RequiredSource::TICK,
         "BB EMA KAMA LWMA MAE MVA REGRESSION SMMA TMA VIDYA WMA AVERAGES ABB"},
        {IndicatorType::OSCILLATOR, RequiredSource::BAR,
         "AC AD ADX AO AROON ASI ATR CCI CHO CMF DMI EW EWN EWO GATOR KRI OBV OSC RLW SFK SSD STOCHASTIC "
         "TRANSACTIONS "
         "REALVOLUME OBOS DIRECTIONAL_REAL_VOLUME MARKET_MOVERS_INDEX ON_BALANCE_REAL_VOLUME SHIFT_O"},
        {IndicatorType::OSCILLATOR, RequiredSource::TICK, "CMO MACD ROC RSI TMACD TSI BB_PERCENTAGES"}};
    const auto& registry = IndicatorFactory::getInst();
    for (const auto& group : groups) {
        std::istringstream ids(group.ids);
        for (std::string id; ids >> id;) {
            const auto indicator = registry.findIndicator(id);
            // Stops the test at a missing id, because the next lines use the pointer.
            ASSERT_TRUE(indicator) << id;
            EXPECT_EQ(indicator->getType(), group.type) << id;
            EXPECT_EQ(indicator->getRequiredSource(), group.source) << id;
        }
    }
    EXPECT_EQ(registry.getIndicator(0)->getName(), "AC");
    // An index equal to the length gives null and does not fail.
    EXPECT_EQ(registry.getIndicator(registry.getLength()), nullptr);
    EXPECT_EQ(registry.findIndicator("mva"), nullptr);
    // The registry distinguishes case, while this search ignores it and returns the declared
    // spelling. It does not know SHIFT_I in either case, though the registry does.
    EXPECT_EQ(StandardIndicatorFactory::findIndicator("mva")->id, "MVA");
    EXPECT_EQ(StandardIndicatorFactory::findIndicator("shift_i"), nullptr);
    EXPECT_EQ(registry.findIndicator("NEWS"), nullptr);
    EXPECT_EQ(registry.findIndicator("REALVOLUME")->getTag("group"), "Trading Activity");
    EXPECT_EQ(registry.findIndicator("HA")->getTag("replaceSource"), "t");
}

TEST_F(RegistryTest, AnIntegerParameterCanOfferChoices) {
    ParameterMetaDataCollection parameters;
    const LuaResourcesBridge resources("AD");
    LuaParametersMetaDataBridge declared(parameters, resources);
    declared.addInteger({"Mode", 2}).addColor("Color", 0);
    // The alternative is named by its key, which the resources turn into "Classic". One for a
    // parameter that was not declared is dropped without an error, so "Mode" ends up with a single
    // choice, while one for a parameter that is no integer throws.
    declared.addIntegerAlternative("Mode", "string_alternative_Method_Classic", 2)
        .addIntegerAlternative("None", "", 1);
    const auto& mode = *parameters.findParameter("Mode");
    ASSERT_EQ(mode.getChoicesLength(), 1);
    EXPECT_EQ(mode.findChoice(mode.getDefault())->getName(), "Classic");
    EXPECT_THROW(declared.addIntegerAlternative("Color", "", 1), std::invalid_argument);
}

TEST_F(RegistryTest, EveryDeclarationHasItsTexts) {
    for (const auto& profile : profiles()) {
        // Names the profile in each failure, as the checks in expectTexts know just the parameter.
        SCOPED_TRACE(profile->getName());
        for (const auto& text : {profile->getFullName(), profile->getDescription()})
            EXPECT_THAT(text, testing::MatchesRegex("[A-Z%][^_]+"));
        expectTexts(profile->getParameters());
    }
    for (int index = 0; index < StrategyRegistry::getInst().length(); ++index) {
        const auto strategy = StrategyRegistry::getInst().getStrategy(index);
        EXPECT_THAT(strategy->name() + strategy->description(), testing::MatchesRegex("[^_]+"));
        expectTexts(strategy->parameters());
    }
}

TEST_F(RegistryTest, LineParametersAreLabelledByTheirLine) {
    // Joins group, name and description, so that one comparison covers all three texts.
    const auto textsOf = [](const char* indicator, const char* id) {
        const auto& parameter = *IndicatorFactory::findInCurrent(indicator)->getParameters().findParameter(id);
        return parameter.groupId() + "|" + parameter.getName() + "|" + parameter.getDescription();
    };
    EXPECT_EQ(textsOf("MVA", "clrDIP"), "Style|Line color|The color of the MVA line.");
    // The line's own label is put into a general text, so the same kind of parameter reads
    // differently for a band than for a single line.
    EXPECT_EQ(textsOf("BB", "widthBBB"),
              "Style|Band lines width|The width of the upper and lower lines of the band.");
    EXPECT_EQ(textsOf("CCI", "level_overboughtsold_style"),
              "Levels|Level lines style|The style of the overbought/oversold levels.");
}

TEST_F(RegistryTest, AResetDeclaresTheProfilesInTheNewLanguage) {
    // Computed before the language changes, so it holds the earlier profile.
    const auto running = compute("RSI", barsOf(sample::randomBars(20)));
    auto& texts = base::ResourceManager::instance();
    texts.setText("xx_XX", "LuaResources", "RSI.name", "Stärke");
    // The made-up language has one text. RSI finds it there, and ROC falls back to the English
    // one.
    texts.setLocaleChain({"xx_XX", "en_US"});
    IndicatorFactory::reset();

    EXPECT_EQ(IndicatorFactory::findInCurrent("RSI")->getFullName(), "Stärke");
    EXPECT_EQ(IndicatorFactory::findInCurrent("ROC")->getFullName(), "Rate of Change");
    EXPECT_EQ(running->getIndicator()->getFullName(), "Relative Strength Index");
}

TEST_F(RegistryTest, StrategiesCanBeFoundIgnoringCase) {
    const auto& strategies = StrategyRegistry::getInst();
    EXPECT_EQ(strategies.findStrategy("cci"), nullptr);
    // The search gives the same object as the index, not a copy.
    EXPECT_EQ(strategies.findStrategyIgnoringCase("cci"), strategies.getStrategy(0));
}

TEST(ScriptValues, GiveSourceKindsAndColours) {
    EXPECT_EQ(requiredSourceFromInt(1), RequiredSource::TICK);
    EXPECT_EQ(requiredSourceFromInt(2), RequiredSource::BAR);
    // Just 2 stands for bars here. A number outside the known kinds is taken as ticks.
    EXPECT_EQ(requiredSourceFromInt(3), RequiredSource::TICK);
    // Each channel keeps its lowest eight bits, so 0x112 becomes 0x12 and cannot spill into its
    // neighbour. Red takes the highest byte of the three.
    const auto color = rgb(0x112, 0x234, 0x356);
    EXPECT_EQ(color, 0x123456u);
    EXPECT_EQ((std::vector{getR(color), getG(color), getB(color)}), (std::vector{0x12u, 0x34u, 0x56u}));
}

TEST_F(RegistryTest, CanBeInitializedInSteps) {
    // Passing false gets the registry without declaring its profiles first, which leaves the work
    // to init.
    auto& registry = IndicatorFactory::getInst(false);
    const auto notifier = registry.init(loop);
    // A second call while the work is running joins it and returns the same notifier. Once
    // everything is declared, init returns null.
    EXPECT_EQ(registry.init(loop), notifier);
    int done = 0, completions = 0;
    // Subscribed before the loop runs, so no step is missed. The handlers write to local variables
    // and are valid just for this test.
    notifier->keep(notifier->subscribe(IndicatorFactory::PROGRESS, [&](auto& event) { done = event.done; }));
    notifier->keep(notifier->subscribe(IndicatorFactory::COMPLETE, [&](auto&) { ++completions; }));

    loop.advance(10ms);
    EXPECT_EQ(done, 10);
    EXPECT_FALSE(registry.isInitialized());
    // The profile is already in the list, but its parameters are declared in a later step.
    EXPECT_EQ(registry.findIndicator("RSI")->getParameters().getLength(), 0);
    loop.advance(100ms);
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(registry.findIndicator("RSI")->getParameters().getLength(), 9);
    EXPECT_EQ(registry.init(loop), nullptr);
}

}  // namespace
}  // namespace indicators
