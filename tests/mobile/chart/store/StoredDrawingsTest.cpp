// The trader's drawings and indicators are never lost.
#include <gmock/gmock.h>

#include "base/NumberText.h"
#include "chart/elements/ChartElementTypeRegistry.h"
#include "chart/elements/lines/HLine.h"
#include "chart/elements/lines/VLine.h"
#include "chart/elements/manager/ChartIndicatorCollection.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/details/ChartWithHeldPrices.h"
#include "mobile/details/trades/TradeDetailsPhoneView.h"
#include "mobile/details/trades/TradeDetailsViewController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/ViewConfig.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/lists/EditModeEvent.h"

namespace mobile {
namespace {

using config::OptionId;
using config::Options;
using testing::HasSubstr, testing::IsEmpty, testing::UnorderedElementsAre;

class StoredDrawings : public ChartWithHeldPrices {
protected:
    std::shared_ptr<chart::HorzLineSettings> drawLevel(std::string name, std::size_t area, double rate) {
        const auto line = chart::ChartElementTypeRegistry::instance().getClassByName("HLine2")();
        auto& customizable = dynamic_cast<chart::HLine&>(*line);
        const auto settings = std::static_pointer_cast<chart::HorzLineSettings>(customizable.createSettings());
        settings->loadDefaults();
        settings->rate = rate;
        customizable.setSettings(settings);
        line->setName(std::move(name));
        shownChart().elementsManager().addElement(*shownChart().getAreas().at(area), line);
        chartController().saveElements();
        return settings;
    }
    // One level on the prices and one on an oscillator.
    void drawBoth() {
        addIndicator("RSI");
        drawLevel("support", 0, 1.05);
        drawLevel("overbought", 1, 80);
    }
    Texts levels() const {
        Texts shown;
        for (const auto& element : elementsOf(chart::ElementType::HLINE)) {
            const auto settings = dynamic_cast<chart::HLine&>(*element).settings();
            const double rate = static_cast<chart::HorzLineSettings&>(*settings).rate;
            shown.push_back(base::toText(rate) + (element->area()->isPriceArea() ? " on prices" : " on indicator"));
        }
        return shown;
    }
    void expectBoth() const { EXPECT_THAT(levels(), UnorderedElementsAre("1.05 on prices", "80 on indicator")); }

