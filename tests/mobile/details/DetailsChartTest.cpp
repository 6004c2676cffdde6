// The chart of a details page: loading, periods, its size, sharing and the marks of the calendar.
#include <gmock/gmock.h>

#include "broker/quil/Server.h"
#include "broker/vorn/Server.h"
#include "chart/area/ChartLegend.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/labels/LabelFormatter.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "indicators/contracts/IEconomicCalendarIndicatorInstance.h"
#include "indicators/outputs/IIndicatorTextOutput.h"
#include "mobile/Families.h"
#include "mobile/chart/screen/ChartContainer.h"
#include "mobile/chart/tools/MobileChartState.h"
#include "mobile/chart/trading/OrderLineElement.h"
#include "mobile/details/ChartWithHeldPrices.h"
#include "mobile/shell/ViewConfig.h"
#include "prices/history/IHistoryBar.h"
#include "stage/controls/Button.h"

namespace mobile {
namespace {

using config::OptionId;
using config::Options;
using testing::Contains, testing::HasSubstr, testing::StartsWith;

class ChartLoading : public ChartWithHeldPrices {
protected:
    ChartLoading() { holdPrices(); }
    bool showsChart() const { return shownChart().visible() && !sees("LbChartsLoading"_text); }
};

TEST_F(ChartLoading, ShowsNothingUntilThePricesOfItsSymbolHaveCome) {
    openChart();
    ASSERT_EQ(server->waiting.size(), 1u);
    EXPECT_TRUE(sees("LbChartsLoading"_text));
    EXPECT_FALSE(control("periodsBar").enabled());
    sendPrices();
    EXPECT_TRUE(showsChart());
    EXPECT_NEAR(shownChart().visiblePeriods(), 40, 5);  // the grid rounds it

    pickSymbol("GBP/USD");
    EXPECT_FALSE(showsChart());
    goBack();
    openChart("USD/JPY");
    ASSERT_EQ(server->waiting.size(), 2u);
    sendPrices();
    EXPECT_FALSE(showsChart()) << "those were the prices for the page before";
    sendPrices();
    EXPECT_TRUE(showsChart());
    EXPECT_EQ(shownChart().instrument()->getName(), "USD/JPY");
}

TEST_F(ChartLoading, AFailureIsShownAndAnotherPeriodCanBeTried) {
    openChart();
    failRequest();
    EXPECT_TRUE(sees("No prices today"));
    EXPECT_FALSE(shownChart().visible());
    tapText("BtnPeriodHour1"_text);
    sendPrices();
    EXPECT_TRUE(showsChart());
    EXPECT_EQ(Options::getString(OptionId::DefaultPeriod), "H1");
}

TEST_F(ChartLoading, ASymbolWithoutPricesDoesNotLoadForEver) {
    openChart("AUD/USD");
    EXPECT_TRUE(server->waiting.empty());
    EXPECT_TRUE(sees("MsgNoChart"_text));
}

TEST_F(ChartLoading, APageThatReturnsKeepsItsHistoryAndPriceTypeButANewPageLoads) {
    openChart();
    sendPrices();
    chartController().setPriceType(prices::PriceType::ASK);
    const auto history = shownChart().getHistory();
    tapControl("marketBuyCmd");
    EXPECT_THAT(tools.calls, Contains("flurryLogEvent DetailsViewBuy [ChartTimeframe] [m5]"));
    tapText("BtnCancel"_text);
    advance(1000);
    EXPECT_TRUE(showsChart());
    EXPECT_EQ(shownChart().getHistory(), history);
    EXPECT_EQ(shownChart().getPriceType(), prices::PriceType::ASK);

    goBack();
    openChart();
    EXPECT_FALSE(showsChart());
}

TEST_F(ChartLoading, TheFirstPeriodIsAlwaysOneThatTheBarOffers) {
    struct Case {
        const char *periods, *stored, *shown;
    };
    for (const auto& each : {Case{"H1,m5", "D1", "m5"}, Case{"H1,m5", "H1", "H1"}, Case{"nonsense", "H4", "H4"}}) {
        SCOPED_TRACE(each.periods);
        Options::setValue(OptionId::ChartPeriods, each.periods);
        Options::setValue(OptionId::DefaultPeriod, each.stored);
        openChart();
        EXPECT_EQ(server->waiting.back().request.period.barSize(), each.shown);
        EXPECT_EQ(Options::getString(OptionId::DefaultPeriod), each.shown);
        goBack();
    }
}

TEST_F(ChartLoading, AnUpdateThatFailsIsTriedAgain) {
    openChart();
    sendPrices();
    phone->activate(false);
    phone->activate(true);
    advance(1100);
    for (int attempt = 0; attempt < 3; ++attempt) {
        ASSERT_EQ(server->waiting.size(), 1u);
        failRequest();
        EXPECT_TRUE(showsChart());
        EXPECT_TRUE(server->waiting.empty());
        advance(3000 << attempt);
    }
    sendPrices();
    advance(10'000);
    EXPECT_TRUE(server->waiting.empty());
}

class ChartScreen : public ChartOnPhone {
protected:
    void doubleTap() {
        const auto point = chartPoint(0.5, 0.9);
        tap(point);
        tap(point);
        advance(500);
    }
    bool fillsPage() const { return !sees("LbListBuy"_text) && chartController().chartContainer().y() == 0; }
};

TEST_F(ChartScreen, ADoubleTapMaximizesItForAllPagesUnlessAToolIsDrawing) {
    openChart();
    shownChart().setState(MobileChartState::FibonacciExpansion);
    doubleTap();
    EXPECT_FALSE(fillsPage());
    shownChart().setState(chart::ChartState::DEFAULT);
    doubleTap();
    EXPECT_TRUE(fillsPage());
    goBack();
    openChart("GBP/USD");
    EXPECT_TRUE(fillsPage());
    doubleTap();
    EXPECT_FALSE(fillsPage());
}

TEST_F(ChartScreen, ItFillsThePageInLandscapeWithoutBecomingMaximized) {
    openChart();
    phone->resize({1136, 640});
    advance(500);
    EXPECT_TRUE(fillsPage());
    EXPECT_EQ(shownChart().width(), 1136);
    doubleTap();
    phone->resize({640, 1136});
    advance(500);
    EXPECT_FALSE(fillsPage());
}

TEST_F(ChartScreen, AnotherAccountDoesNotSeeTheLinesOfTheFirst) {
    const auto accounts = session().dataModel().accounts();
    ASSERT_GT(accounts->rowCount(), 1u);
    buy();
    Options::setValue(OptionId::ChartTradingLinesMode, 1);
    openChart();
    EXPECT_FALSE(elementsOf(OrderLineElement::TYPE).empty());
    TradingApplication::instance().viewConfig().setSelectedAccountId(accounts->getRow(1)->getString("accountId"));
    advance(1000);
    EXPECT_TRUE(elementsOf(OrderLineElement::TYPE).empty());
}

TEST_F(ChartScreen, QuickDragsScrollItAndNeitherTurnThePageNorMaximizeIt) {
    openChart();
    const int first = shownChart().getPriceArea()->xframe()->first();
    for (int i = 0; i < 2; ++i) drag(priceCanvas(), {280, 0});
    advance(1500);
    EXPECT_FALSE(fillsPage());
    EXPECT_EQ(shownChart().instrument()->getName(), "EUR/USD");
    EXPECT_LT(shownChart().getPriceArea()->xframe()->first(), first);
}

TEST_F(ChartScreen, ItFollowsTheMarketUnlessTheTraderLooksAtThePast) {
    openChart();
    tapText("BtnPeriodMin1"_text);
    advance(1500);
    const auto& window = *shownChart().getPriceArea()->xframe();
    const auto room = [&] { return window.last() - shownChart().getHistory()->getLength(); };
    const int usual = room();
    broker.market().setMoving(true);
    advance(130'000);
    EXPECT_EQ(room(), usual);

    const std::pair<std::function<void()>, std::function<void()>> holds[] = {
        {[&] { press(chartPoint(0.5, 0.5)); }, [&] { release(); }},
        {[&] { shownChart().setState(MobileChartState::Line); },
         [&] { shownChart().setState(chart::ChartState::DEFAULT); }},
    };
    for (const auto& [hold, letGo] : holds) {
        hold();
        const int first = window.first();
        advance(70'000);
        EXPECT_EQ(window.first(), first);
        letGo();
        advance(3000);
        EXPECT_EQ(room(), usual);
    }

    for (int i = 0; i < 2; ++i) drag(priceCanvas(), {280, 0});
    advance(1500);
    const auto firstDate = [&] { return shownChart().getHistory()->getDate(window.first()); };
    const auto past = firstDate();
    advance(70'000);
    EXPECT_EQ(firstDate(), past);
}

TEST_F(ChartScreen, ItShowsTheNewestBarWhereItWasAfterAnotherPageHasCoveredIt) {
    openChart();
    tapText("BtnPeriodMin1"_text);
    advance(1500);
    const auto room = [this] {
        return shownChart().getPriceArea()->xframe()->last() - shownChart().getHistory()->getLength();
    };
    const int usual = room();
    for (const int minutes : {0, 0, 3}) {
        tapControl("marketBuyCmd");
        broker.market().setMoving(minutes > 0);
        advance(1000 + minutes * 60'000);
        tapText("BtnCancel"_text);
        advance(4000);
        EXPECT_EQ(room(), usual) << minutes;
    }
}

TEST_F(ChartScreen, ThePriceAreaKeepsItsHeightFromVisitToVisit) {
    openChart();
    addIndicator("RSI");
    addIndicator("MACD");
    const double first = shownChart().getPriceArea()->height();
    for (const std::string symbol : {"GBP/USD", "EUR/USD", "GBP/USD", "EUR/USD"}) {
        goBack();
        openChart(symbol);
    }
    EXPECT_NEAR(shownChart().getPriceArea()->height(), first, 1);
}

TEST_F(ChartScreen, SharingSaysWhereThePictureIsAndLeavesTheChartAsItWas) {
    openChart();
    EXPECT_FALSE(find<stage::Button>("shareButton")) << "this device cannot share";
    goBack();
    tools.answers = {{"canShareData", true}, {"shareData", "/downloads/chart.png"}};
    openChart();
    const auto view = [this] {
        const auto scale = *shownChart().getPriceArea()->saveScale();
        return std::tuple(priceCanvas().height(), priceCanvas().legendLabel().text(), scale.firstPeriod,
                          scale.lastPeriod, scale.minValue, scale.maxValue);
    };
    const auto before = view();
    const auto expectName = [this] {
        const auto picture = chartController().chartContainer().saveAsImage();
        EXPECT_THAT(stage::DrawingText::of(picture.picture->root), Contains(HasSubstr("EUR/USD, 5 minutes")));
    };
    expectName();
    advance(100);
    EXPECT_EQ(view(), before);
    addIndicator("HA");  // its candles replace the price bars
    expectName();

    tapControl("shareButton");
    EXPECT_THAT(tools.calls, Contains(StartsWith("shareData PNG image/png chart.png")));
    EXPECT_TRUE(sees("The picture of the chart was saved as /downloads/chart.png"));
    tapText("BtnOk"_text);
    tools.answers["shareData"] = false;
    tapControl("shareButton");
    EXPECT_TRUE(sees("MsgChartNotSaved"_text));
}

TEST_F(ChartScreen, AShareSheetOpensOnceUntilTheApplicationIsBack) {
    const auto shares = [this] {
        return std::ranges::count_if(tools.calls, [](auto& call) { return call.starts_with("shareData"); });
    };
    tools.answers = {{"canShareData", true}};
    openChart();
    for (int i = 0; i < 2; ++i) tapControl("shareButton");
    EXPECT_EQ(shares(), 1);
    phone->activate(false);
    phone->activate(true);
    tapControl("shareButton");
    EXPECT_EQ(shares(), 2);
}

TEST_F(ChartScreen, ATapOnACalendarMarkListsTheEventsOfItsBar) {
    openChart();
    doubleTap();
    tapText("BtnPeriodHour4"_text);
    advance(1000);
    addIndicator("NEWS");
    advance(1000);
    const auto instance = shownChart().elementsManager().getIndicatorElements().at(0)->instance();
    const auto& calendar = dynamic_cast<indicators::IEconomicCalendarIndicatorInstance&>(*instance);
    const auto marks = instance->getTextOutput(0);
    int bar = marks->getLength() - 1;
    while (bar >= 0 && !marks->hasData(bar)) --bar;
    ASSERT_GE(bar, 0) << "the calendar was not loaded";

    const auto& converter = *priceCanvas().converter();
    tap(priceCanvas().localToGlobal(
        {converter.toScreenX(bar), converter.toScreenY(marks->getPeriodPrice(bar)) + 12}));
    advance(1000);
    EXPECT_THAT(everything(), Contains(HasSubstr(calendar.getEvents(bar).at(0)->description)));
}

TEST_F(ChartScreen, ItFollowsTheOptionsWhileItIsShown) {
    openChart();
    Options::setValue(OptionId::ChartMode, 8);
    EXPECT_EQ(shownChart().getChartMode(), chart::ChartMode::LINE);
    Options::setValue(OptionId::ChartDateTagFormat, 1);
    EXPECT_EQ(chart::LabelFormatter::dayMonthFormat(), "DD/MM");
    Options::setValue(OptionId::ChartPeriods, "H1,D1");
    advance(1500);
    EXPECT_EQ(shownChart().period()->barSize(), "H1");
}

class ChartOfFamily : public TraderOnPhone, public testing::WithParamInterface<Family> {
protected:
    chart::ChartControl& shown() const { return driver::DirectChart::controller(*phone).control(); }
};

TEST_P(ChartOfFamily, LoadsExtendsAndFollowsTheMarketAlsoAfterTheNextLogin) {
    startWithSession(GetParam().connection);
    for (int login = 0; login < 2; ++login) {
        tapText("EUR/USD");
        advance(5000);
        ASSERT_TRUE(shown().visible()) << testing::PrintToString(everything());
        const auto history = std::dynamic_pointer_cast<prices::IHistoryBar>(shown().getHistory());
        broker.market().setMoving(false);
        broker.market().setMiddle(1, broker.market().quote(1).bid + 0.002);
        advance(4000);
        EXPECT_NEAR(history->getClose(history->getLength() - 1), broker.market().quote(1).bid, 1e-9);

        const int loaded = history->getLength();
        for (int i = 0; i < 20 && history->getLength() < loaded + 100; ++i)
            drag(shown().getPriceArea()->getCanvas(), {280, 0});
        advance(3000);
        EXPECT_GT(history->getLength(), loaded + 100);

        TradingApplication::instance().logout();
        advance(2000);
        logIn();
        advance(5000);
    }
}

TEST_P(ChartOfFamily, NoBarIsMissingAfterAnOutage) {
    startWithSession(GetParam().connection);
    tapText("EUR/USD");
    advance(2000);
    tapText("BtnPeriodMin1"_text);
    advance(2000);
    http.server = [](const auto& exchange) { exchange->fail("No route"); };
    sockets.server = [](const auto& line) { line->close(base::Error{0, "No route"}); };
    broker.dropLines();
    advance(300'000);
    http.server = broker.server();
    sockets.server = broker.sockets();
    advance(90'000);

    if (!driver::DirectChart::find(*phone)) tapText("EUR/USD");  // the new tables have closed the page
    advance(2000);
    const auto& history = *shown().getHistory();
    const int last = history.getLength() - 1;
    for (int bar = last - 8; bar < last; ++bar)
        EXPECT_EQ(history.getDate(bar + 1) - history.getDate(bar), std::chrono::minutes(1)) << last - bar;
    EXPECT_GT(shown().getPriceArea()->xframe()->last(), last);
}

TEST_P(ChartOfFamily, ALoadThatIsCutOffDoesNotLastForEver) {
    startWithSession(GetParam().connection);
    tapText("EUR/USD");
    advance(5000);
    broker.faults().next(broker::Faults::Kind::lostRequest, 2);
    tap(visibleText("BtnPeriodHour1"_text));
    broker.quil().endSessions("ORA-20176: Please log in again");
    broker.vorn().dropLines();
    advance(70'000);
    EXPECT_FALSE(sees("LbChartsLoading"_text));

    if (!driver::DirectChart::find(*phone)) tapText("EUR/USD");  // the new tables have closed the page
    advance(5000);
    tapText("BtnPeriodHour4"_text);
    advance(5000);
    EXPECT_TRUE(shown().visible()) << testing::PrintToString(everything());
    EXPECT_EQ(shown().period()->barSize(), "H4");
}
INSTANTIATE_TEST_SUITE_P(Families, ChartOfFamily, testing::Values(quilFamily, vornFamily, vorn2Family));

}  // namespace
}  // namespace mobile
