// The Elliott wave signal: 1 to buy, -1 to sell, 0 while undecided. It turns when the wave oscillator has passed
// zero by the trigger's share of its recent extreme on the other side.
#include "indicators/oscillators/ElliottParameters.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

class EWImpl final : public IndicatorImpl {
    static constexpr LineParameters line{"clrEW", "widthEW", "styleEW", 0x00FFFF, {"param_EW_line_name"}};

    void Init(LuaIndicatorBridge& indicator) const override { WaveSignalParameters::declare(indicator, line); }

    void Prepare() override {
        const WaveSignalParameters given(parameters());
        name(", ", {given.trigger, given.period, given.fast, given.slow});
        mTrigger = given.trigger / 100.0;
        mN = given.period;
        mOscillator = create("EWO", source(), {given.fast, given.slow, "M2", "MVA"});
        mLine = addStream({.id = "EW", .line = line, .first = mOscillator.first() + mN, .precision = 4});
        for (const int level : {-1, 0, 1}) mLine->addLevel(level);
    }

    void Update(int p) override { mLine.set(p, p < mLine.first() ? 0 : signalAt(p)); }

    double signalAt(int p) {
        const double value = mOscillator.compute(p);
        const auto [low, high] = mathex::minmax(mOscillator.data(), rangeTo(p, mN));
        double signal = mLine[p - 1];
        if (signal == 0) signal = value == low.value ? -1 : value == high.value ? 1 : 0;
        if (signal == -1 && low.value < 0 && value > -mTrigger * low.value) signal = 1;
        if (signal == 1 && high.value > 0 && value < -mTrigger * high.value) signal = -1;
        return signal;
    }

    double mTrigger = 0;
    int mN = 0;
    Nested mOscillator;
    Output mLine;
};

}  // namespace

IndicatorImplPtr createEW() { return std::make_unique<EWImpl>(); }

}  // namespace indicators::oscillators