    // The client gets no chance to write anything more.
    void killAndOpenChart() {
        const auto onDisk = files.files;
        restart();
        files.files = onDisk;
        start();
        logIn();
        advance(5000);
        openChart();
    }
};

TEST_F(StoredDrawings, SurviveAKillSoonAfterTheyWereDrawnOrDragged) {
    openChart();
    const double rate = priceCanvas().converter()->fromScreenY(priceCanvas().height() * 0.7);
    const auto level = drawLevel(chart::HLine::getDefaultName(rate, *shownChart().getPriceArea()), 0, rate);
    advance(500);
    tap(chartPoint(0.1, 0.3));
    advance(500);
    dragBetween(chartPoint(0.5, 0.7), chartPoint(0.5, 0.45));
    ASSERT_GT(level->rate, rate);
    const auto before = levels();
    killAndOpenChart();
    ASSERT_EQ(levels(), before);
    EXPECT_EQ(elementsOf(chart::ElementType::HLINE).front()->getName(),
              chart::HLine::getDefaultName(level->rate, *shownChart().getPriceArea()));
}

TEST_F(StoredDrawings, ATapOpensTheirPropertiesOnlyIfTheTraderWantsThat) {
    const auto tapLevel = [this] {
        tap(chartPoint(0.5, 0.7));
        advance(1000);
    };
    const auto answer = [this](std::string_view button) {
        tapText(button);
        advance(1000);
    };
    openChart();
    drawLevel("support", 0, priceCanvas().converter()->fromScreenY(priceCanvas().height() * 0.7));
    tapLevel();
    tapText("LbDontShowAgain"_text);
    back();
    advance(1000);
    EXPECT_FALSE(sees("BtnYes"_text));

    tapLevel();
    answer("BtnYes"_text);
    ASSERT_TRUE(sees("BtnSubmit"_text));
    answer("BtnSubmit"_text);

    tapLevel();
    tapText("LbDontShowAgain"_text);
    answer("BtnNo"_text);
    for (int i = 0; i < 2; ++i) tapLevel();
    EXPECT_FALSE(sees("BtnSubmit"_text) || sees("BtnYes"_text));
    Options::setValue(OptionId::ChartPropertiesByTouch, true);
    tapLevel();
    EXPECT_TRUE(sees("BtnSubmit"_text));
}

TEST_F(StoredDrawings, SurviveALogoutAtOnce) {
    openChart();
    drawBoth();
    TradingApplication::instance().logout();
    killAndOpenChart();
    expectBoth();
}

TEST_F(StoredDrawings, SurviveChangesOfPriceTypePeriodAndSymbol) {
    openChart();
    drawBoth();
    chartController().setPriceType(prices::PriceType::ASK);
    expectBoth();
    tapText("BtnPeriodHour1"_text);
    advance(1000);
    expectBoth();
    pickSymbol("GBP/USD");
    EXPECT_THAT(levels(), IsEmpty());
    goBack();
    openChart();
    expectBoth();
}

TEST_F(StoredDrawings, SurviveLoadsThatFailOrAreAbandoned) {
    holdPrices();
    openChart();
    sendPrices();
    drawBoth();
    tapText("BtnPeriodHour1"_text);
    failRequest();
    pickSymbol("GBP/USD");
    goBack();
    server->waiting.clear();
    openChart();
    sendPrices();
    expectBoth();
    EXPECT_THAT(chartController().elementsConfig()->getElementsForSymbol("GBP/USD"), IsEmpty());
}

TEST_F(StoredDrawings, FollowAnEditedIndicatorOnEverySymbol) {
    openChart();
    drawBoth();
    pickSymbol("GBP/USD");
    drawLevel("oversold", 1, 20);
    const auto old = chartController().indicators().indicators().at(0);
    const auto edited = old->clone();
    edited->parameters->getValue(0).setInt(21);
    chartController().replaceIndicator(*old, edited);
    EXPECT_THAT(shownChart().getAreas().at(1)->areaName(), HasSubstr("21"));
    EXPECT_THAT(levels(), UnorderedElementsAre("20 on indicator"));
    goBack();
    openChart();
    expectBoth();
}

TEST_F(StoredDrawings, ReturnWithTheirIndicator) {
    openChart();
    drawBoth();
    chartController().setShowIndicators(false);
    chartController().saveElements();
    EXPECT_THAT(levels(), UnorderedElementsAre("1.05 on prices"));
    chartController().setShowIndicators(true);
    expectBoth();

    chartController().indicators().deleteAll();
    addIndicator("RSI");
    expectBoth();
}

TEST_F(StoredDrawings, BelongToTheirKindOfPageWhenTwoPagesLieOnTopOfEachOther) {
    buy();
    openChart();
    drawBoth();
    const auto symbolChart = driver::DirectChart::find(*phone);
    const auto above = std::make_shared<TradeDetailsPhoneViewController>();
    above->setEnvironment(TradingApplication::instance().viewFactory().environment());
    above->setRow(TradingApplication::instance().viewConfig().tableGroup()->openPositions()->getRow(0));
    TradingApplication::instance().view().navigator().push(stage::viewClass<TradeDetailsPhoneView>(), above);
    advance(1500);
    EXPECT_THAT(levels(), IsEmpty());
    drawLevel("target", 0, 1.2);

    symbolChart->saveElements();
    symbolChart->setupElements();
    symbolChart->setShowIndicators(false);
    EXPECT_THAT(levels(), UnorderedElementsAre("1.2 on prices"));
    goBack();
    expectBoth();
}

TEST_F(StoredDrawings, AChangeOfTheRecordsByAPageAboveIsNotOverwritten) {
    openChart();
    drawBoth();
    const auto covered = driver::DirectChart::find(*phone);
    tapControl("marketBuyCmd");
    advance(1000);
    covered->elementsConfig()->elementsBySymbol["EUR/USD"].pop_back();
    TradingApplication::instance().view().dispatch(ui::EditModeEvent(ui::EditModeEvent::EDIT_ITEM_DONE));
    covered->saveElements();
    tapText("BtnCancel"_text);
    advance(1000);
    EXPECT_THAT(levels(), UnorderedElementsAre("1.05 on prices"));
}

TEST_F(StoredDrawings, KeepTheirPlaceButNotTheirLookInAnotherColourScheme) {
    openChart();
    drawBoth();
    const auto level = drawLevel("red", 0, 1.07);
    level->color = 0xFF0000;
    Options::setValue(OptionId::ChartColorScheme, "light");
    advance(1500);
    EXPECT_TRUE(shownChart().visible());
    EXPECT_THAT(levels(), UnorderedElementsAre("1.05 on prices", "1.07 on prices", "80 on indicator"));
    EXPECT_NE(level->color, 0xFF0000u);
}

TEST_F(StoredDrawings, AnUnreadableStoreIsKeptAside) {
    const std::string broken = "<charts-config><views-config>";
    Options::setValue(OptionId::ChartsConfig, broken);
    openChart();
    tapText("BtnOk"_text);  // of the message that they cannot be read
    drawBoth();
    advance(500);
    killAndOpenChart();
    expectBoth();
    EXPECT_EQ(Options::getString(ChartsStore::unreadableOption), broken);
}

TEST_F(StoredDrawings, AreReadInTheStoredFormat) {
    Options::setValue(OptionId::ChartsConfig, R"(<charts-config><views-config><view-elements viewId="symbolDetails">
        <view-indicators/>
        <view-symbols><symbol-elements symbol="EUR/USD">
            <chart-element className="Unknown"/>
            <chart-element className="HLine2" areaName="EUR/USD" name="a" rate="1.5" width="1"/>
            <chart-element className="HLine2" areaName="gone" isIndicatorBased="true" rate="7"/>
            <chart-element className="VLine2" areaName="gone" isIndicatorBased="true" date="1000"/>
        </symbol-elements></view-symbols></view-elements></views-config></charts-config>)");
    openChart();
    EXPECT_FALSE(chartController().showIndicators());
    EXPECT_THAT(levels(), UnorderedElementsAre("1.5 on prices"));
    EXPECT_EQ(elementsOf(chart::ElementType::VLINE).size(), 1u);
    goBack();
    EXPECT_THAT(Options::getString(OptionId::ChartsConfig),
                HasSubstr(R"(<chart-element className="HLine2" areaName="gone" name="" isIndicatorBased="true")"));
}

TEST_F(StoredDrawings, ADefaultNameShowsTheTimeOnTodaysClock) {
    Options::setValue(OptionId::ChartsConfig, R"(<charts-config><views-config><view-elements viewId="symbolDetails">
        <view-indicators/>
        <view-symbols><symbol-elements symbol="EUR/USD">
            <chart-element className="VLine2" name="Vertical line 02/01/2020 03:04" date="1000000"/>
            <chart-element className="VLine2" name="Vertical line 1" date="2000000"/>
        </symbol-elements></view-symbols></view-elements></views-config></charts-config>)");
    openChart();
    Texts names;
    for (const auto& line : elementsOf(chart::ElementType::VLINE)) names.push_back(line->getName());
    const auto date = static_cast<chart::VertLineSettings&>(
                          *dynamic_cast<chart::VLine&>(*elementsOf(chart::ElementType::VLINE).at(0)).settings())
                          .date;
    const auto today = chart::VLine::getDefaultName(date, *shownChart().getPriceArea());
    EXPECT_THAT(names, UnorderedElementsAre(today, "Vertical line 1"));
    goBack();
    EXPECT_THAT(Options::getString(OptionId::ChartsConfig), HasSubstr("name=\"" + today + "\""));
}

TEST(ChartElementsConfig, TheRecentListKeepsTheNewestFifteenOnce) {
    const auto named = [](int number) {
        auto config = std::make_shared<chart::IndicatorConfig>();
        config->name = config->displayName = "I" + std::to_string(number);
        return config;
    };
    ChartElementsConfig config;
    for (int i = 0; i < 16; ++i) config.addRecent(named(i));
    config.addRecentList({named(5), named(3)});
    const auto& recent = config.recentIndicators.items();
    ASSERT_EQ(recent.size(), 15u);
    EXPECT_EQ(recent[0]->name + recent[1]->name + recent[2]->name + recent[14]->name, "I3I5I15I1");
}

}  // namespace
}  // namespace mobile
