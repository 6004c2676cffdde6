// Accumulation/Distribution: each bar's volume, weighted by where the bar closed within its range.
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Turns each bar into a signed share of its volume and shows it either alone or as a running sum.
// Prepare reduces the chosen method to two flags, one for summing and one for how the close is
// weighted, and Update looks only at these. The running total has no field of its own: it is read
// back from the previous bar of the output.
class ADImpl final : public IndicatorImpl {
    static constexpr Alternative methods[]{{"CS", "string_alternative_Method_Classic"},
                                           {"CI", "string_alternative_Method_ClassicIncremental"},
                                           {"TS", "string_alternative_Method_TradeStation"}};
    static constexpr LineParameters line{"clrAD", "widthAD", "styleAD", 0xFF5353, {"param_AD_line_name"}};

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::BAR, "Volume Indicators"))
            .addGroup(GROUP_CALC)
            .addString("Method", "CI", methods)
            .addGroup(GROUP_STYLE)
            .addLine(line);
    }

    void Prepare() override {
        require(source().supportsVolume(), "assert_supportsVolume");
        const auto method = parameters().getString("Method");
        name(",", {method});
        // CS shows single bars, while CI and TS add them up. TS also differs in measuring the
        // close against the open.
        mAccumulates = method != "CS";
        mUsesOpen = method == "TS";
        mLine = addStream({.id = "AD", .line = line, .first = source().first(), .precision = 2});
        mLine->addLevel(0);
    }

    void Update(int p) override {
        if (p < mLine.first()) return;
        const auto& bars = source();
        const double range = bars.high[p] - bars.low[p];
        // Example: high 12, low 10, close 11.5 and volume 100 give 1.5 - 0.5 = 1, half the range,
        // so a flow of 50. With TS and an open of 11 it is 0.5 / 2 * 100 = 25.
        const double pressure = mUsesOpen ? bars.close[p] - bars.open[p]
                                          : (bars.close[p] - bars.low[p]) - (bars.high[p] - bars.close[p]);
        // A bar whose high equals its low would divide by zero; it adds nothing.
        const double flow = range == 0 ? 0 : pressure / range * bars.volume[p];
        // The sum builds on bar p - 1, so computing p again replaces its share instead of adding
        // it twice. The first bar starts the sum with its own flow.
        mLine.set(p, mAccumulates && mLine.hasData(p - 1) ? mLine[p - 1] + flow : flow);
    }

    bool mAccumulates = false, mUsesOpen = false;
    Output mLine;
};

}  // namespace

IndicatorImplPtr createAD() { return std::make_unique<ADImpl>(); }

}  // namespace indicators::oscillators
