// The signal strategies, driven by live quotes.
#include <cmath>

#include "base/NumberText.h"
#include "indicators/IndicatorFixture.h"
#include "indicators/strategies/IStrategyInstance.h"
#include "indicators/strategies/IStrategyTerminal.h"
#include "indicators/strategies/StrategyRegistry.h"

namespace indicators {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Runs strategies against a fake host and records what they tell the terminal, which is the
// fixture itself. A test starts a strategy with start(), which answers the history requests, then
// feeds it prices with quote(), which also moves the clock and the event loop. Messages, sounds
// and log lines all end in the one list "received", so their order relative to each other is
// checked too. A test may set onAlert to act from inside a signal.
class StrategiesTest : public IndicatorFixture, public IStrategyTerminal {
protected:
    using Instance = std::shared_ptr<IStrategyInstance>;

    base::Result<Instance> tryStart(std::string_view description) {
        host->now = mNow;
        // The first word names the strategy. Without a blank, find() gives npos and substr() takes
        // the whole description.
        const auto strategy =
            StrategyRegistry::getInst().findStrategy(description.substr(0, description.find(' ')));
        return strategy->createInstance(sample::instrument(), host, *this,
                                        valuesOf(strategy->parameters(), description));
    }

    // The tick and minute histories start empty.
    Instance start(std::string_view description, const sample::Bars& days = {}) {
        auto instance = tryStart(description).value();
        // The queue is looked at afresh after each answer, so a request that an answer brings
        // about is served too. Only daily requests get the given bars.
        while (!host->server->waiting.empty())
            host->server->answer(host->server->waiting.front().request.period.barSize() == "D1" ? days
                                                                                                : sample::Bars());
        loop.advance(0ms);
        return instance;
    }

    // The time moves before the quote is sent, so "after" is the gap to the previous quote. The
    // ask is 0.5 above the bid, which matters for strategies that run on Ask. Advancing the loop
    // by 500ms lets the quote be delivered before the next one.
    void quote(double bid, std::chrono::seconds after = 1s) {
        mNow = mNow + after;
        host->quotes->send("EUR/USD", mNow, bid, bid + 0.5);
        loop.advance(500ms);
    }

    void alertMessage(IStrategyInstance&, std::string_view, double price, std::string_view message,
                      CivilTime) override {
        // Recorded before onAlert runs, because the handler may stop the instance or even destroy
        // it.
        received.push_back(std::string(message) + " " + base::toText(price));
        if (onAlert) onAlert();
    }
    void alertSound(IStrategyInstance&, std::string_view file, bool) override { received.emplace_back(file); }
    void log(IStrategyInstance&, std::string_view text) override { received.emplace_back(text); }

    std::vector<std::string> received;
    std::function<void()> onAlert;

private:
    CivilTime mNow = CivilTime::of(2024, 3, 4, 10);  // a Monday
};

TEST_F(StrategiesTest, EachSignalsWhenItsIndicatorCrosses) {
    struct Case {
        const char *strategy, *name, *title, *indicator;
        int output;
        double buyLevel, sellLevel;
    };
    // The indicator and output are those whose line should cross the levels. For MACROSS this is
    // OSC, the difference of the two averages, so the averages cross where it passes zero. STOCH
    // with L=D is compared with output 1 instead of 0.
    const Case cases[]{
        {"CCI CCIN=6", "CCI(EUR/USD(m1),6)", "CCI Signals", "CCI N=6", 0, 100, -100},
        {"RSI RSIN=4", "RSI(EUR/USD(m1),4,30,70)", "RSI Signals", "RSI N=4", 0, 30, 70},
        {"MACD SN=3 LN=6 IN=4", "MACD(EUR/USD(m1),3,6,4)", "MACD Signals", "MACD SN=3 LN=6 IN=4", 2, 0, 0},
        {"MACROSS Period=m1 FastN=2 SlowN=6", "MACROSS(EUR/USD(m1),2,6)", "MA Cross", "OSC N=2 M=6", 0, 0, 0},
        {"STOCH D=5 SD=2", "STOCH(EUR/USD(m1),5,5,2,MVA,MVA,20,80)", "Stochastic Signals", "STOCHASTIC SD=5 D=2", 0,
         20, 80},
        {"STOCH L=D", "STOCH(EUR/USD(m1),5,3,3,MVA,MVA,20,80)", "Stochastic Signals", "STOCHASTIC", 1, 20, 80},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.strategy);
        const auto instance = start(test.strategy);
        EXPECT_EQ(instance->name(), test.name);
        // Drops the signals of the strategy before it.
        received.clear();
        for (int bar = 0; bar < 60; ++bar) {
            // The clock starts on a full minute, so this quote comes at second 59 and closes a
            // bar. The next one, a second later, opens the following bar, which lets the strategy
            // see the closed one.
            quote(5 + std::sin(bar * 0.4), 59s);
            quote(5 + std::sin(bar * 0.4 + 0.1));
        }

        const auto bars = host->manager->getCollection(1);
        const auto line = compute(test.indicator, bars)->getOutput(test.output);
        std::vector<std::string> expected;
        // Starts one after the first value because each crossing needs the value before it. The
        // last bar has only its opening quote and has not closed, so it is left out.
        for (int p = line->getFirstAvailable() + 1; p < bars->getLength() - 1; ++p) {
            const auto price = base::toText(dynamic_cast<prices::IHistoryBar&>(*bars).getClose(p));
            if (line->getTick(p - 1) < test.buyLevel && line->getTick(p) > test.buyLevel)
                expected.push_back(test.title + (":BUY " + price));
            else if (line->getTick(p - 1) > test.sellLevel && line->getTick(p) < test.sellLevel)
                expected.push_back(test.title + (":SELL " + price));
        }
        // Without this, two empty lists would pass as equal.
        EXPECT_GE(expected.size(), 4u);
        EXPECT_EQ(received, expected);
    }
}

