// The chart menu, the shortcut toolbar and the template pages of a phone, by taps.
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/elements/manager/ChartIndicatorCollection.h"
#include "driver/DirectChart.h"
#include "mobile/ChartPageOnPhone.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/chart/tools/MobileChartState.h"
#include "mobile/screens/TradingViewId.h"
#include "stage/controls/Button.h"
#include "ui/controls/FXEditBox.h"

namespace mobile {
namespace {

using chart::ChartState;

class ChartMenu : public ChartPageOnPhone {
protected:
    ChartMenu() {
        begin();
        Options::setValue(OptionId::ChartShortcuts, "");
    }

    Texts templateFiles() { return files.list(base::Folder::storage, "chartTemplates"); }
    void saveTemplate(std::string_view name) {
        chooseInMenu("LbSaveChartTemplate"_text);
        enter("nameEdit", name);
        tapControl("saveButton");
        advance(1000);
    }
    void tick(std::string_view row) {
        tap(stage::Point{40, visibleText(row).localToGlobal({0, 10}).y});
        advance(500);
    }
    // The template "foreign": a red horizontal line on EUR/USD.
    void storeTemplate(std::string_view scheme) {
        const auto text = R"(<chart-template instrument="EUR/USD" displayMode="4" colorScheme=")" +
                          std::string(scheme) +
                          R"("><chart-elements>)"
                          R"(<chart-element className="HLine2" color="16711680" width="1" rate=")" +
                          std::to_string(broker.market().quote(1).bid) + R"("/></chart-elements></chart-template>)";
        const std::string length{static_cast<char>(text.size() >> 8), static_cast<char>(text.size())};
        ASSERT_TRUE(files.write(base::Folder::storage, "chartTemplates/foreign.veskchart", length + text));
    }
    std::size_t indicatorCount() const { return shownChart().elementsManager().getIndicatorElements().size(); }
};

TEST_F(ChartMenu, EachChoiceClosesItAndReachesTheChart) {
    openRow();
    chooseInMenu("LbChartTypeBar"_text);
    EXPECT_EQ(shownChart().getChartMode(), chart::ChartMode::BAR);
    chooseInMenu("BtnAsk"_text);
    EXPECT_EQ(shownChart().getPriceType(), prices::PriceType::ASK);
    chooseInMenu("LbCrosshair"_text);
    EXPECT_EQ(shownChart().getState(), MobileChartState::Crosshair);

    const double height = shownChart().height();
    chooseInMenu("LbMaximize"_text);
    EXPECT_GT(shownChart().height(), height);
    EXPECT_EQ(shownChart().getState(), MobileChartState::Crosshair);
    chooseInMenu("LbMinimize"_text);
    EXPECT_EQ(shownChart().height(), height);
    EXPECT_EQ(shownChart().getPriceType(), prices::PriceType::ASK);
    chooseInMenu("LbDefaultTool"_text);
    EXPECT_EQ(shownChart().getState(), ChartState::DEFAULT);
}

TEST_F(ChartMenu, TwoTapsWithinAFrameOpenOnePage) {
    Options::setValue(OptionId::ChartShortcuts, "saveTemplate");
    openRow();
    for (const bool onToolbar : {false, true}) {
        auto& button = onToolbar ? shortcuts().rendererAt(0)->component() : control("customizeButton");
        for (int i = 0; i < 2; ++i) button.dispatch(stage::PointerEvent(stage::click, {}));
        advance(1000);
        ASSERT_FALSE(showsChart()) << onToolbar;
        back();
        advance(1500);
        ASSERT_TRUE(showsChart()) << onToolbar;
    }
}

TEST_F(ChartMenu, BackAppliesAutoScaleAndKeepsTheTool) {
    openRow();
    chooseInMenu("LbRulerTool"_text);
    tapControl("customizeButton");
    tapControl("toggleSwitch");
    EXPECT_TRUE(Options::getBoolean(OptionId::ChartAutoScale));
    back();
    advance(1000);
    EXPECT_FALSE(shownChart().isAutoScaleVertically());
    EXPECT_EQ(shownChart().getState(), ChartState::RULER);
}

TEST_F(ChartMenu, EscapeEndsTheToolBeforeItMeansBack) {
    openRow();
    chooseInMenu("LbRulerTool"_text);
    int backs = 0;  // the window goes back when no listener takes the key
    const auto window = phone->subscribe(stage::keyDown, [&](stage::KeyEvent&) { ++backs; });
    press(shownChart().localToGlobal({200, 200}));  // shows the magnifying glass
    for (const int expected : {0, 1}) {
        key(stage::Key::escape);
        EXPECT_EQ(shownChart().getState(), ChartState::DEFAULT);
        EXPECT_EQ(backs, expected);
    }
}

TEST_F(ChartMenu, APickedDrawingToolClosesBothPagesAndStarts) {
    const std::tuple<const char*, const char*, ChartState> tools[] = {
        {"Lines", "Vertical line", MobileChartState::VerticalLine},
        {"Fibonacci", "Expansion", MobileChartState::FibonacciExpansion},
        {"Shapes", "Ellipse", MobileChartState::Ellipse},
    };
    openRow();
    for (const auto& [group, tool, state] : tools) {
        chooseInMenu(group);
        choose(tool);
        EXPECT_EQ(shownChart().getState(), state) << tool;
    }
}

