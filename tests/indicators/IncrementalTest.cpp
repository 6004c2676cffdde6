// Tick-by-tick updates must end with the same results as one full pass, for every indicator of the registry.
#include "indicators/IndicatorFixture.h"
#include "indicators/outputs/IndicatorOutputGroupCandle.h"
#include "indicators/outputs/IndicatorOutputGroupChannel.h"

namespace indicators {
namespace {

// All that an instance shows from that period on, as numbers.
std::vector<double> snapshot(const IIndicatorInstance& instance, int from = 0) {
    // The order is fixed (outputs, text outputs, groups), so two instances of one indicator can be
    // compared number by number. A stream that is too long or too short changes the size of the
    // vector and fails the comparison too.
    std::vector<double> numbers;
    // A period without data becomes 1e99 and not NaN, because NaN is unequal to itself and two
    // equal holes would then count as a difference. The factor 1.0 turns colour and break into
    // doubles, which the braced list needs.
    const auto addStream = [&](const IndicatorOutputRef& output) {
        for (int p = from; p < output->getLength(); ++p)
            numbers.insert(numbers.end(), {output->hasData(p) ? output->getTick(p) : 1e99,
                                           1.0 * output->getPeriodColor(p), 1.0 * output->getBreak(p)});
    };
    for (int index = 0; index < instance.getOutputCount(); ++index) addStream(instance.getOutput(index));
    for (int index = 0; index < instance.getTextOutputCount(); ++index)
        for (int p = from; p < instance.getTextOutput(index)->getLength(); ++p)
            numbers.push_back(instance.getTextOutput(index)->getPeriodPrice(p));
    // A group that is neither a channel nor candles fails both casts and adds nothing.
    for (const auto& group : instance.groups()) {
        if (const auto* channel = dynamic_cast<IndicatorOutputGroupChannel*>(group.get()))
            addStream(channel->firstStream());
        // The iterator is moved by the start period, so that period must not exceed the number of
        // raw values.
        if (const auto* candles = dynamic_cast<IndicatorOutputGroupCandle*>(group.get()))
            numbers.insert(numbers.end(), candles->getWeightedRaw().begin() + from,
                           candles->getWeightedRaw().end());
    }
    return numbers;
}

// Drives an indicator through a live history (ticks, older bars put in front, a trim of the front)
// and compares snapshots with a fresh instance on the same source. The work is done by check();
// the tests choose descriptions and sources.
class IncrementalTest : public IndicatorFixture {
protected:
    // Bars 40 to 129 are played first, then 39 to 0 go in front, then 130 to 144 follow, and after
    // the trim 145 to 159. That uses up the 160 bars of mBars and leaves 135 in the history.
    static constexpr int olderBars = 40, firstBars = 90, laterBars = 15, trimmedBars = 25;

    // What the indicator under test is computed on: the prices, or an output or the candles of another indicator.
    struct Source {
        // An empty description stands for the prices themselves.
        std::string description;
        int output = 0;  // -1: the candle group
    };

    // The source starts as the history, so history has to stay declared before it. The producer is
    // null when the indicator works on the prices.
    struct Chain {
        std::shared_ptr<prices::HistoryBar> history = barsOf({});
        IndicatorInstanceRef producer, instance;
        prices::HistoryRef source = history;
    };

    // The producer is created while the history is still empty, so it too lives through each later
    // change.
    Chain chainOn(const Source& source) {
        Chain chain;
        if (source.description.empty()) return chain;
        chain.producer = compute(source.description, chain.history);
        chain.source = source.output >= 0
                           ? chain.producer->getOutput(source.output)
                           : std::dynamic_pointer_cast<prices::IHistory>(chain.producer->groups()[0]);
        return chain;
    }

