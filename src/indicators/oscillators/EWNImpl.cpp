// The Elliott wave number: counts the waves 3, 4 and 5 of a rising move, and is 0 before the first one.
#include <algorithm>

#include "indicators/oscillators/ElliottParameters.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Runs a small state machine over the wave oscillator (EWO) and its signal (EW). The state is a
// wave number and two highs, kept per bar in the visible line and two internal streams. Update
// loads the state of bar p - 1, passes it through next() and stores the result at p, so a bar can
// be computed again without advancing the count twice.
class EWNImpl final : public IndicatorImpl {
    static constexpr LineParameters line{"clrEWN", "widthEWN", "styleEWN", 0xFF0000, {"param_EWN_line_name"}};
    // Start value for the maxima below; it must stay under what the oscillator can reach.
    static constexpr double noHigh = -999;

    struct Count {
        double wave = 0;
        double high3 = noHigh, high5 = noHigh;  // the highest oscillator values of the waves 3 and 5
    };

    void Init(LuaIndicatorBridge& indicator) const override { WaveSignalParameters::declare(indicator, line); }

    void Prepare() override {
        const WaveSignalParameters given(parameters());
        name(", ", {given.trigger, given.period, given.fast, given.slow});
        mOscillator = create("EWO", source(), {given.fast, given.slow, "M2", "MVA"});
        mSignal = create("EW", source(), {given.trigger, given.period, given.fast, given.slow});
        mHigh3 = addInternalStream();
        mHigh5 = addInternalStream();
        mLine = addStream({.id = "EWN", .line = line, .first = mSignal.first() + 1, .precision = 4});
        for (const int level : {0, 5}) mLine->addLevel(level);
    }

    void Update(int p) override {
        if (p < source().first()) return;
        // Bars before the line's start also store an empty count, which gives the first real bar a
        // state to read.
        const Count count = p < mLine.first() ? Count() : next({mLine[p - 1], mHigh3[p - 1], mHigh5[p - 1]}, p);
        mLine.set(p, count.wave);
        mHigh3.set(p, count.high3);
        mHigh5.set(p, count.high5);
    }

    // One bar can take several of these steps.
    Count next(Count count, int p) {
        const double value = mOscillator.compute(p);
        const double signal = mSignal.compute(p);
        const bool isNewHigh = source().median[p] == mathex::max(source().median, rangeTo(p, 5)).value;

        // A turn of the signal from -1 to 1 above zero starts wave 3, whatever the count was.
        if (signal == 1 && mSignal.data()[p - 1] == -1 && value > 0) count = {3, value, count.high5};
        if (count.wave == 3) count.high3 = std::max(count.high3, value);
        if (count.wave == 3 && value <= 0 && signal == 1) count.wave = 4;
        // Needs the median to be the highest of 5 bars, this one included; a tie is enough.
        if (count.wave == 4 && isNewHigh && value >= 0) count = {5, count.high3, value};
        if (count.wave == 5) count.high5 = std::max(count.high5, value);
        // A fifth wave that outgrows the third is counted as the third instead. Example: with
        // high3 = 2, a drop to -0.1 gives 4, a new high at 0.5 gives 5, and a later 2.3 turns it
        // into 3 with high3 = 2.3.
        if (count.wave == 5 && count.high5 > count.high3 && signal == 1) count = {3, count.high5, noHigh};
        // The signal to sell ends wave 5; both highs are forgotten, and the next bar sets high3
        // anew.
        if (count.wave == 5 && signal == -1) count = {3, noHigh, noHigh};
        return count;
    }

    Nested mOscillator, mSignal;
    Output mHigh3, mHigh5, mLine;
};

}  // namespace

IndicatorImplPtr createEWN() { return std::make_unique<EWNImpl>(); }

}  // namespace indicators::oscillators
