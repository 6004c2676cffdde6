// The highs and lows of a symbol: which days each period covers, how the bars are loaded, and the popup.
#include "mobile/chart/highlow/HighLowHistory.h"

#include <gmock/gmock.h>

#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "chart/ChartFixture.h"
#include "mobile/ChartPageOnPhone.h"
#include "mobile/chart/highlow/HighLowHistoryDialogController.h"
#include "mobile/chart/highlow/HighLowHistoryLoader.h"
#include "mobile/screens/IViewFactory.h"
#include "ui/controls/views/PopupDialogView.h"

namespace mobile {
namespace {

using base::CivilTime;
using enum HighLowHistoryPeriod;

// Monday to Friday; each bar starts at 22:00 on the evening before. All its prices are its day, such as 20240229.
std::shared_ptr<prices::HistoryBarPrice> tradingDays(CivilTime first, CivilTime last) {
    prices::sample::Bars bars;
    for (auto day = first; day <= last; day = day + std::chrono::days(1)) {
        if (day.weekday() == 0 || day.weekday() == 6) continue;
        const auto date = day.fields();
        const double number = date.year * 10000 + date.month * 100 + date.day;
        bars.push_back(prices::sample::barsOf({{number, number, number, number}}).front());
        bars.back().date = day - std::chrono::hours(2);
    }
    return prices::sample::barHistory(bars, {1, prices::PeriodUnit::DAY});
}

TEST(HighLowPeriods, EachCoversItsTradingDays) {
    struct Case {
        CivilTime today;
        HighLowHistoryPeriod period;
        double first, last, basis;
    };
    const auto wednesday = CivilTime::of(2024, 3, 13), monday = CivilTime::of(2024, 3, 11);
    const Case cases[] = {
        {wednesday, Today, 20240313, 20240313, 20240313},
        {wednesday, Yesterday, 20240312, 20240312, 20240312},
        {monday, Yesterday, 20240308, 20240308, 20240308},
        {wednesday, Week, 20240304, 20240308, 20240308},
        {monday, Week, 20240304, 20240308, 20240308},
        {wednesday, Month1, 20240201, 20240229, 20240229},
        {CivilTime::of(2024, 3, 1), Month1, 20240201, 20240229, 20240229},
        {CivilTime::of(2024, 10, 15), Month1, 20240902, 20240930, 20240930},  // September began on a Sunday
        {wednesday, Month6, 20230915, 20240313, 20230915},
        {wednesday, Year, 20230314, 20240313, 20230314},
    };
    const base::Context context;
    for (const auto& each : cases) {
        const auto entry = calculateHistoryEntry(*tradingDays(CivilTime::of(2023, 1, 2), each.today), each.period,
                                                 each.basis * 1.5);
        ASSERT_TRUE(entry) << &each - cases;
        EXPECT_EQ(std::tuple(entry->low, entry->high, entry->percentChange), std::tuple(each.first, each.last, 50))
            << &each - cases;
    }

    const auto oneDay = tradingDays(wednesday, wednesday);
    for (const auto period : {Yesterday, Week, Month1}) EXPECT_FALSE(calculateHistoryEntry(*oneDay, period, 1));
    EXPECT_EQ(calculateHistoryEntry(*oneDay, Year, 1).value().low, 20240313);
    EXPECT_FALSE(calculateHistoryEntry(*tradingDays(wednesday, monday), Today, 1));
}

class HighLowLoading : public chart::ChartFixture {
protected:
    void answer(int count) {  // bars before those answered so far
        mStart = mStart - std::chrono::days(count);
        transport->answer(
            prices::sample::randomBars(count, {.period = {1, prices::PeriodUnit::DAY}, .start = mStart}));
    }

    std::vector<int> results;  // the number of bars, or -1
    HighLowHistoryLoader loader{manager, [this](auto* days) { results.push_back(days ? days->getLength() : -1); }};

private:
    CivilTime mStart = CivilTime::of(2024, 3, 4, 10);
};

TEST_F(HighLowLoading, AsksForOlderBarsUntilTooFewCome) {
    loader.load(module.component(), "EUR/USD", prices::PriceType::BID);
    for (const int count : {300, 6, 5}) answer(count);
    EXPECT_EQ(results, std::vector{311});
    EXPECT_EQ(manager->getLength(), 0);
}

TEST_F(HighLowLoading, StopsWhenItHasEnough) {
    loader.load(module.component(), "EUR/USD", prices::PriceType::BID);
    for (const int count : {500, 230}) answer(count);
    EXPECT_EQ(results, std::vector{730});
}

TEST_F(HighLowLoading, EndsWithoutBarsWhenItCannotStartOrLosesItsHistory) {
    loader.load(module.component(), "XXX/YYY", prices::PriceType::BID);
    loader.load(module.component(), "EUR/USD", prices::PriceType::BID);
    manager->clear();
    EXPECT_EQ(results, (std::vector{-1, -1}));
}

class HighLowPopup : public ChartPageOnPhone {
protected:
    HighLowPopup() { begin(); }

    void open(std::string symbol) {
        auto& screens = TradingApplication::instance().viewFactory();
        const auto popup = screens.highLowHistory();
        popup->instrument = std::move(symbol);
        popup->priceType = prices::PriceType::BID;
        screens.showDialog(popup);
        frame();
    }
    bool isBusy() const { return control("listHistory").ancestor<ui::PopupDialogView>()->isBusy(); }
    Texts line(std::string_view period) const { return visibleTexts(*findText(period)->parent()); }
};

TEST_F(HighLowPopup, ShowsSixPeriodsWithTodaysRangeAsTheBrokerHasIt) {
    openRow();
    chooseInMenu("LbHighLowHistory"_text);
    advance(3000);
    EXPECT_EQ(control("listHistory").ancestor<ui::PopupDialogView>()->title(), "EUR/USD");
    EXPECT_FALSE(isBusy());
    const auto quote = broker.market().quotes().front();
    EXPECT_THAT(line("Today"),
                testing::ElementsAre("LbToday"_text, testing::Ge(base::toFixed(quote.bid, 5)),
                                     base::toFixed(quote.low, 5), testing::MatchesRegex("-?[0-9]\\.[0-9][0-9]%")));
    for (const auto* period : {"Yesterday", "Last week", "Last month", "6 months", "1 year"})
        EXPECT_EQ(line(period).size(), 4u) << period;
    tapText("BtnCloseWindow"_text);
    EXPECT_TRUE(shownChart().isHistoryValid());
}

TEST_F(HighLowPopup, ALongPeriodIsCutBeforeItsFigures) {
    base::ResourceManager::instance().setText("en_US", base::mainTextBundle, "LbWeek1", "The last trading week");
    open("EUR/USD");
    advance(3000);
    EXPECT_THAT(cutTexts(), testing::Contains(testing::StartsWith("The last")));
    EXPECT_THAT(overlappingTexts(), testing::IsEmpty());
}

TEST_F(HighLowPopup, ShowsNoFiguresThatItDoesNotHaveAndEndsWithItsSession) {
    open("XXX/YYY");
    advance(1000);
    EXPECT_FALSE(isBusy());
    EXPECT_EQ(line("Today"), Texts{"LbToday"_text});
    tapText("BtnCloseWindow"_text);

    broker.faults().next(broker::Faults::Kind::late, 5);
    open("EUR/USD");
    EXPECT_TRUE(isBusy());
    TradingApplication::instance().logout();
    advance(6000);
    EXPECT_FALSE(sees("LbToday"_text));
}

}  // namespace
}  // namespace mobile
