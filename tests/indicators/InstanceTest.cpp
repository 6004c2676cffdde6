// Which periods the engine computes after each kind of change of the source, and what a failure does.
#include "base/CrashReport.h"
#include "indicators/IndicatorFixture.h"
#include "indicators/contracts/IndicatorHistoryInfo.h"
#include "indicators/elements/IIndicatorOutputElement.h"
#include "indicators/engine/LuaIndicatorHostBridge.h"
#include "indicators/outputs/IndicatorOutputGroupChannel.h"

namespace indicators {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// Notes which periods the engine asks for. It borrows the profile of MVA but computes nothing of
// it: the value is the serial of the bar, so a test can tell which bar a value belongs to.
class RecordingInstance final : public AIndicatorInstance {
public:
    RecordingInstance(prices::HistoryRef source, BrelixHostRef host)
        : AIndicatorInstance(IndicatorFactory::findInCurrent("MVA"), std::move(source), std::move(host), {}) {}

    // Returns the periods of this one update, since the list is emptied first.
    std::vector<int> periodsOf(bool last) {
        mPeriods.clear();
        update(last);
        return mPeriods;
    }

    // Has to be set before the first update, because updatePeriod() writes to it. The recording()
    // helper does that.
    OutputRef output;
    // Periods count from 0, so -1 lets none fail.
    int failAt = -1;

private:
    void updatePeriod(int period) override {
        // Throws before the period is noted, so a failed period is missing from the list.
        if (period == failAt) throw std::runtime_error("broken");
        mPeriods.push_back(period);
        output->setTick(period, source()->getSerial(period));
    }

    std::vector<int> mPeriods;
};

class InstanceTest : public IndicatorFixture {
protected:
    std::shared_ptr<RecordingInstance> recording(IndicatorOutput::Settings settings = {}) {
        auto instance = std::make_shared<RecordingInstance>(history, host);
        instance->output = instance->addIndicatorOutput(std::move(settings));
        return instance;
    }

    // Minutes count from the start of the sample bars. The 100 bars take minutes 0 to 99, so 100
    // appends the next bar and a negative minute goes to the front.
    void addBar(int minute) {
        const auto date = sample::Options().start + std::chrono::minutes(minute);
        (history.get()->*(minute < 0 ? &prices::HistoryBar::addToTop : &prices::HistoryBar::addToBack))(
            date, date, prices::Ohlc::flat(1), 1);
    }