TEST_F(StrategiesTest, AKeyReversalIsSignalledOnceItsBarHasClosed) {
    const auto instance = start("KEYREV N=2 Type=Ask PlaySound=true SoundFile=bell");
    // Five flat bars at an ask of 5.5 give the reversal something to stand out from.
    for (int bar = 0; bar < 5; ++bar) quote(5, 60s);
    // The bar reaches an ask of 7.5 and falls back to 4.5, but it is still forming, so nothing may
    // be signalled yet.
    for (const double price : {7, 4}) quote(price);
    EXPECT_THAT(received, IsEmpty());
    // Opens the next minute, which closes the reversal bar. The two quotes after it must not
    // repeat the signal; they form the opposite reversal, down to 2.5 and up to 5.
    quote(4, 60s);
    for (const double price : {2.0, 4.5}) quote(price);
    EXPECT_THAT(received, ElementsAre("Key Reversal:SELL 4.5", "bell"));
    quote(4.5, 60s);
    EXPECT_THAT(received, ElementsAre(testing::_, testing::_, "Key Reversal:BUY 5", "bell"));

    // A reload gives the bars new serials.
    const auto bars = host->manager->getCollection(1);
    // The bars are replaced by an empty history, after which the old reversals must not be
    // signalled again.
    host->manager->updateHistory(*bars);
    while (!host->server->waiting.empty()) host->server->answer({});
    quote(4.5);
    EXPECT_EQ(received.size(), 4u);
}

TEST_F(StrategiesTest, ThePivotOfAMondayIsFridays) {
    // Friday's high 7, low 3 and close 5 give a pivot of (7 + 3 + 5) / 3 = 5, a resistance of 2 *
    // 5 - 3 = 7 and a support of 2 * 5 - 7 = 3. The two bars of 9 that follow would give other
    // levels if one of them were taken.
    const auto days = sample::barsOf({{5, 7, 3, 5}, {9, 9, 9, 9}, {9, 9, 9, 9}},
                                     {.period = period("D1"), .start = CivilTime::of(2024, 3, 1, 10)});
    const auto instance = start("PIVOT", days);
    EXPECT_EQ(instance->name(), "PIVOT(EUR/USD(t1))");
    // The fall from 8 to 4 passes both 7 and 5, and only the pivot is expected to be reported.
    for (const double price : {4, 6, 8, 4, 2}) quote(price);
    EXPECT_THAT(received, ElementsAre("Price crossed pivot up 6", "Price crossed resistance up 8",
                                      "Price crossed pivot down 4", "Price crossed support down 2"));
}

TEST_F(StrategiesTest, ThePivotFollowsAReloadOfItsDay) {
    const sample::Options friday{.period = period("D1"), .start = CivilTime::of(2024, 3, 1, 10)};
    const auto instance = start("PIVOT", sample::barsOf({{2, 2, 2, 2}}, friday));
    for (const double price : {4, 4}) quote(price);
    host->manager->updateHistory(*host->manager->getCollection(1));
    // These quotes pass the old pivot of 2 down and up while the reload is still unanswered, and
    // must stay silent.
    for (const double price : {1, 4}) quote(price);
    // The pivot is now (8 + 2 + 5) / 3 = 5, so the step from 4 to 6 crosses it, while the
    // resistance of 8 is not reached.
    host->server->answer(sample::barsOf({{2, 8, 2, 5}}, friday));
    quote(6);
    EXPECT_THAT(received, ElementsAre("Price crossed pivot up 6"));
}

TEST_F(StrategiesTest, AMissingPivotDayIsLoggedOnce) {
    const auto instance = start("PIVOT");
    for (const double price : {4, 6, 4}) quote(price);
    EXPECT_THAT(received, ElementsAre("Historical data is broken, cannot find the pivot day 2024/2/29"));
}

