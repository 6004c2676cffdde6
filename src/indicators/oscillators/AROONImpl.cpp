// Aroon: how recent the highest high and the lowest low of N bars are, from 100 (this bar) down to 100 / N.
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Finds the bars that hold the extremes of a sliding window and turns their age into two
// percentages. Both lines share the window and the first bar, so one search and one check in
// Update serve both.
class AROONImpl final : public IndicatorImpl {
    static constexpr LineParameters upLine{
        "clrUp", "widthUP", "styleUP", 0xFF0000, {"param_Up_line_name", "param_Up_line_desc"}};
    static constexpr LineParameters downLine{
        "clrDown", "widthDOWN", "styleDOWN", 0x00FF00, {"param_Down_line_name", "param_Down_line_desc"}};

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::BAR, "Trend"))
            .addGroup(GROUP_CALC)
            .addPeriods({"N", 25, 3, 1000})
            .addGroup(GROUP_STYLE)
            .addLine(upLine)
            .addLine(downLine);
    }

    void Prepare() override {
        mN = parameters().getPeriods("N");
        name(", ", {mN});
        // The window includes the current bar, so N - 1 earlier ones are enough.
        const int first = source().first() + mN - 1;
        mUp = addStream({.id = "UP", .line = upLine, .first = first, .suffix = ".UP", .precision = 2});
        mDown = addStream({.id = "DOWN", .line = downLine, .first = first, .suffix = ".DOWN", .precision = 2});
    }

    void Update(int p) override {
        if (p < mUp.first()) return;
        const auto [low, high] = mathex::minmax(source(), rangeTo(p, mN));
        // The age p - high.period runs from 0 to N - 1. With N = 25, a high 5 bars ago gives 100 *
        // 20 / 25 = 80, and one 24 bars ago gives 4. The factor 100.0 keeps the integer periods
        // out of an integer division.
        mUp.set(p, 100.0 * (mN - (p - high.period)) / mN);
        mDown.set(p, 100.0 * (mN - (p - low.period)) / mN);
    }

    int mN = 0;
    Output mUp, mDown;
};

}  // namespace

IndicatorImplPtr createAROON() { return std::make_unique<AROONImpl>(); }

}  // namespace indicators::oscillators