    std::shared_ptr<prices::HistoryBar> history = barsOf(sample::randomBars(100));
};

TEST_F(InstanceTest, ComputesOnlyWhatHasChanged) {
    const auto instance = recording();
    EXPECT_THAT(instance->periodsOf(false), SizeIs(100));
    EXPECT_THAT(instance->periodsOf(false), IsEmpty());
    // With the flag set, the newest period is computed again although no bar was added.
    EXPECT_THAT(instance->periodsOf(true), ElementsAre(99));
    addBar(100);
    // Period 99 may have changed after its last update, so it is repeated along with the new one.
    EXPECT_THAT(instance->periodsOf(true), ElementsAre(99, 100));

    history->removeFirst(3);
    // The output drops its first three values together with the bars, 101 - 3 = 98, and nothing is
    // computed. The serial at period 0 shows that the remaining values moved along.
    EXPECT_THAT(instance->periodsOf(false), IsEmpty());
    EXPECT_EQ(instance->output->getLength(), 98);
    EXPECT_EQ(instance->output->getTick(0), history->getSerial(0));

    addBar(-1);
    // A bar in front moves the others by one, so the 98 old periods are computed again with the
    // new one.
    EXPECT_THAT(instance->periodsOf(false), SizeIs(99));
    // The argument is the number of bars kept, so periods 0 to 49 remain and are computed again.
    history->removeLast(50);
    EXPECT_THAT(instance->periodsOf(false), SizeIs(50));
    // Empties the history, which must leave an empty output and no period to compute.
    history->removeFirst(50);
    EXPECT_THAT(instance->periodsOf(true), IsEmpty());
    EXPECT_EQ(instance->output->getLength(), 0);
}

TEST_F(InstanceTest, StartsAgainWhenATrimCannotBeFollowed) {
    // An extent lets the stream reach 26 periods past the prices, so after the trim it has 97 + 26
    // = 123.
    const auto shifted = recording({.extent = 26});
    // After the trim the last period is 96, so a stream whose first period is 97 would begin past
    // the end.
    const auto late = recording({.first = 97});
    shifted->update(false);
    late->update(false);
    history->removeFirst(3);
    EXPECT_THAT(shifted->periodsOf(false), SizeIs(97));
    EXPECT_EQ(shifted->output->getLength(), 123);
    EXPECT_THAT(late->periodsOf(false), SizeIs(97));
}

TEST_F(InstanceTest, AFailureStaysInsideTheInstanceAndLeavesNoHole) {
    const auto instance = recording();
    instance->failAt = 98;
    // Periods 0 to 97 succeed, 98 throws, and the exception does not reach the caller.
    EXPECT_THAT(instance->periodsOf(false), SizeIs(98));
    instance->update(true);
    EXPECT_EQ(instance->status(), "broken");
    // The same failure has occurred twice by now, once in each update.
    EXPECT_EQ(std::ranges::count(base::CrashReport::build(), '\n'), 1) << "logged once";

    instance->failAt = -1;
    // The failed period did not count as computed, so the next update resumes there and clears the
    // status.
    EXPECT_THAT(instance->periodsOf(false), ElementsAre(98, 99));
    EXPECT_EQ(instance->status(), "");

    instance->release();
    EXPECT_THAT(instance->periodsOf(true), IsEmpty());
}

TEST_F(InstanceTest, AnOutputIdentifiesItsInstance) {
    const auto average = compute("MVA", history);
    const auto onAverage = compute("RSI", average->getOutput(0));
    EXPECT_EQ(onAverage->sourceIndicator(), average);
    EXPECT_EQ(average->sourceIndicator(), nullptr);

    // Compares what the outputs say about their origin, not their values.
    const auto isSame = [&](const IndicatorInstanceRef& other) {
        return dynamic_cast<const IndicatorHistoryInfo&>(onAverage->getOutput(0)->info())
            .compare(other->getOutput(0)->info());
    };
    const auto equal = compute("MVA", history), longer = compute("MVA N=8", history);
    // Two separate but equal averages count as the same source. A difference in the own
    // parameters, in those of the source, or in the kind of source makes the outputs differ.
    EXPECT_TRUE(isSame(compute("RSI", equal->getOutput(0))));
    EXPECT_FALSE(isSame(compute("RSI N=5", equal->getOutput(0))));
    EXPECT_FALSE(isSame(compute("RSI", longer->getOutput(0))));
    EXPECT_FALSE(isSame(compute("RSI", history)));
}

TEST_F(InstanceTest, StreamsTakeTheirLookFromTheParameters) {
    const auto rsi =
        compute("RSI clrRSI=255 widthRSI=3 styleRSI=2 level_overboughtsold_style=1", history)->getOutput(0);
    EXPECT_EQ(std::tuple(rsi->getColor(), rsi->getWidth(), rsi->getStyle()), std::tuple(255u, 3.0, LineStyle::Dot));
    EXPECT_EQ(rsi->getTickAlign(), prices::TickPeriodAlign::Close);
    // The static cast relies on the element being a level line.
    const auto lookOf = [&](int index) {
        const auto& level = static_cast<IIndicatorLevelLine&>(*rsi->getLevels().getElement(index));
        return std::tuple(level.id(), level.color(), level.style());
    };
    EXPECT_EQ(lookOf(1), std::tuple(1, 0xFFFF00u, LineStyle::Dash));
    EXPECT_EQ(lookOf(2), std::tuple(2, 0xC0C0C0u, LineStyle::Solid));

    const auto dmi = compute("DMI", history)->getOutput(1);
    // The name is made of the instance name and the id of the stream, while the label is a text of
    // its own.
    EXPECT_EQ(dmi->getName(), "DMI(EUR/USD, 14).DIM");
    EXPECT_EQ(dmi->getLabel(), "DI-");
}

TEST_F(InstanceTest, TheCloudTakesTheColourOfTheLowerSpan) {
    const auto ichimoku = compute("ICH X=2 Y=3 Z=6 transp=70", history);
    const auto& cloud = static_cast<IndicatorOutputGroupChannel&>(*ichimoku->groups().at(0));
    // A transparency of 70 percent leaves an opacity of 0.3.
    EXPECT_DOUBLE_EQ(cloud.fillAlpha(), 0.3);
    EXPECT_FALSE(ichimoku->getOutput(3)->isInGroup());
    EXPECT_FALSE(cloud.firstStream()->hasData(7));
    // Six bars are first complete at period 5, and the shift by 3 moves that to 8. The last of the
    // 100 bars lands on 102 in the same way.
    for (int p = 8; p < 103; ++p) {
        const double a = ichimoku->getOutput(3)->getTick(p), b = ichimoku->getOutput(4)->getTick(p);
        EXPECT_EQ(cloud.secondStream()->getTick(p), b);
        // When a is above b, the lower span is b and its colour is expected.
        EXPECT_EQ(cloud.firstStream()->getPeriodColor(p), a > b ? 0x0000FFu : 0xFF0000u);
    }
}

TEST_F(InstanceTest, TimersCountWholeSecondsAndEndWithTheRelease) {
    const auto instance = recording();
    std::vector<int> cookies;
    // The callback returns true for cookie 2 alone, and that asks for a repaint. This is why two
    // repaints are expected for three calls.
    LuaIndicatorHostBridge services(
        *instance, [&](int cookie, bool, std::string_view) { return cookies.emplace_back(cookie) == 2; });
    // A negative interval counts as one second, so this timer fires once in the first 1.5 seconds.
    const int everySecond = services.setTimer(1, -4);
    // The fraction is dropped: 2.9 becomes 2, so the timer fires at 2 and 4 seconds within the 4.5
    // that pass.
    services.setTimer(2, 2.9);
    loop.advance(1500ms);
    services.killTimer(everySecond);
    // No timer has this number, and the call must leave the others running.
    services.killTimer(17);
    loop.advance(3s);
    EXPECT_THAT(cookies, ElementsAre(1, 2, 2));
    EXPECT_THAT(host->repainted, SizeIs(2));

    services.release();
    loop.advance(10s);
    EXPECT_THAT(cookies, SizeIs(3));
}

TEST_F(InstanceTest, OffersBothSidesOfTheSourceAndConvertsTimes) {
    const auto twoSided =
        std::make_shared<RecordingInstance>(sample::barHistory(sample::barsOfCloses({1.1})), host);
    const LuaIndicatorHostBridge services(*twoSided, {});
    EXPECT_EQ(services.getBidPrice().close[0], 1.1);
    EXPECT_EQ(services.getAskPrice().close[0], 1.1 + sample::spread);
    // A source with bids alone has no ask side to offer.
    EXPECT_FALSE(LuaIndicatorHostBridge(*recording(), {}).getAskPrice());

    using enum LuaHostBridge::TimeZone;
    // 7:00 in New York is 12:00 UTC in January, and the local zone is 5:45 ahead of that. The
    // quarter hours would expose a conversion that handles whole hours only.
    EXPECT_EQ(LuaHostBridge::convertTime(TIMEZONE_EST, TIMEZONE_LOCAL, CivilTime::of(2024, 1, 8, 7)),
              CivilTime::of(2024, 1, 8, 17, 45));
}

TEST_F(InstanceTest, TheTimeToTheCandlesEndIsShownAsTheStatus) {
    struct Case {
        const char *barSize, *display;
        CivilTime now;
        const char* status;
    };
    // Display 0 shows the time left, 1 the percentage passed and 2 both. The percentage is cut,
    // not rounded: nine seconds before the end of four hours give 99, and 28 of the 29 days of
    // February give 96. At the very end the status is empty.
    const Case cases[]{
        {"H4", "0", CivilTime::of(2024, 1, 3, 13, 54, 53), "3:05:07"},
        {"H4", "2", CivilTime::of(2024, 1, 3, 16, 59, 51), "0:00:09 99%"},
        {"H4", "0", CivilTime::of(2024, 1, 3, 17), ""},
        {"M1", "2", CivilTime::of(2024, 2, 28, 17), "24:00:00 96%"},
        {"W1", "1", CivilTime::of(2024, 1, 9, 5), "50%"},
    };
    for (const auto& [barSize, display, now, status] : cases) {
        const auto bars =
            sample::randomBars(2, {.period = period(barSize), .start = CivilTime::of(2024, 1, 3, 10)});
        const auto instance = compute(std::string("SHOWTIMETOEND T=") + display, barsOf(bars, barSize));
        // The clock of the host is set by hand, and the second that passes next triggers the timer
        // that reads it.
        host->now = now;
        loop.advance(1s);
        EXPECT_EQ(instance->status(), status);
    }
    loop.advance(5s);
    // One repaint for each case. The instances were destroyed with their loop rounds, so the five
    // further seconds add none.
    EXPECT_THAT(host->repainted, SizeIs(std::size(cases))) << "a destroyed instance leaves no timer";
}

}  // namespace
}  // namespace indicators