TEST_F(ChartMenu, HighAndLowOpenOverTheChartOnceItIsBack) {
    openRow("TabRates"_text, "GBP/USD");
    chooseInMenu("LbHighLowHistory"_text);
    ASSERT_EQ(phone->popups().popups().size(), 1u);
    EXPECT_THAT(visibleTexts(*phone->popups().popups().back()), testing::Contains(testing::HasSubstr("GBP/USD")));
    EXPECT_TRUE(showsChart());
}

TEST_F(ChartMenu, MaximizeIsDisabledWhileThePhoneLiesOnItsSide) {
    openRow();
    tapControl("customizeButton");
    for (const bool upright : {false, true}) {
        turn();
        EXPECT_EQ(visibleText("LbMaximize"_text).ancestor<stage::Button>()->enabled(), upright);
    }
}

TEST_F(ChartMenu, TheSameRowIsIgnoredForFiveSeconds) {
    openRow();
    chooseInMenu("LbTrendLine"_text);
    goBack();
    choose("LbTrendLine"_text);
    EXPECT_FALSE(sees("LbLine"_text));
    advance(3000);
    choose("LbTrendLine"_text);
    EXPECT_TRUE(sees("LbLine"_text));
}

TEST_F(ChartMenu, ListsDrawingsAndTemplatesOnlyWhenThereAreSome) {
    openRow();
    tapControl("customizeButton");
    EXPECT_FALSE(sees("LbLineElements"_text));
    EXPECT_FALSE(sees("LbLoadChartTemplate"_text));
    EXPECT_FALSE(sees("Stretch"));
    goBack();
    storeTemplate("dark");
    chooseInMenu("LbLoadChartTemplate"_text);
    choose("foreign");
    tapControl("customizeButton");
    EXPECT_TRUE(sees("LbLineElements"_text));
}

TEST_F(ChartMenu, ATemplateCarriesTheLookToAnotherSymbol) {
    storeTemplate("dark");
    openRow();
    chooseInMenu("LbLoadChartTemplate"_text);
    choose("foreign");
    EXPECT_TRUE(draws("stroke ff0000 1"));
    const auto average = driver::DirectChart::indicator(*phone, "MVA");
    average->sourceSymbol = "EUR/USD";
    driver::DirectChart::controller(*phone).indicators().addIndicators({average});
    chooseInMenu("LbChartTypeBar"_text);
    chooseInMenu("BtnAsk"_text);
    chooseInMenu("LbMaximize"_text);
    const double maximized = shownChart().height();
    saveTemplate("../mine");
    EXPECT_EQ(templateFiles(), (Texts{"foreign.veskchart", "mine.veskchart"}));
    chooseInMenu("LbLoadChartTemplate"_text);
    choose("foreign");
    EXPECT_EQ(indicatorCount(), 0u);
    goBack();
    const auto stored =
        ChartViewController::chartsConfig().getViewElements(std::string(TradingViewId::DetailsSymbol));
    auto drawings = stored->getElementsForSymbol("EUR/USD");
    drawings.push_back(drawings.at(0));  // the trader has drawn another line since
    stored->setElementsForSymbol("EUR/USD", drawings);

    openRow("TabRates"_text, "GBP/USD");
    chooseInMenu("LbLoadChartTemplate"_text);
    choose("mine");
    EXPECT_EQ(shownChart().getChartMode(), chart::ChartMode::BAR);
    EXPECT_EQ(shownChart().getPriceType(), prices::PriceType::ASK);
    EXPECT_EQ(shownChart().height(), maximized);
    ASSERT_EQ(indicatorCount(), 1u);
    EXPECT_TRUE(shownChart().elementsManager().getIndicatorElements().front()->isVisible());
    EXPECT_EQ(stored->getElementsForSymbol("GBP/USD").size(), 0u);
    EXPECT_EQ(stored->getElementsForSymbol("EUR/USD").size(), 2u) << "drawings stay with their symbol";
}

TEST_F(ChartMenu, ThePriceAreaKeepsItsHeightHoweverOftenTheChartIsOpened) {
    openRow();
    for (const auto* id : {"RSI", "MACD"}) driver::DirectChart::addIndicator(*phone, id);
    advance(1000);
    const double height = shownChart().getPriceArea()->height();
    for (int i = 0; i < 12; ++i) {
        goBack();
        openRow("TabRates"_text, i % 2 ? "EUR/USD" : "GBP/USD");
    }
    EXPECT_NEAR(shownChart().getPriceArea()->height(), height, 2);
}

TEST_F(ChartMenu, ATemplateOfAnotherColourSchemeGetsTheFactoryLookAndIsStored) {
    storeTemplate("light");
    openRow();
    chooseInMenu("LbLoadChartTemplate"_text);
    choose("foreign");
    advance(3000);
    EXPECT_FALSE(draws("stroke ff0000 1"));
    restartAndLogIn();
    openRow();
    tapControl("customizeButton");
    EXPECT_TRUE(sees("LbLineElements"_text));
}

