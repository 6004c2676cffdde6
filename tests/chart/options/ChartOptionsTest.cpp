/*
 * Checks how chart options are declared, stored, overridden by the settings of one chart, and
 * recoloured by schemes. Option values are reached through static calls on Options, while a
 * ChartViewSettings object holds its own values on top and falls back to the options. The fixture
 * therefore creates a context and the chart resources for each test. Scheme tests go from parsing
 * a colour, through loading XML, to applying a scheme and comparing it with the indicators'
 * parameters.
 */
#include <gmock/gmock.h>

#include "base/Context.h"
#include "base/XmlNode.h"
#include "chart/ChartResources.h"
#include "chart/options/ChartViewSettings.h"
#include "chart/options/ColorSchemeLoader.h"
#include "chart/options/ColorSchemeManager.h"
#include "config/options/Options.h"
#include "indicators/registry/IndicatorFactory.h"

namespace chart {
namespace {

using config::Options;
using testing::ElementsAre;

class ChartOptionsTest : public testing::Test {
protected:
    // Both ids have to be registered, because the results of the two lookups are dereferenced
    // directly.
    static base::Colour defaultColour(std::string_view indicator, std::string_view parameter) {
        auto& parameters = indicators::IndicatorFactory::getInst().findIndicator(indicator)->getParameters();
        return parameters.findParameter(parameter)->getDefault().getColor();
    }

