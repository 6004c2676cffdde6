// The chart's callouts and template dialogs on a tablet, by taps.
#include <gmock/gmock.h>

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "driver/DirectChart.h"
#include "indicators/contracts/IEconomicCalendarIndicatorInstance.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "mobile/TradingOnTablet.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/chart/tools/MobileChartState.h"
#include "stage/controls/Scroller.h"
#include "ui/controls/IconButtonBar.h"

namespace mobile {
namespace {

class TabletChartMenu : public TradingOnTablet {
protected:
    chart::ChartControl& shownChart() const { return driver::DirectChart::controller(**this).control(); }
    std::size_t popupCount() const { return (*this)->popups().popups().size(); }
    void choose(std::string_view text) {
        ASSERT_TRUE(sees(text)) << text;
        if (auto* scroller = visibleText(text).ancestor<stage::Scroller>()) {
            const double below =
                scroller->globalToLocal(visibleText(text).localToGlobal({0, 30})).y - scroller->height();
            if (below > 0) scroller->viewport()->setVerticalScrollPosition(below);
        }
        tapAt(visibleText(text));
        advance(1000);
    }
    void chooseInMenu(std::string_view text) {
        tapControl("customizeButton");
        choose(text);
    }
};

TEST_F(TabletChartMenu, AChoiceClosesTheCalloutAndActsAtOnce) {
    chooseInMenu("LbCrosshair"_text);
    EXPECT_EQ(popupCount(), 0u);
    chooseInMenu("LbStretch"_text);
    EXPECT_TRUE(pane()->isChartExpanded());
    chooseInMenu("LbRestore"_text);
    EXPECT_FALSE(pane()->isChartExpanded());
    EXPECT_EQ(shownChart().getState(), MobileChartState::Crosshair);

    chooseInMenu("LbShapes"_text);
    choose("BtnBack"_text);
    choose("LbTrendLine"_text);
    choose("LbVerticalLine"_text);
    EXPECT_EQ(popupCount(), 0u);
    EXPECT_EQ(shownChart().getState(), MobileChartState::VerticalLine);
}

// What is not released shows as a leak at the end of the program.
TEST_F(TabletChartMenu, ATapBesideItClosesItWithAPageOfTools) {
    chooseInMenu("LbShapes"_text);
    tap(stage::Point{(*this)->width() - 5, (*this)->height() - 5});
    advance(1000);
    EXPECT_EQ(popupCount(), 0u);
    EXPECT_EQ(shownChart().getState(), chart::ChartState::DEFAULT);
}

TEST_F(TabletChartMenu, TheAccountMenuLeavesTheChartWhereItWas) {
    broker.market().setMoving(true);
    choose("BtnPeriodMin1"_text);
    for (int i = 0; i < 3; ++i) drag(shownChart().getPriceArea()->getCanvas(), {200, 0});
    advance(1500);
    const auto firstDate = [this] {
        return shownChart().getHistory()->getDate(shownChart().getPriceArea()->xframe()->first());
    };
    const auto before = firstDate();
    const int bars = shownChart().visiblePeriods();
    tapControl("accountButton");
    advance(1000);
    EXPECT_EQ(firstDate(), before);
    tap(stage::Point{(*this)->width() - 20, 400});
    advance(5000);
    EXPECT_FALSE(find<stage::Component>("accountMenu"));
    EXPECT_EQ(firstDate(), before);
    EXPECT_EQ(shownChart().visiblePeriods(), bars);
}

TEST_F(TabletChartMenu, ClosingItWithoutAChoiceKeepsTheToolAndAppliesAutoScale) {
    chooseInMenu("LbRulerTool"_text);
    tapControl("customizeButton");
    tapControl("toggleSwitch");
    turn();
    advance(1000);
    EXPECT_EQ(popupCount(), 0u);
    EXPECT_EQ(shownChart().getState(), chart::ChartState::RULER);
    EXPECT_FALSE(shownChart().isAutoScaleVertically());

    tapControl("customizeButton");
    logOut();
    EXPECT_EQ(popupCount(), 0u);
}

TEST_F(TabletChartMenu, ATemplateIsSavedAndAppliedWhileTheChartIsShown) {
    driver::DirectChart::addIndicator(**this, "MVA");
    chooseInMenu("BtnAsk"_text);
    chooseInMenu("LbSaveChartTemplate"_text);
    back();
    EXPECT_EQ(popupCount(), 0u);
    chooseInMenu("LbSaveChartTemplate"_text);
    enter("nameEdit", "mine");
    tapControl("saveButton");
    EXPECT_EQ(popupCount(), 0u);

    driver::DirectChart::addIndicator(**this, "RSI");
    chooseInMenu("LbChartTypeBar"_text);
    chooseInMenu("BtnBid"_text);
    chooseInMenu("LbLoadChartTemplate"_text);
    choose("mine");
    EXPECT_EQ(popupCount(), 0u);
    EXPECT_EQ(shownChart().getChartMode(), chart::ChartMode::CANDLE);
    EXPECT_EQ(shownChart().getPriceType(), prices::PriceType::ASK);
    EXPECT_EQ(shownChart().elementsManager().getIndicatorElements().size(), 1u);
}

TEST_F(TabletChartMenu, AMenuThatIsHigherThanTheScreenScrollsToTheShortcutsPage) {
    ASSERT_TRUE(files.write(base::Folder::storage, "chartTemplates/mine.veskchart", "x"));
    turn();
    tapControl("customizeButton");
    const auto& scroller = *findText("LbChartAutoScale"_text)->ancestor<stage::Scroller>();
    EXPECT_GT(scroller.viewport()->contentHeight(), scroller.height());
    EXPECT_LE(scroller.localToGlobal({0, scroller.height()}).y, (*this)->height());
    choose("LbChartShortcuts"_text);
    EXPECT_EQ(popupCount(), 0u);
    choose("LbChartTypeCandle"_text);
    tapControl("backButton");
    advance(2000);
    EXPECT_EQ(shown<ui::IconButtonBar>()->dataProvider()->length(), 5u);
}

TEST_F(TabletChartMenu, TheEventsOfACalendarMarkShowInACalloutUntilTheTabletIsTurned) {
    choose("BtnPeriodHour4"_text);
    driver::DirectChart::addIndicator(**this, "NEWS");
    advance(1000);
    const auto instance = shownChart().elementsManager().getIndicatorElements().at(0)->instance();
    const auto marks = instance->getTextOutput(0);
    int bar = marks->getLength() - 1;
    while (bar >= 0 && !marks->hasData(bar)) --bar;
    ASSERT_GE(bar, 0);
    auto& canvas = shownChart().getPriceArea()->getCanvas();
    tap(canvas.localToGlobal(
        {canvas.converter()->toScreenX(bar), canvas.converter()->toScreenY(marks->getPeriodPrice(bar)) + 6}));
    advance(1000);

    const auto event =
        dynamic_cast<indicators::IEconomicCalendarIndicatorInstance&>(*instance).getEvents(bar).at(0);
    EXPECT_THAT(everything(), testing::Contains(testing::HasSubstr(event->description)));
    EXPECT_GT(control("listEvents").height(), 0);
    turn();
    EXPECT_EQ(popupCount(), 0u);
}

}  // namespace
}  // namespace mobile