TEST_F(StrategiesTest, EachTickOfABatchIsEvaluated) {
    // With periods of 1 and 2 the fast average is above the slow one just when the price has
    // risen. Each turn of the price is therefore a crossing.
    const auto instance = start("MACROSS FastN=1 SlowN=2");
    quote(3);
    quote(2);
    const auto now = instance->source()->getDate(1);
    // All three are sent before the loop runs and so arrive as one batch. The price also serves as
    // milliseconds: the last quote has an earlier time than the two before it and is still
    // expected to count after them.
    for (const double price : {3, 4, 2})
        host->quotes->send("EUR/USD", now + std::chrono::milliseconds(static_cast<int>(price)), price, price + 0.5);
    loop.advance(500ms);
    EXPECT_THAT(received, ElementsAre("MA Cross:BUY 3", "MA Cross:SELL 2"));
    // The first of the next three quotes signals and stops the instance, so the turns left in the
    // same batch are no longer reported.
    onAlert = [&] { instance->stop(); };
    for (const double price : {3, 2, 3}) host->quotes->send("EUR/USD", now + 1s, price, price + 0.5);
    loop.advance(500ms);
    EXPECT_EQ(received.size(), 3u) << "a signal has stopped it";
}

TEST_F(StrategiesTest, TheFirstBatchCountsFromTheStartOn) {
    const auto started = host->now = CivilTime::of(2024, 3, 4, 10);
    const auto instance = start("MACROSS FastN=1 SlowN=2");
    // The quotes are stamped from three seconds before the start to two seconds after it. The
    // turns at -1 and 0 seconds are not expected as signals, those at 1 and 2 seconds are.
    int sent = -3;
    for (const double price : {3, 2, 3, 2, 3, 2})
        host->quotes->send("EUR/USD", started + std::chrono::seconds(sent++), price, price + 0.5);
    loop.advance(500ms);
    EXPECT_THAT(received, ElementsAre("MA Cross:BUY 3", "MA Cross:SELL 2"));
}

TEST_F(StrategiesTest, AStoppedInstanceCatchesUpOnce) {
    const auto instance = start("MACROSS FastN=1 SlowN=2");
    instance->stop();
    for (const double price : {3, 2, 3, 2, 4}) quote(price);
    EXPECT_THAT(received, IsEmpty());
    // Only the newest step, from 2 to 4, is signalled; the rise to 3 missed earlier is not made up
    // for. The second start() must add nothing.
    instance->start();
    instance->start();
    EXPECT_THAT(received, ElementsAre("MA Cross:BUY 4"));
}

TEST_F(StrategiesTest, TheTerminalMayDropTheInstanceInsideASignal) {
    auto instance = start("MACROSS FastN=1 SlowN=2");
    onAlert = [&] { instance.reset(); };
    for (const double price : {3, 2, 3, 2}) quote(price);
    EXPECT_THAT(received, ElementsAre("MA Cross:BUY 3"));
    // The histories go with the instance, although it was dropped in the middle of its own call.
    EXPECT_EQ(host->manager->getLength(), 0);
}

TEST_F(StrategiesTest, AFailedEditChangesNothing) {
    const auto instance = start("MACD");
    const auto source = instance->source();
    const auto& parameters = instance->strategy()->parameters();
    instance->setName("mine");
    // A fast period of 30 is not below the slow default of 26, so the edit is refused. Name,
    // source and histories must be as before.
    EXPECT_FALSE(instance->edit(sample::instrument(), valuesOf(parameters, "SN=30")));
    EXPECT_EQ(instance->name(), "mine");
    EXPECT_EQ(instance->source(), source);
    EXPECT_EQ(host->manager->getLength(), 2);

    EXPECT_TRUE(instance->edit(sample::instrument(), valuesOf(parameters, "Period=t1")));
    // A successful edit replaces the name given by hand with a generated one, and the minute
    // history is let go.
    EXPECT_EQ(instance->name(), "MACD(EUR/USD(t1),12,26,9)");
    EXPECT_EQ(host->manager->getLength(), 1);
    instance->release();
    EXPECT_EQ(host->manager->getLength(), 0);
}

TEST_F(StrategiesTest, RefusalsSayWhatIsWrong) {
    // The MACROSS case also asks for a sound without a file, which is what the CCI case is refused
    // for. Its message shows that the periods are reported first.
    const std::pair<const char*, const char*> cases[]{
        {"CCI Period=t1 PlaySound=true", "Sound file must be specified"},
        {"KEYREV Period=t1", "Source must not be tick"},
        {"STOCH Period=t1", "Signal cannot be applied on ticks"},
        {"STOCH A1=MT", "The indicator MT is not available."},
        {"MACROSS FastN=20 PlaySound=true",
         "Number of periods for Fast MA must be less than number of periods for Slow MA"},
        {"RSI Period=m7", "There are no prices of EUR/USD for the period m7."},
    };
    for (const auto& [description, text] : cases) EXPECT_EQ(tryStart(description).error().text, text);
    // A refused start leaves no history behind.
    EXPECT_EQ(host->manager->getLength(), 0);
}

}  // namespace
}  // namespace indicators