TEST_F(ChartMenu, AFailedSaveOrLoadSaysSoAndChangesNothing) {
    openRow();
    saveTemplate("mine");
    const auto saved = files.read(base::Folder::storage, "chartTemplates/mine.veskchart");
    chooseInMenu("LbChartTypeBar"_text);
    chooseInMenu("LbSaveChartTemplate"_text);
    EXPECT_FALSE(control("saveButton").enabled());
    enter("nameEdit", "__mine");
    tapControl("saveButton");
    EXPECT_TRUE(sees("MsgTemplateNameInvalid"_text));
    tapText("BtnOk"_text);

    choose("mine");
    EXPECT_EQ(control<ui::FXEditBox>("nameEdit").text(), "mine");
    files.full = true;
    tapControl("saveButton");
    files.full = false;
    EXPECT_TRUE(sees("MsgTemplateNotSaved"_text));
    tapText("BtnOk"_text);
    EXPECT_EQ(files.read(base::Folder::storage, "chartTemplates/mine.veskchart"), saved);
    tapControl("cancelButton");

    choose("LbLoadChartTemplate"_text);
    ASSERT_TRUE(files.write(base::Folder::storage, "chartTemplates/mine.veskchart", "x"));
    choose("mine");
    EXPECT_TRUE(sees("MsgTemplateUnreadable"_text));
    EXPECT_EQ(shownChart().getChartMode(), chart::ChartMode::BAR);
}

TEST_F(ChartMenu, TickedTemplatesAreDeletedAndTwoBackKeysCloseOnePage) {
    openRow();
    for (const auto* name : {"a", "b", "c"}) saveTemplate(name);
    chooseInMenu("LbSaveChartTemplate"_text);
    EXPECT_FALSE(sees("BtnDelete"_text));
    tick("a");
    tick("c");
    EXPECT_FALSE(sees("BtnSave"_text));
    tapControl("deleteButton");
    EXPECT_EQ(templateFiles(), Texts{"b.veskchart"});
    EXPECT_TRUE(sees("BtnSave"_text) && !sees("BtnDelete"_text) && !sees("a"));
    phone->back();
    back();
    advance(1500);
    EXPECT_TRUE(sees("LbChartAutoScale"_text));
}

TEST_F(ChartMenu, NothingThatWasPendingReachesTheNextSession) {
    openRow();
    chooseInMenu("LbRulerTool"_text);
    chooseInMenu("LbSaveChartTemplate"_text);
    broker.dropLines();
    advance(500);
    TradingApplication::instance().logout();
    advance(2000);
    logIn();
    advance(3000);
    openRow();
    EXPECT_EQ(shownChart().getState(), ChartState::DEFAULT);
}

TEST_F(ChartMenu, ShortcutsAreInTheirFixedOrderAndMirrorTheChart) {
    Options::setValue(OptionId::ChartShortcuts, "line,crosshair,unknown,viewBar,autoscale,maximizeMinimize");
    enum { maximize, autoScale, bars, crosshair, line };
    const std::tuple<int, const char*, ChartState> taps[] = {
        {crosshair, "01010", MobileChartState::Crosshair},
        {line, "01001", MobileChartState::Line},
        {line, "01000", ChartState::DEFAULT},
        {crosshair, "01010", MobileChartState::Crosshair},
        {autoScale, "00010", MobileChartState::Crosshair},
        {bars, "00100", ChartState::DEFAULT},
        {bars, "00100", ChartState::DEFAULT},
        {maximize, "10100", ChartState::DEFAULT},
        {maximize, "00100", ChartState::DEFAULT},
    };
    openRow();
    EXPECT_EQ(shortcutStates(), "01000");
    for (const auto& [button, states, tool] : taps) {
        tapShortcut(button);
        EXPECT_EQ(shortcutStates(), states);
        EXPECT_EQ(shownChart().getState(), tool) << states;
    }
    EXPECT_FALSE(shownChart().isAutoScaleVertically());
    tapShortcut(line);
    tapText("BtnPeriodHour1"_text);
    advance(1000);
    EXPECT_EQ(shortcutStates().back() == '1', shownChart().getState() == MobileChartState::Line);
}

TEST_F(ChartMenu, ShortcutsOpenTheirScreensOnlyWithSomethingToShow) {
    Options::setValue(OptionId::ChartShortcuts, "elements,saveTemplate,loadTemplate");
    enum { elements, save, load };
    openRow();
    for (const auto button : {elements, load}) {
        tapShortcut(button);
        ASSERT_TRUE(showsChart());
        EXPECT_EQ(shortcutStates(), "000");
    }
    tapShortcut(save);
    enter("nameEdit", "mine");
    tapControl("saveButton");
    advance(1000);
    chooseInMenu("BtnAsk"_text);
    tapShortcut(load);
    choose("mine");
    EXPECT_EQ(shownChart().getPriceType(), prices::PriceType::BID);
}

}  // namespace
}  // namespace mobile
