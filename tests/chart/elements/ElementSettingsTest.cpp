#include <gmock/gmock.h>

#include "base/XmlNode.h"
#include "chart/elements/ElementsFixture.h"
#include "chart/elements/settings/FibonacciSettings.h"
#include "chart/elements/settings/LineSettings.h"
#include "chart/elements/settings/ShapeSettings.h"
#include "config/options/Options.h"

namespace chart {
namespace {

using indicators::LineStyle;
using SettingsRef = std::shared_ptr<ElementSettings>;

struct DrawingSettings : ElementsFixture {
    template <class Settings>
    static Settings read(const std::string& attributes, const std::string& children = "") {
        Settings settings;
        settings.loadFromXml(**base::XmlNode::parse("<e " + attributes + ">" + children + "</e>"));
        return settings;
    }
    static std::string attributesOf(const IChartElementSettings& settings) {
        const auto node = base::XmlNode::element("e");
        settings.saveToXml(*node);
        std::string text;
        for (const auto& [name, value] : node->attributes()) text += name + "=" + value + " ";
        return text;
    }
};

TEST_F(DrawingSettings, AnEmptyNodeGivesTheFallbacksAndTheyAreWrittenInTheStoredOrder) {
    const std::string line = "color=0 width=0 style=0 showInBackground=false ";
    const std::string tag = line + "showRuleTag=true tagTextColor=0 autoTagTextColor=true ";
    const std::string points = "startDate=0 startRate=0 endDate=0 endRate=0 ";
    const std::string shape =
        "borderColor=0 borderWidth=0 borderStyle=0 showBackground=true backgroundColor=0 showLabel=true "
        "showInBackground=false ";
    EXPECT_EQ(attributesOf(read<LineSettings>("")),
              line + "isStartExtended=true isEndExtended=true showLabel=true " + points);
    EXPECT_EQ(attributesOf(read<HorzLineSettings>("")), tag + "rate=0 ");
    EXPECT_EQ(attributesOf(read<VertLineSettings>("")), tag + "date=0 ");
    EXPECT_EQ(attributesOf(read<EllipseSettings>("")), shape + points);
    EXPECT_EQ(attributesOf(read<OHLCRectangleSettings>("")), shape + points + "lineType=4 ");
    EXPECT_EQ(attributesOf(read<ArrowSettings>("")), shape + "startDate=0 startRate=0 size=0 direction= ");
    EXPECT_EQ(attributesOf(read<FibonacciExpansionSettings>("")),
              points +
                  "levelLineColor=0 levelLineWidth=0 levelLineStyle=0 showLabel=true showLevelLabel=true "
                  "levelLabelColor=0 showInBackground=false showTrendLine=true trendLineColor=0 trendLineStyle=0 "
                  "trendLineWidth=0 isStartExtended=true isEndExtended=true showPriceLabel=true priceLabelColor=0 "
                  "waveDate=0 waveRate=0 ");
}

TEST_F(DrawingSettings, ValuesKeepEveryDigitAndOddTextsFollowTheRulesOfTheirAttribute) {
    EXPECT_EQ(attributesOf(read<LineSettings>(
                  R"(color="16711680" width="2" style="-1" showInBackground="TRUE" isStartExtended="false"
                     showLabel="no" startDate="1709546400001" startRate="1.0987654321098765" endDate="1e300"
                     endRate="100000")")),
              "color=16711680 width=2 style=-1 showInBackground=false isStartExtended=false isEndExtended=true "
              "showLabel=true startDate=1709546400001 startRate=1.0987654321098765 endDate=1000000000000000 "
              "endRate=100000 ");
    EXPECT_EQ(read<LineSettings>(R"(style="9")").style, LineStyle::Solid);
    EXPECT_EQ(
        read<FibonacciRetracementSettings>("", R"(<levels><level/><level visible="false" value="0.5"/></levels>)")
            .levels,
        (ElementLevels{{0, true}, {0.5, false}}));
}

TEST_F(DrawingSettings, ComparisonCoversTheStoredPropertiesAndTheName) {
    LineSettings line, other;
    other.readOnly = true;
    other.startSnappingType = SnappingType::HIGH;
    EXPECT_TRUE(line.compare(other));
    other.name = "Line 2";
    EXPECT_FALSE(line.compare(other));

    EXPECT_TRUE(RectangleSettings().compare(EllipseSettings()));
    EXPECT_TRUE(RectangleSettings().compare(OHLCRectangleSettings()));
    EXPECT_FALSE(OHLCRectangleSettings().compare(RectangleSettings()));
    EXPECT_FALSE(line.compare(RectangleSettings()));
    EXPECT_FALSE(HorzLineSettings().compare(VertLineSettings()));

    auto a = read<FibonacciRetracementSettings>(""), b = a;
    a.levels = {{0.5, true}, {1, false}};
    b.levels = {{1, false}, {0.5, true}};
    EXPECT_TRUE(a.compare(b));
    b.levels[0].visible = true;
    EXPECT_FALSE(a.compare(b));
}

// Fails when a property has no option, or one of another type.
TEST_F(DrawingSettings, EveryAppearancePropertyBecomesTheDefaultAndReturnsToTheFactoryValue) {
    const auto check = [&]<class Settings>(std::type_identity<Settings>) {
        auto factory = read<Settings>("");
        factory.loadFactoryDefaults();
        const auto node = base::XmlNode::element("e");
        factory.saveToXml(*node);
        for (const auto& [name, value] : std::vector(node->attributes())) {
            const bool isLook = name.ends_with("olor") || name.ends_with("idth") || name.ends_with("tyle");
            if (isLook) node->setAttribute(name, "3");
            if (value == "true" || value == "false") node->setAttribute(name, value == "true" ? "false" : "true");
        }
        Settings changed;
        changed.loadFromXml(*node);
        changed.saveDefaults();

        auto next = read<Settings>("");
        next.loadDefaults();
        EXPECT_EQ(attributesOf(next), attributesOf(changed));
        next.loadFactoryDefaults();
        EXPECT_TRUE(next.compare(factory));
    };
    std::apply([&](auto... kinds) { (check(kinds), ...); },
               std::tuple<std::type_identity<LineSettings>, std::type_identity<HorzLineSettings>,
                          std::type_identity<VertLineSettings>, std::type_identity<RectangleSettings>,
                          std::type_identity<EllipseSettings>, std::type_identity<ArrowSettings>,
                          std::type_identity<FibonacciExpansionSettings>>());
}

TEST_F(DrawingSettings, TheFibonacciToolsShareTheirDefaultsExceptForTheLevels) {
    FibonacciExpansionSettings expansion;
    expansion.loadDefaults();
    expansion.levels = {{4.236, true}};
    expansion.trendLineColor = 0x123456;
    expansion.saveDefaults();

    FibonacciRetracementSettings retracement;
    retracement.startRate = 1.5;
    retracement.loadDefaults();
    EXPECT_EQ(retracement.trendLineColor, 0x123456u);
    EXPECT_TRUE(hasLevels(retracement.levels, {{0.382, true}, {1.618, false}}));
    EXPECT_EQ(retracement.startRate, 1.5);
    FibonacciExpansionSettings next;
    next.loadDefaults();
    EXPECT_EQ(next.levels, expansion.levels);
}

}  // namespace
}  // namespace chart
