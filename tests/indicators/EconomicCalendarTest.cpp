// The calendar's records, and the indicator that marks its events.
#include "indicators/IndicatorFixture.h"
#include "indicators/contracts/IEconomicCalendarIndicatorInstance.h"
#include "indicators/news/EconomicCalendarIndicator.h"
#include "prices/ChartKernelBundle.h"

namespace indicators {
namespace {

// Tests the calendar indicator with a transport whose loading lasts until a test calls finish().
// The fixture puts six events, out of time order, over a history of five bars; news() creates and
// computes an indicator from parameter words, and marksOf() turns its two text rows into one
// string to compare. The tests cover loading, filters, and a calendar that fails or is absent.
class ScriptedCalendar final : public ICalendarTransport {
public:
    void load(std::string_view) override {}
    bool isLoading() const override { return mIsLoading; }
    std::shared_ptr<const EconomicCalendar> loadedCalendar() const override { return mCalendar; }

    // The result and the flag are set before the event goes out, so a listener that asks at once
    // sees the finished state. Null stands for a failed load.
    void finish(std::shared_ptr<const EconomicCalendar> calendar) {
        mCalendar = std::move(calendar);
        mIsLoading = false;
        dispatch(base::Event(COMPLETE));
    }

private:
    bool mIsLoading = true;
    std::shared_ptr<const EconomicCalendar> mCalendar;
};

class EconomicCalendarTest : public IndicatorFixture {
protected:
    EconomicCalendarTest() {
        prices::ChartKernelBundle::init("fxrvTextResources");
        host->calendar = transport;
        // The capitals of the importance vary on purpose for the filters below. The event after
        // five minutes lies behind the last bar and gets no mark.
        calendar->setEvents({event(4min + 59s, "EUR", "medium"), event(1min, "USD", "other"),
                             event(1min, "EUR", "HIGH"), event(2min, "JPY", "high"), event(3min, "", "Medium"),
                             event(5min, "EUR", "high")});
    }

    static EconomicCalendarEventRef event(std::chrono::seconds after, const char* currency,
                                          const char* importance) {
        auto result = std::make_shared<EconomicCalendarEvent>();
        result->set("date", sample::Options().start + after);
        result->set("currency", currency);
        result->importance = eventImportanceFromString(importance);
        return result;
    }

    IndicatorInstanceRef news(std::string_view words = "") {
        const auto profile = std::make_shared<EconomicCalendarIndicator>();
        const auto instance =
            profile->createInstance(history, host, valuesOf(profile->getParameters(), words)).value();
        instance->update(false);
        return instance;
    }

    // One character per bar in the row under the lows, then in the row over the highs.
    static std::string marksOf(const IndicatorInstanceRef& instance) {
        std::string marks;
        for (const auto& row : {instance->getTextOutput(0), instance->getTextOutput(1)}) {
            // A label is added as it is, so the string lines up with the bars only while the
            // counts have one digit.
            for (int p = 0; p < row->getLength(); ++p) marks += row->hasData(p) ? row->getPeriodLabel(p) : ".";
            marks += row->getID();
        }
        return marks;
    }

    // These initializers run before the constructor's body, which already uses the transport and
    // the calendar.
    std::shared_ptr<ScriptedCalendar> transport = std::make_shared<ScriptedCalendar>();
    std::shared_ptr<EconomicCalendar> calendar = std::make_shared<EconomicCalendar>();
    std::shared_ptr<prices::HistoryBar> history = barsOf(sample::randomBars(5));
};

TEST_F(EconomicCalendarTest, MarksAlternateOnceTheCalendarHasLoaded) {
    const auto instance = news();
    EXPECT_TRUE(instance->isLoading());
    transport->finish(calendar);
    instance->update(true);
    EXPECT_FALSE(instance->isLoading());
    EXPECT_EQ(host->repainted.size(), 1u);
    // The digit counts the events of a bar. Bar 1 has two, bar 3 one and bar 4 one, from the event
    // at 4:59; they go under, over and under the bars in turn. The JPY event on bar 2 is left out.
    EXPECT_EQ(marksOf(instance), ".2..1N...1.P");
    EXPECT_EQ(instance->getTextOutput(1)->getPeriodPrice(3), history->getHigh(3));

    const auto events = dynamic_cast<IEconomicCalendarIndicatorInstance&>(*instance).getEvents(1);
    ASSERT_EQ(events.size(), 2u);
    // The USD event was added before the EUR one, so the order here comes from the importance.
    EXPECT_EQ(events[0]->get("currency"), base::Value("EUR")) << "the more important one comes first";
    EXPECT_EQ(events[0]->get("importance"), base::Value(2));
}

TEST_F(EconomicCalendarTest, Filters) {
    // The calendar is there before the indicators are created, so they mark their events without
    // waiting for COMPLETE.
    transport->finish(calendar);
    EXPECT_EQ(marksOf(news("importance=medium+")), ".1..1N...1.P");
    // With instrument=true the JPY event on bar 2 counts as well, and as the second marked bar it
    // goes over the high.
    EXPECT_EQ(marksOf(news("importance=high instrument=true")), ".1...N..1..P");
    EXPECT_EQ(marksOf(news("importance=unknown")), ".....N.....P");
}

TEST_F(EconomicCalendarTest, AFailedOrMissingCalendarEndsTheLoadingState) {
    const auto failed = news(), released = news();
    // Released while the calendar is still loading, so it must not ask for a repaint when the load
    // ends; only the other one may.
    released->release();
    transport->finish(nullptr);
    EXPECT_FALSE(failed->isLoading());
    EXPECT_THAT(host->repainted, testing::ElementsAre(failed.get()));

    host->calendar = nullptr;
    EXPECT_FALSE(news()->isLoading());
}

}  // namespace
}  // namespace indicators
