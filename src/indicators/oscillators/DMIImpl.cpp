// The directional movement index: how far each bar reaches above (DI+) or below (DI-) the one before, in percent of
// its true range and smoothed exponentially. Only the larger of the two movements counts.
#include <algorithm>

#include "indicators/oscillators/Oscillators.h"
#include "indicators/oscillators/TrueRange.h"

namespace indicators::oscillators {

namespace {

// Rates each bar's move beyond the previous one and feeds it to one of two identical chains, each
// made of a raw stream, an EMA and a visible line. Prepare must create each raw stream before the
// EMA that reads it. Update computes both percentages and hands them to the chains, so that at
// most one gets more than 0 for a bar.
class DMIImpl final : public IndicatorImpl {
    static constexpr LineParameters plusLine{
        "clrDIP", "widthDIP", "styleDIP", 0x00FF00, {"param_DIP_line_name", "param_DIP_line_desc"}};
    static constexpr LineParameters minusLine{
        "clrDIM", "widthDIM", "styleDIM", 0xFF0000, {"param_DIM_line_name", "param_DIM_line_desc"}};

    struct Direction {
        Output movement;
        Nested average;
        Output line;

        // The movement is stored even before the line starts, since the average needs those early
        // values, and it is stored first because the average at p includes it.
        void update(int p, double percent) {
            movement.set(p, percent);
            if (p >= line.first()) line.set(p, average.compute(p));
        }
    };

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::BAR, "Trend Strength"))
            .addGroup(GROUP_CALC)
            .addPeriods({"N", 14, 1, 1000})
            .addGroup(GROUP_STYLE)
            .addLine(plusLine)
            .addLine(minusLine);
    }

    void Prepare() override {
        const int n = parameters().getPeriods("N");
        name(", ", {n});
        for (auto* direction : {&mPlus, &mMinus}) {
            direction->movement = addInternalStream(source().first() + 1);
            direction->average = create("EMA", direction->movement, {n});
        }
        // Both averages have the same period and start bar, so one of them gives the start for
        // both lines.
        const int first = mPlus.average.first();
        mPlus.line = addStream(
            {.id = "DIP", .line = plusLine, .first = first, .suffix = ".DIP", .label = "DI+", .precision = 4});
        mMinus.line = addStream(
            {.id = "DIM", .line = minusLine, .first = first, .suffix = ".DIM", .label = "DI-", .precision = 4});
    }

    void Update(int p) override {
        if (p < mPlus.movement.first()) return;
        const auto& bars = source();
        // Both moves are cut off at 0, so a bar inside the previous one counts as no movement.
        const double up = std::max(bars.high[p] - bars.high[p - 1], 0.0);
        const double down = std::max(bars.low[p - 1] - bars.low[p], 0.0);
        const double range = trueRange(bars, p);
        // Example: the high goes from 12 to 14, the low from 10 to 9, and the previous close is
        // 11. Up is 2, down is 1 and the range 5, so plus gets 40 and minus 0. Equal moves give 0
        // to both.
        mPlus.update(p, up > down && range != 0 ? 100 * up / range : 0);
        mMinus.update(p, down > up && range != 0 ? 100 * down / range : 0);
    }

    Direction mPlus, mMinus;
};

}  // namespace

IndicatorImplPtr createDMI() { return std::make_unique<DMIImpl>(); }

}  // namespace indicators::oscillators
