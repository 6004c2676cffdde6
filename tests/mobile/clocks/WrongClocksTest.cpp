// The device's clock or its time zone is wrong or changes, or prices stay away for a while. The broker's clock
// stays right, and the chart, the lists and the orders follow it.
#include <cstdlib>
#include <ctime>

#include "base/Convertor.h"
#include "base/TimeZoneManager.h"
#include "mobile/ChartPageOnPhone.h"
#include "mobile/Families.h"
#include "mobile/SilentNetwork.h"
#include "mobile/trading/TradingPages.h"
#include "prices/history/IHistoryBar.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/format/DateViewFormat.h"

namespace mobile {
namespace {

using base::CivilTime;
using namespace std::chrono_literals;

// The zone of this process, as the device's settings change it.
class DeviceZone {
public:
    DeviceZone() : mBefore(std::getenv("TZ")) {}
    ~DeviceZone() {
        set(mBefore);
        tzset();
    }
    static void set(const std::string& name) { setenv("TZ", name.c_str(), 1); }

private:
    const std::string mBefore;
};

class WrongClocks : public ChartPageOnPhone {
protected:
    static CivilTime utcOf(base::Instant time) {
        return base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(time);
    }
    static CivilTime onServer(CivilTime utc) {
        return base::TimeZoneManager::instance().convertUTCToTimeZone(utc, base::TimeZoneManager::ZONE_EST);
    }
    // The trader sees all times on the device's clock, which is five minutes wrong.
    void logInInNewYork() {
        DeviceZone::set("America/New_York");
        tzset();
        setDeviceClockWrongBy(5min);
        start();
        acceptAgreement();
        chooseConnection("Practice");
        Options::setValue(OptionId::DateFormat, static_cast<int>(ui::DateViewFormat::Local));
        logIn();
        advance(2000);
    }
    void openMinuteChart() {
        openRow();
        choose("BtnPeriodMin1"_text);
        mUsualRoom = room();
        broker.market().setMoving(true);
    }
    // Prices that were sent meanwhile arrive at once afterwards.
    void sleep(int minutes) {
        for (int minute = 0; minute < minutes; ++minute) {
            loop.sleep(1min);
            broker.market().setMiddle(1, 1.1 + 0.001 * minute);
        }
        advance(70'000);
    }
    // Between the newest bar and the right edge, in bars.
    int room() const {
        return shownChart().getPriceArea()->xframe()->last() - shownChart().getHistory()->getLength();
    }
    void expectQuotesOfNow() {
        const auto now = utcOf(brokerClock.wallClock());
        const auto& bars = *shownChart().getHistory();
        EXPECT_EQ(bars.getDate(bars.getLength() - 1), CivilTime(onServer(now).milliseconds() / 60'000 * 60'000));
        const auto listed = session().dataModel().offers()->findRow("currency", "EUR/USD")->getDate("time");
        EXPECT_LT(std::chrono::abs(*listed - now), 12s);
    }
    // The chart has the bars that a new one would load.
    void expectAllBarsFrom(CivilTime start) {
        const auto shown = barsFrom(start, 4);
        EXPECT_EQ(room(), mUsualRoom);
        broker.market().setMoving(false);
        choose("BtnPeriodMin5"_text);
        choose("BtnPeriodMin1"_text);
        EXPECT_EQ(shown.size(), 4u);
        EXPECT_EQ(shown, barsFrom(start, 4));
    }
    // "07:31 1.0973 1.0969", the high and the low, from that time of the server on.
    Texts barsFrom(CivilTime start, std::size_t count) const {
        const auto& bars = dynamic_cast<const prices::IHistoryBar&>(*shownChart().getHistory());
        Texts result;
        for (int i = 0; i < bars.getLength() && result.size() < count; ++i) {
            if (bars.getDate(i) < start) continue;
            result.push_back(base::Convertor::toDateTimeString(bars.getDate(i), "JJ:NN ") +
                             base::toFixed(bars.getHigh(i), 5) + " " + base::toFixed(bars.getLow(i), 5));
        }
        return result;
    }

    int mUsualRoom = 0;
};

class WrongClocksOfFamily : public WrongClocks, public testing::WithParamInterface<Family> {};
INSTANTIATE_TEST_SUITE_P(Families, WrongClocksOfFamily, testing::Values(quilFamily, vornFamily, vorn2Family));

TEST_P(WrongClocksOfFamily, QuotesFormTheBarsOfTheServersTime) {
    for (const auto error : {-20min, 20min}) {
        SCOPED_TRACE(error.count());
        setDeviceClockWrongBy(error);
        error < 0min ? begin(GetParam().connection) : restartAndLogIn(GetParam().connection);
        openMinuteChart();
        advance(200'000);
        expectQuotesOfNow();
        const auto& bars = *shownChart().getHistory();
        for (int i = bars.getLength() - 6; i < bars.getLength() - 1; ++i)
            EXPECT_EQ(bars.getDate(i + 1) - bars.getDate(i), 1min);
    }
}

// New York's clock moves on at 7:00 UTC on 2026-03-08, and back at 6:00 UTC on 2026-11-01.
TEST_P(WrongClocksOfFamily, ASessionFollowsTheServersClockWhenItIsChanged) {
    for (const auto& login : {CivilTime::of(2026, 3, 8, 6, 59), CivilTime::of(2026, 11, 1, 6, 59)}) {
        SCOPED_TRACE(login.fields().month);
        loop.setWallClock(base::Instant(std::chrono::milliseconds(login.milliseconds())));
        login.fields().month == 3 ? begin(GetParam().connection) : restartAndLogIn(GetParam().connection);
        openMinuteChart();
        advance(100'000);
        expectQuotesOfNow();
    }
}

TEST_P(WrongClocksOfFamily, TheBarsOfATimeWithoutPricesAreLoadedAfterwards) {
    SilentNetwork network(*this);
    setDeviceClockWrongBy(3h);
    begin(GetParam().connection);
    openMinuteChart();
    advance(61'000);
    const auto start = onServer(utcOf(brokerClock.wallClock()));
    network.silence(SilentNetwork::prices);
    advance(240'000);
    network.restore();
    advance(100'000);
    expectAllBarsFrom(start);
}

TEST_P(WrongClocksOfFamily, TheBarsOfASleepAreLoadedAfterwards) {
    begin(GetParam().connection);
    openMinuteChart();
    advance(61'000);
    const auto start = onServer(utcOf(brokerClock.wallClock()));
    sleep(4);
    expectAllBarsFrom(start);
}

TEST_F(WrongClocks, AChartShowsAfterASleepWhatItShowedBefore) {
    begin();
    openMinuteChart();
    const auto& chart = shownChart();
    const auto doubleTap = [&] {
        for (int i = 0; i < 2; ++i) tap(chart.localToGlobal({chart.width() / 2, chart.height() * 0.8}));
        advance(500);
    };
    const struct {
        const char* name;
        std::function<void()> before, after;
    } cases[] = {
        {"as it opens", [] {}, [] {}},
        {"maximized", doubleTap, doubleTap},
        {"covered", [this] { tapControl("marketBuyCmd"); }, [this] { tapText("BtnCancel"_text); }},
        {"of another period",
         [this] {
             choose("BtnPeriodMin5"_text);
             mUsualRoom = room();
         },
         [] {}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        each.before();
        for (const int minutes : {2, 16}) sleep(minutes);
        each.after();
        advance(4000);
        EXPECT_EQ(room(), mUsualRoom);
    }

    for (int i = 0; i < 2; ++i) drag(shownChart().getPriceArea()->getCanvas(), {280, 0});
    advance(1500);
    const auto firstDate = [this] {
        return shownChart().getHistory()->getDate(shownChart().getPriceArea()->xframe()->first());
    };
    const auto past = firstDate();
    sleep(16);
    EXPECT_EQ(firstDate(), past);
}

TEST_F(WrongClocks, ATravellersTimesFollowTheDevicesZone) {
    const DeviceZone zone;
    logInInNewYork();
    broker.market().setMoving(false);
    ASSERT_TRUE(broker.book().openTrade("1000101", 1, true, 10000));
    const auto opened = utcOf(broker.book().trades().at(0).openTime);
    advance(4000);
    openRow("TabPositions"_text);

    const auto sees = [this](CivilTime time) {
        const auto text = base::Convertor::toDateTimeString(time, "JJ:NN");
        return std::ranges::any_of(everything(), [&](auto& each) { return each.find(text) != each.npos; });
    };
    // The times below the chart, in minutes of the day.
    const auto axis = [this] {
        std::vector<int> minutes;
        for (const auto& command : drawing(shownChart())) {
            const auto colon = command.find(':');
            if (!command.starts_with("text") || colon == command.npos || colon < 2) continue;
            minutes.push_back(std::atoi(command.c_str() + colon - 2) * 60 + std::atoi(command.c_str() + colon + 1));
        }
        return minutes;
    };
    EXPECT_TRUE(sees(opened - 5h));
    auto expected = axis();
    EXPECT_FALSE(expected.empty());
    for (int& each : expected) each = (each + 300) % 1440;

    zone.set("Europe/London");
    advance(61'000);
    EXPECT_TRUE(sees(opened));
    EXPECT_EQ(axis(), expected);
}

TEST_F(WrongClocks, AnExpiryReachesTheServerAsItIsShownAfterAFlight) {
    const DeviceZone zone;
    logInInNewYork();
    TradingPages::openEntryOrder("EUR/USD", model::MarketSide::BUY);
    advance(1000);
    tapControl("timeInForceCombo");
    tapText("CBGoodTillDate"_text);
    advance(500);
    auto& picker = control<ui::DatePicker>("expirationDatePicker");
    const auto preset = *picker.selectedDate();
    EXPECT_EQ(preset, CivilTime::of(2026, 1, 5, 17));

    zone.set("Europe/London");
    advance(61'000);
    EXPECT_EQ(*picker.selectedDate(), preset + 5h);
    picker.setSelectedDate(CivilTime::of(2026, 1, 6, 23));
    typeNumber("rateEdit", "1.05");
    tapControl("FXOKButton");
    advance(2000);
    ASSERT_EQ(broker.book().orders().size(), 1u);
    EXPECT_EQ(utcOf(*broker.book().orders().at(0).expires), CivilTime::of(2026, 1, 6, 23));
}

}  // namespace
}  // namespace mobile
