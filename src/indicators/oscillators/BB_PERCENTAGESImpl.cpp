// Where the value stands between the lower Bollinger band (0) and the upper one (100). A flat window has no value.
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Expresses a value as a percentage of the width of its Bollinger bands. Update derives the band
// from the mean and the standard deviation of one window that ends at the current value, and keeps
// nothing between bars.
class BB_PERCENTAGESImpl final : public IndicatorImpl {
    static constexpr auto line = colorParameter("clrBBP", 0x0000FF, {"param_BBP_line_desc"});

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::TICK, "Bollinger"))
            .addGroup(GROUP_CALC)
            .addPeriods({"N", 20, 1, 10000})
            .addDouble({"Dev", 2, 0.0001, 1000})
            .addGroup(GROUP_STYLE)
            .addLine(line);
    }

    void Prepare() override {
        mN = parameters().getPeriods("N");
        mDeviations = parameters().getDouble("Dev");
        name(", ", {mN, mDeviations});
        mLine = addStream({.id = "Percentage",
                           .line = line,
                           .first = source().first() + mN - 1,
                           .suffix = ".PERCENTAGE",
                           .label = "BBPL"});
    }

    void Update(int p) override {
        if (p < mLine.first()) return;
        const double halfWidth = mDeviations * mathex::stdev(source(), rangeTo(p, mN));
        const double bottom = mathex::avg(source(), rangeTo(p, mN)) - halfWidth;
        // Example: a mean of 100, a deviation of 2 and Dev = 2 give a half width of 4 and a lower
        // band at 96, so 102 yields 6 / 8 * 100 = 75. The result is not clamped: 106, above the
        // upper band, yields 125.
        mLine.set(p, (source()[p] - bottom) / (2 * halfWidth) * 100);
    }

    int mN = 0;
    double mDeviations = 0;
    Output mLine;
};

}  // namespace

IndicatorImplPtr createBB_PERCENTAGES() { return std::make_unique<BB_PERCENTAGESImpl>(); }

}  // namespace indicators::oscillators