    base::Context context;
    ChartResources resources;
};

TEST_F(ChartOptionsTest, EveryOptionOfTheDescriptorIsRegistered) {
    const auto text = *resources.files.read("chart/options.xml");
    std::size_t declared = 0;
    // The blank after the tag name keeps an enclosing <options> element out of the count.
    // Searching on from at + 1 moves past the match just found.
    for (auto at = text.find("<option "); at != std::string::npos; at = text.find("<option ", at + 1)) ++declared;
    EXPECT_EQ(Options::names().size(), declared);
    EXPECT_EQ(Options::getXML("chartsFibLevels")->elements("level").size(), 9u);
}

TEST_F(ChartOptionsTest, AnyObjectSavesWhatTheNextRunLoads) {
    Options::setValue(ChartOptionId::HorzCellSize, 80);
    // The object is created just for saving: the value was set through Options, not through this
    // instance, and must reach the store all the same.
    ChartOptions(resources.stores).save();

    // A second context with a new store on the same disk plays the next program start. The setting
    // reads 0 until registerOptions has loaded the stored 80.
    const base::Context nextRun;
    base::LocalStore stores(resources.disk);
    const auto options = std::make_shared<ChartOptions>(stores);
    ChartViewSettings settings;
    EXPECT_EQ(settings.horzCellSize(), 0);
    options->registerOptions(resources.files);
    EXPECT_EQ(settings.horzCellSize(), 80);

    Options::setValue(ChartOptionId::HorzCellSize, 90);
    // Registering again must not load the stored 80 over the 90 chosen since.
    options->registerOptions(resources.files);
    EXPECT_EQ(settings.horzCellSize(), 90);
}

TEST_F(ChartOptionsTest, ASettingFollowsItsOptionUntilItIsSet) {
    ChartViewSettings settings;
    std::vector<std::string> heard;
    const auto subscription = settings.addListener([&](std::string_view id) { heard.emplace_back(id); });
    Options::setValue(ChartViewSettings::SHOW_MARKET_PRICE, false);
    EXPECT_FALSE(settings.showMarketPrice());

    settings.setShowMarketPrice(true);
    // Three calls set a value, but two notices are expected, so one call has to stay silent.
    settings.setShowMarketPrice(true);
    EXPECT_TRUE(settings.showMarketPrice());
    // The chart's own value is not written back: the option remains false for other charts.
    EXPECT_FALSE(Options::getBoolean(ChartViewSettings::SHOW_MARKET_PRICE));
    EXPECT_THAT(heard, ElementsAre("chartShowMarketPrice", "chartShowMarketPrice"));
}

TEST_F(ChartOptionsTest, CopiedSettingsKeepTheirTypesAndLists) {
    ChartViewSettings original, copy;
    EXPECT_THAT(original.hiddenOrders(), ElementsAre());
    original.setHiddenOrders({"7", "12"});
    original.setVertCellSize(60);
    copy.copyFrom(original.baseSettings());
    // A list is stored as one string joined by semicolons, so it survives a copy that knows
    // nothing of lists. The type is copied too, and a value that was not set in the original stays
    // undefined.
    EXPECT_EQ(copy.getString(ChartViewSettings::HIDDEN_ORDERS), "7;12");
    EXPECT_THAT(copy.hiddenOrders(), ElementsAre("7", "12"));
    EXPECT_EQ(copy.baseSettings().getType(ChartOptionId::VertCellSize), "int");
    EXPECT_EQ(copy.baseSettings().getType(ChartOptionId::HorzCellSize), "undefined");
    EXPECT_EQ(copy.getString(ChartOptionId::VertCellSize), "60");
}

TEST(ColorSchemeLoaderTest, ReadsBothFormsOfAColour) {
    const std::pair<std::string_view, base::Colour> cases[] = {
        {"0x40db", 0xDB4000},
        {"0xabc", 0xBC0000},
        {"0x1abcdef0", 0xF0DEBC},
        {"255, 128, 0", 0xFF8000},
        {"300,-1,1", 0xFF0001},
        {"0X40db", 0},
        {"#40db00", 0},
        {"255,128", 0},
        {"0x", 0},
        {"", 0},
    };
    // Hex digits are taken in pairs from the right as red, green and blue: 0x1abcdef0 gives f0,
    // de, bc and drops the rest. An incomplete pair counts as 0, so 0xabc keeps just bc as red.
    // Decimal parts are limited to 0 to 255, which turns 300,-1,1 into ff, 00, 01. Other forms,
    // even a capital X, give 0.
    for (const auto& [text, colour] : cases) EXPECT_EQ(ColorSchemeLoader::parseColor(text), colour) << text;
}

TEST(ColorSchemeLoaderTest, SkipsNamelessSchemesAndLetsTheLaterIndicatorWin) {
    const auto schemes =
        ColorSchemeLoader::loadFromXML(*base::XmlNode::parse(R"(<color-schemes><color-scheme id=""/>
        <color-scheme id="a"><indicators-scheme>
          <indicator-scheme id="X"><color-param param-id="p" param-value="0,0,1"/></indicator-scheme>
          <indicator-scheme id="X"><color-param param-id="q" param-value="0,0,2"/></indicator-scheme>
        </indicators-scheme></color-scheme></color-schemes>)")
                                            .value());
    ASSERT_EQ(schemes.size(), 1u);
    // The second entry for X replaces the first as a whole; merging them would leave p in the map
    // as well.
    EXPECT_EQ(schemes[0].indicatorsSchemes.at("X"), (ColorScheme::Colors{{"q", 2}}));
}

TEST_F(ChartOptionsTest, ASchemeChangesDefaultsAndWithAResetAlsoChosenValues) {
    const ColorScheme scheme{"test",
                             {{"MVA", {{"clrDIP", 0x123456}}}, {"none", {}}},
                             {{"chartGridColor", 1}, {"chartAxisColor", 2}, {"unknown", 3}}};
    // This gives the axis colour a chosen value, while the grid colour keeps its default. Without
    // a reset the scheme therefore shows in the grid as 1 but leaves the axis at 9. The ids that
    // nobody registered, none and unknown, must do no harm.
    Options::setValue(ChartOptionId::AxisColor, 9);
    ColorSchemeManager::apply(scheme, false);
    EXPECT_EQ(defaultColour("MVA", "clrDIP"), 0x123456u);
    EXPECT_EQ(Options::getUint(ChartOptionId::GridColor), 1u);
    EXPECT_EQ(Options::getUint(ChartOptionId::AxisColor), 9u);
    ColorSchemeManager::apply(scheme, true);
    EXPECT_EQ(Options::getUint(ChartOptionId::AxisColor), 2u);
}

// A misspelt id would leave a line in a colour that was made for a white chart.
TEST_F(ChartOptionsTest, TheDarkSchemeColoursEveryParameterAndAgreesWithTheDescriptor) {
    const ColorSchemeManager manager(resources.files);
    const auto* dark = manager.find("dark");
    ASSERT_NE(dark, nullptr);
    // The scheme has not been applied in this test, so the options still supply their own values
    // here. The fallback 0xBAD makes a scheme entry without a matching option fail.
    for (const auto& [name, colour] : dark->options) EXPECT_EQ(Options::getUint(name, 0xBAD), colour) << name;

    for (const auto& indicator : indicators::IndicatorFactory::getInst().indicators()) {
        const auto colours = dark->indicatorsSchemes.find(indicator->getName());
        for (const auto& parameter : indicator->getParameters()) {
            if (parameter.getType() != indicators::ParameterType::COLOR) continue;
            // A missing indicator is tolerated until it turns out to have a colour parameter. The
            // test for end() comes first because the iterator must not be dereferenced otherwise.
            EXPECT_TRUE(colours != dark->indicatorsSchemes.end() && colours->second.contains(parameter.getID()))
                << indicator->getName() << " " << parameter.getID();
        }
    }
    manager.applyDefault();
    EXPECT_EQ(defaultColour("MVA", "clrDIP"), 0xC0C083u);
}

}  // namespace
}  // namespace chart
