#include "chart/elements/indicators/IndicatorConfigSerializer.h"

#include <gmock/gmock.h>

#include "chart/elements/ElementsFixture.h"
#include "chart/elements/indicators/ParametersXmlSerializer.h"

namespace chart {
namespace {

using testing::ElementsAre;

struct IndicatorListXml : ElementsFixture {
    static IndicatorConfigCollection read(const std::string& indicators) {
        const auto document =
            base::XmlNode::parse("<view><indicator-list>" + indicators + "</indicator-list></view>");
        return IndicatorConfigSerializer::loadFromXML(**document);
    }
    static IndicatorConfigCollection writtenAndRead(const IndicatorConfigs& configs) {
        const auto view = base::XmlNode::element("view");
        view->add(IndicatorConfigSerializer::saveToXML(IndicatorConfigCollection(configs)));
        return IndicatorConfigSerializer::loadFromXML(**base::XmlNode::parse(view->toText()));
    }
};

TEST_F(IndicatorListXml, IsWrittenInTheStoredFormat) {
    const auto source =
        std::make_shared<IndicatorConfig>(IndicatorConfig{"MVA", "MVA(7)", indicators::ParameterValueCollection(),
                                                          IndicatorDataSourceConfig{prices::HistoryInfo::CLOSE}});
    auto& shifted = source->parameters->addValue(indicators::ParameterValue::ofColor("clr", 0xFF0000));
    indicators::ParameterValueCollection nested;
    nested.addValue(indicators::ParameterValue::ofBoolean("on", true));
    shifted.setValues(nested);
    const auto dependant = std::make_shared<IndicatorConfig>(
        IndicatorConfig{"RSI", "RSI(14)", indicators::ParameterValueCollection(),
                        IndicatorDataSourceConfig{{prices::HistorySourceType::INDIOUTPUT, "MVA", "out"}, source},
                        false, true, 12.5, "EUR/USD"});
    const auto incomplete = std::make_shared<IndicatorConfig>();

    const auto expected = base::XmlNode::parse(R"xml(<indicator-list>
      <indicator name="MVA" displayName="MVA(7)" showLegend="true" sourceSymbol="" showInBackground="false"
                 sourceType="price" sourceId="close" sourceSubId="" indicatorId="1" areaHeight="0">
        <parameters><parameter id="clr" type="color" value="16711680">
          <parameters><parameter id="on" type="boolean" value="true"/></parameters>
        </parameter></parameters>
      </indicator>
      <indicator name="RSI" displayName="RSI(14)" showLegend="false" sourceSymbol="EUR/USD" showInBackground="true"
                 sourceType="indioutput" sourceId="MVA" sourceSubId="out" sourceIndicatorId="1" indicatorId="2"
                 areaHeight="12.5"><parameters/></indicator>
    </indicator-list>)xml");
    EXPECT_EQ(
        IndicatorConfigSerializer::saveToXML(IndicatorConfigCollection({incomplete, source, dependant}))->toText(),
        (*expected)->toText());
}

TEST_F(IndicatorListXml, KeepsTheSourceOfADependantWhereverItIs) {
    const auto source = config("MVA"), dependant = configOver(source, "RSI"), next = configOver(dependant, "EMA");
    for (const IndicatorConfigs& configs : {IndicatorConfigs{source, dependant}, {dependant, source}, {next}}) {
        const auto read = writtenAndRead(configs);
        ASSERT_EQ(namesOf(read.items()), namesOf(configs));
        EXPECT_TRUE(read.items().front()->compare(*configs.front()));
    }
}

TEST_F(IndicatorListXml, ASourceWithADamagedNumberKeepsItsDependant) {
    const auto source = config("MVA");
    source->parameters->addValue(indicators::ParameterValue::ofNumber("damaged", std::nan("")));
    EXPECT_THAT(namesOf(writtenAndRead({source, configOver(source, "RSI")}).items()), ElementsAre("MVA", "RSI"));
}

TEST_F(IndicatorListXml, LeavesOutWhatCannotBeUsedAndReadsTheRest) {
    const auto configs = read(R"(
        <indicator name="NOSUCH" sourceType="price" sourceId="close" indicatorId="1"/>
        <indicator name="EMA" sourceType="indioutput" sourceId="NOSUCH" sourceIndicatorId="1" indicatorId="2"/>
        <indicator name="MVA" sourceType="price" sourceId="close" areaHeight="abc"/>
        <indicator name="EMA" sourceType="indioutput" sourceId="MVA"/>
        <indicator name="EMA" sourceType="moon"/>
        <indicator name="RSI" sourceType="price" sourceId="close" areaHeight="1e9"><parameters>
            <parameter id="N" value="9 bars"/><parameter id="new" type="int" value="0x10"/><parameter id="x" type="?"/>
        </parameters></indicator>)")
                             .items();
    ASSERT_THAT(namesOf(configs), ElementsAre("MVA", "RSI"));
    EXPECT_TRUE(configs[0]->compare(*config("MVA"))) << "it has the default parameters";
    EXPECT_EQ(configs[0]->areaHeight, 0);
    EXPECT_EQ(configs[1]->areaHeight, 100);
    const auto& values = *configs[1]->parameters;
    EXPECT_EQ(values.findValue("N")->getInt(), 9);
    EXPECT_EQ(values.findValue("new")->getInt(), 16);
    EXPECT_EQ(values.findValue("x"), nullptr);
}

TEST_F(IndicatorListXml, StopsReadingAnEndlessChainOfSources) {
    std::string chain = R"(<indicator name="MVA" sourceType="price" sourceId="close" indicatorId="1"/>)";
    for (int i = 0; i < 200; ++i)
        chain += R"(<indicator name="MVA" sourceType="indioutput" sourceIndicatorId="1" indicatorId="1"/>)";
    EXPECT_EQ(read(chain).items().size(), 1u + IndicatorConfigSerializer::maxSourceChain);
}

}  // namespace
}  // namespace chart