    // Plays the services behind the host until nothing is waiting. An answer can lead to another
    // request, hence the loop.
    void answerRequests() {
        // The volumes depend on the date alone, so a bar gets the same record in the tick-by-tick
        // run and in the full pass. For n = 4 the total is 6800 and its four parts are 2000, 1200,
        // 800 and 2800.
        const auto volumesAt = [](CivilTime date) {
            const double n = static_cast<double>(date.milliseconds() / 60'000 % 13);
            return MarketVolumePeriod{"", 1700 * n, n, 500 * n, 300 * n, 200 * n, 700 * n};
        };
        // Advancing by zero runs what is already due, before the first test of the queues and
        // again after each round of answers.
        for (loop.advance(0ms); !host->volumeRequests.empty() || !host->server->waiting.empty();
             loop.advance(0ms)) {
            if (!host->volumeRequests.empty()) host->answerVolumes(volumesAt);
            host->server->answerAllFrom(mReferenceBars);
        }
    }

    // The producer goes first and has its requests answered, so the instance reads finished values
    // from it.
    void update(Chain& chain, bool last) {
        for (const auto& instance : {chain.producer, chain.instance}) {
            if (instance) instance->update(last);
            answerRequests();
        }
    }

    // Each bar forms from four ticks.
    void play(Chain& chain, int from, int end) {
        // A bar is opened flat at its open, then high, low and close arrive as ticks.
        for (int index = from; index < end; ++index) {
            const auto& [date, bid, ask, volume] = mBars[index];
            chain.history->addToBack(date, date, prices::Ohlc::flat(bid.open), 1);
            for (const double price : {bid.high, bid.low, bid.close}) {
                // The update comes before the tick, so it sees the previous one. It is left out
                // before the low in two of three bars, which lets two ticks arrive between
                // updates. A close is first seen after the next bar has opened, so an instance
                // must compute the former last bar again.
                if (price != bid.low || index % 3 == 0) update(chain, true);
                chain.history->addTick(date, date, price, volume);
            }
        }
        // Without this the close of the final bar would not be computed.
        update(chain, true);
    }

    // Shares the source of the given chain but leaves its producer out, so the source is not
    // updated again. The second update is needed because compute() answers no requests.
    std::vector<double> fullPass(const std::string& description, const Chain& chain) {
        Chain fresh{.instance = compute(description, chain.source)};
        update(fresh, false);
        return snapshot(*fresh.instance);
    }

    // Returns false when the indicator refuses that source.
    bool check(const std::string& description, const Source& source) {
        SCOPED_TRACE(description + " on " + source.description);
        Chain chain = chainOn(source);
        // A refusal is a result here and not an error, so compute(), which throws, would not do.
        const auto created = tryCreate(description, chain.source);
        if (!created) return false;
        chain.instance = *created;

        int end = olderBars + firstBars;
        play(chain, olderBars, end);
        EXPECT_EQ(snapshot(*chain.instance), fullPass(description, chain)) << "after ticks";

        // The newest of the older bars goes in first, which keeps the dates ascending.
        for (int index = olderBars - 1; index >= 0; --index)
            chain.history->addToTop(mBars[index].date, mBars[index].date, mBars[index].bid, mBars[index].volume);
        update(chain, false);
        play(chain, end, end + laterBars);
        end += laterBars;
        EXPECT_EQ(snapshot(*chain.instance), fullPass(description, chain)) << "after older bars";

        chain.history->removeFirst(trimmedBars);
        update(chain, true);
        play(chain, end, end + laterBars);
        expectSoundAfterTrim(description, source, chain);
        EXPECT_EQ(chain.instance->status(), "");
        return true;
    }

    // A trim keeps what was computed from the removed bars, so the results are those of a full pass over the whole
    // history. The exception are instances with shifted streams, or on a rewritten source: they start again.
    void expectSoundAfterTrim(const std::string& description, const Source& source, const Chain& chain) {
        // An instance that started again equals a full pass over the trimmed history, and that is
        // accepted at once.
        if (snapshot(*chain.instance) == fullPass(description, chain)) return;
        Chain whole = chainOn(source);
        // Created before the bars are added, since the producer must be updated ahead of the
        // instance, which update() does below.
        whole.instance = compute(description, whole.source);
        for (const auto& bar : mBars) whole.history->addToBack(bar.date, bar.date, bar.bid, bar.volume);
        update(whole, false);
        constexpr int largestShift = 5;  // a shift leaves that many periods at the front without data
        // Period 5 of the trimmed history is period 30 of the whole one: 25 removed bars plus the
        // 5 skipped.
        EXPECT_EQ(snapshot(*chain.instance, largestShift), snapshot(*whole.instance, trimmedBars + largestShift))
            << "after a trim";
    }

    void checkAllOn(RequiredSource required, const Source& source) {
        int checked = 0;
        for (const auto& profile : profiles())
            if (profile->getRequiredSource() == required) checked += check(profile->getName(), source);
        // Refused sources add 0, so this bound keeps the test from passing when hardly an
        // indicator accepts the source.
        EXPECT_GE(checked, 19);
    }

private:
    const sample::Bars mBars = sample::randomBars(olderBars + firstBars + 2 * laterBars, {.seed = 5});
    const sample::Bars mReferenceBars =
        sample::randomBars(40, {.period = period("m15"), .start = CivilTime::of(2024, 3, 4, 7)});
};

TEST_F(IncrementalTest, EveryIndicatorOnPrices) {
    // On prices a refusal counts as a failure.
    for (const auto& profile : profiles()) EXPECT_TRUE(check(profile->getName(), {})) << profile->getName();
}

TEST_F(IncrementalTest, OtherVariantsOnPrices) {
    std::vector<std::string> variants{"PIVOT BS=m15 ShowMode=HIST CalcMode=Woodie",
                                      "ZIGZAG Depth=3 Backstep=2",
                                      "FRACTAL ShowPrice=true",
                                      "ALLIGATOR JawS=-4 MTH=VIDYA",
                                      "CHO Display=H Method=EMA",
                                      "EWN Period=5 FastN=2 SlowN=4",
                                      "SHIFT_I paramPeriodShift=5 paramRateShift=3",
                                      "SHIFT_I paramIndicator=ICH paramPeriodShift=-5",
                                      "SHIFT_I paramIndicator=HA paramPeriodShift=-5",
                                      "SHIFT_I paramIndicator=FRACTAL paramPeriodShift=2"};
    const auto& methods = *IndicatorFactory::findInCurrent("AVERAGES")->getParameters().findParameter("Method");
    // The choices come from the profile, so a method added there is tested without a change here.
    for (int index = 0; index < methods.getChoicesLength(); ++index)
        variants.push_back("AVERAGES Method=" + methods.getChoice(index).getName());
    for (const auto& variant : variants) EXPECT_TRUE(check(variant, {})) << variant;
}

TEST_F(IncrementalTest, OnTheOutputOfAnother) { checkAllOn(RequiredSource::TICK, {"EMA"}); }

TEST_F(IncrementalTest, OnOutputsThatReachPastOrEndBeforeThePrices) {
    // With its defaults the first output of ALLIGATOR is 8 periods longer than the prices.
    checkAllOn(RequiredSource::TICK, {"ALLIGATOR"});
    checkAllOn(RequiredSource::TICK, {"ICH", 2});
}

TEST_F(IncrementalTest, OnShiftedOutputs) {
    checkAllOn(RequiredSource::TICK, {"SHIFT_I paramPeriodShift=5 paramRateShift=7"});
    checkAllOn(RequiredSource::TICK, {"SHIFT_I paramPeriodShift=-5"});
}

TEST_F(IncrementalTest, OnCandles) { checkAllOn(RequiredSource::BAR, {"HA", -1}); }

TEST_F(IncrementalTest, OnOutputsWhoseEarlierPeriodsChange) {
    for (const char* producer :
         {"ZIGZAG Depth=4", "REALVOLUME", "SHIFT_I paramIndicator=ZIGZAG paramPeriodShift=1"})
        EXPECT_TRUE(check("MACD", {producer}));
}

TEST_F(IncrementalTest, AnAverageOfAnOwnStreamKeepsUpWithASourceThatReachesPastThePrices) {
    const auto jaw = compute("ALLIGATOR", barsOf(sample::randomBars(60)));
    const auto macd = compute("MACD SN=3 LN=5 IN=3", jaw->getOutput(0));
    const auto line = macd->getOutput(1), signal = macd->getOutput(2);
    // 60 bars and the 8 periods by which the jaw reaches past them.
    EXPECT_EQ(signal->getLength(), 68);
    EXPECT_EQ(signal->getExtent(), 8);
    // IN=3 makes the signal the mean of the last three values of the line, here periods 65 to 67,
    // which lie beyond the prices.
    EXPECT_NEAR(signal->getTick(67), (line->getTick(65) + line->getTick(66) + line->getTick(67)) / 3, 1e-15);
    // Keeps the check above from passing on zeros alone.
    EXPECT_NE(signal->getTick(67), 0);
}

TEST_F(IncrementalTest, RecalculationReachesNestedIndicators) {
    const auto bars = sample::randomBars(100);
    const auto history = barsOf(bars);
    const auto adx = compute("ADX", history);
    // The argument is the number of bars that stay, so 95 remain and the loop replaces the last
    // five. Length and dates end as they were, and just the prices differ.
    history->removeLast(95);
    for (int index = 95; index < 100; ++index)
        history->addToBack(bars[index].date, bars[index].date, prices::Ohlc::flat(1.2), 1);
    // No update ran since the bars were replaced, so the recalculation alone has to bring in the
    // new prices.
    adx->recalc();
    EXPECT_EQ(snapshot(*adx), snapshot(*compute("ADX", history)));
}

}  // namespace
}  // namespace indicators
