// Parameter values come from stored charts and template files, so every indicator must survive any of them.
#include <cmath>
#include <limits>

#include "base/CrashReport.h"
#include "indicators/IndicatorFixture.h"

namespace indicators {
namespace {

// Gives every indicator values and histories that a user would hardly choose. hostileValues()
// lists bad values by the type of a parameter, and expectSurvives() accepts either a readable
// refusal or an instance whose outputs stay bounded and finite. Further tests check that a gap in
// the source does not silence an indicator, that stored values stay as given, and that refusals
// have the right text.
class HostileInputTest : public IndicatorFixture {
protected:
    static std::vector<ParameterValue> hostileValues(const ParameterMetaData& parameter) {
        const auto& id = parameter.getID();
        // A value of type URL goes to each parameter, so the types seldom match. For integers of
        // the style group it is the only value tried.
        std::vector<ParameterValue> values{ParameterValue(id, ParameterType::URL)};
        if (parameter.getType() == ParameterType::INT && parameter.groupId() != ParameterMetaData::GROUP_STYLE)
            for (const int value :
                 {0, 1, -7, 10'000, std::numeric_limits<int>::max(), std::numeric_limits<int>::min()})
                values.push_back(ParameterValue::ofInt(id, value));
        if (parameter.getType() == ParameterType::NUMBER)
            for (const double value : {0.0, -1.0, 1e308, HUGE_VAL, std::nan("")})
                values.push_back(ParameterValue::ofNumber(id, value));
        // Beside broken time frames there are names of indicators, since a text parameter may name
        // another indicator to create, even one that needs bars.
        if (parameter.getType() == ParameterType::STRING)
            for (const char* value :
                 {"", "%s", "D0", "m2000000000", "Y2000000000", "ATR", "AVERAGES", "SHIFT_I", "MACD"})
                values.push_back(ParameterValue::ofString(id, value));
        return values;
    }

    // Either an error with a text, or an instance of bounded size that computes without a failure.
    void expectSurvives(IIndicator& profile, const prices::HistoryRef& history,
                        const ParameterValueCollection& values) {
        SCOPED_TRACE(profile.getName() + " " + values.toString());
        const auto created = profile.createInstance(sourceFor(profile, history), host, values);
        if (!created) {
            // Two lower-case words in a row show that the error is a sentence and not a bare code.
            EXPECT_THAT(created.error().text, testing::ContainsRegex("[a-z] [a-z]"));
            return;
        }
        // A reference into the result, which therefore has to stay alive to the end of the method.
        auto& instance = **created;
        instance.update(false);
        // The first update computes everything and this one repeats it as a later update;
        // advancing the loop then runs what either has scheduled within a second.
        instance.update(true);
        loop.advance(1s);
        for (int index = 0; index < instance.getOutputCount(); ++index) {
            const auto output = instance.getOutput(index);
            // A shift may carry an output past the last bar, but by 10000 periods at most: 70 bars
            // allow a length of 10070.
            EXPECT_LE(output->getLength(), history->getLength() + 10'000);
            // Both limits must be finite even if the output has no values, as with the empty
            // history below.
            EXPECT_TRUE(std::isfinite(output->getIntervalMaximum(0, output->getLength())));
            EXPECT_TRUE(std::isfinite(output->getIntervalMinimum(0, output->getLength())));
        }
        EXPECT_THAT(base::CrashReport::build(), testing::IsEmpty());
    }
};

TEST_F(HostileInputTest, AnyValueOfAnyParameter) {
    const auto history = barsOf(sample::randomBars(70));
    for (const auto& profile : profiles()) {
        expectSurvives(*profile, history, {});
        for (const auto& parameter : profile->getParameters()) {
            if (parameter.getType() == ParameterType::COLOR) continue;
            for (const auto& hostile : hostileValues(parameter)) {
                // A new collection for each value, so one bad value meets the defaults of the
                // other parameters and a failure points to a single cause.
                ParameterValueCollection values;
                values.addValue(hostile);
                expectSurvives(*profile, history, values);
            }
        }
    }
}

TEST_F(HostileInputTest, EmptyShortFlatAndWorthlessHistories) {
    // No bar, one bar, two bars, 90 equal bars and 90 bars at zero: too little data for a window,
    // no price range, and a zero to divide by.
    for (const auto& closes :
         {std::vector<double>{}, {1.1}, {1.1, 1.2}, std::vector(90, 1.1), std::vector(90, 0.0)}) {
        const auto history = barsOf(sample::barsOfCloses(closes));
        for (const auto& profile : profiles())
            expectSurvives(*profile, history, profile->getParameters().getValues());
    }
}

TEST_F(HostileInputTest, AGapInTheSourceDoesNotEndAnIndicator) {
    auto closes = std::vector(260, 1.1);
    // Bars 70 to 90 stay flat at 1.1 while the others move. CMO divides by the sum of the moves,
    // so it has no value where its whole window is flat.
    for (int p = 0; p < 260; ++p)
        if (p < 70 || p > 90) closes[p] += 0.001 * std::sin(p * p);
    const auto gappy = compute("CMO", barsOf(sample::barsOfCloses(closes)));
    // Makes sure that the gap exists, as the test would prove nothing without it. The fifteen
    // steps up to bar 85 are all flat.
    ASSERT_FALSE(gappy->getOutput(0)->hasData(85));

    std::vector<std::string> descriptions;
    // Only indicators that take single values can use the output of another one as their source;
    // those that need bars are left out.
    for (const auto& profile : profiles())
        if (profile->getRequiredSource() == RequiredSource::TICK) descriptions.push_back(profile->getName());
    for (const char* method : {"EMA", "Wilder", "ZeroLagEMA", "T3", "ITrend", "REMA", "JSmooth", "HMA"})
        descriptions.push_back(std::string("AVERAGES Method=") + method);
    // Bar 259 lies far behind the gap. A method that builds each value on the one before, such as
    // EMA, would stay without values to the end if it did not start again.
    for (const auto& description : descriptions)
        EXPECT_TRUE(compute(description, gappy->getOutput(0))->getOutput(0)->hasData(259)) << description;
}

TEST_F(HostileInputTest, StoredValuesAreClampedOrReplacedButKeptAsGiven) {
    const auto history = barsOf(sample::randomBars(30));
    // The computed name shows the values in use: -5 is raised to 1, and the text that is no number
    // gives way to 2. The stored parameter still holds -5 afterwards.
    const auto clamped = compute("BB N=-5 Dev=nonsense", history);
    EXPECT_EQ(clamped->getName(), "BB(EUR/USD.Close, 1, 2)");
    EXPECT_EQ(clamped->getParameters().findValue("N")->getInt(), -5);
}

TEST_F(HostileInputTest, RefusalsSayWhatIsWrong) {
    // A single value can be refused because of the default it meets: SSD gets only an oversold
    // level of 90, which its overbought level does not exceed. If two values are wrong, the first
    // check decides, as for PIVOT with a bad show mode and a bad calculation mode.
    const std::pair<const char*, const char*> cases[]{
        {"RSI overbought=50 oversold=50", "The overbought level must be greater than the oversold level."},
        {"SSD oversold=90", "The overbought level must be greater than the oversold level."},
        {"MACD SN=26", "The short EMA period must be smaller than long EMA period"},
        {"TMACD SN=14", "The short TMA period must be smaller than long TMA period"},
        {"AC FM=35", "Number of periods for the fast MA must be less than for the slow MA."},
        {"EWN FastN=35", "Fast MA must be faster than Slow MA"},
        {"ABB Method=HMA N=3", "n must be at least 4."},
        {"AVERAGES Method=X", "The method X is unknown"},
        {"ALLIGATOR MTH=VIDYA92", "Please download and install VIDYA92.lua indicator"},
        {"GATOR MTH=VIDYA92", "Please download and install VIDYA92.lua indicator"},
        {"CHO Method=VIDYA92", "The indicator chosen in Smoothing method must be installed."},
        {"EWO Method=VIDYA92", "The indicator VIDYA92 is not available."},
        {"SHIFT_I paramIndicator=mva", "The indicator mva is not available."},
        {"STOCHASTIC MVAT_K=ATR", "ATR needs a source with bars."},
        {"VIDYA P=0", "The number of periods must be between 1 and 10000."},
        {"ALLIGATOR JawS=2147483647", "The number of periods must be between -10000 and 10000."},
        {"PIVOT ShowMode=x CalcMode=y", "Unknown show mode: x"},
        {"PIVOT CalcMode=y", "Unknown calculation mode: y"},
        {"PIVOT LabelLoc=z", "Unknown label location: z"},
        {"PIVOT BS=H24", "Unknown time frame: H24"},
    };
    // Gives empty text when the indicator could be created, so a refusal that fails to come shows
    // up as a difference.
    const auto errorOf = [&](const char* description, const prices::HistoryRef& history) {
        const auto created = tryCreate(description, history);
        return created ? "" : created.error().text;
    };
    // The history has no bars, so these refusals must come from the parameters alone and before
    // anything is computed.
    for (const auto& [description, text] : cases) EXPECT_EQ(errorOf(description, barsOf({})), text);

    EXPECT_EQ(errorOf("SHOWTIMETOEND", barsOf({}, "m1", false)), "The chart must be live price, not history.");
    const auto gold = barsOf({}, "m1", true, std::make_shared<prices::Instrument>("XAU/USD", 2, 0.01));
    EXPECT_THAT(errorOf("REALVOLUME", gold),
                testing::MatchesRegex("Indicator is only supported for EUR/USD, .*, EUR/CAD symbols."));
    // Holds for the rest of the test, so it comes after the table, where CHO must be refused for
    // another reason.
    host->supportsVolume = false;
    for (const char* id : {"AD", "CHO", "CMF", "OBV"})
        EXPECT_EQ(errorOf(id, barsOf({})), "The source must have volume.");
}

}  // namespace
}  // namespace indicators
