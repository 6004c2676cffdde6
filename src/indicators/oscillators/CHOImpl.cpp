// The Chaikin oscillator: a fast average of the Accumulation/Distribution line minus a slow one.
#include <algorithm>

#include "indicators/oscillators/Oscillators.h"
#include "indicators/oscillators/VolumeFlowImpl.h"

namespace indicators::oscillators {

namespace {

// Smooths one volume flow stream twice, with the same method but two periods, and returns the
// difference. Prepare builds the chain from the flow to both averages and the output, while
// value() computes both averages for a bar and subtracts them.
class CHOImpl final : public VolumeFlowImpl {
    // The first string of each pair is the id that create() receives, so it must name an
    // indicator; the second is only the key of its text. WMA carries the Wilders text and is not
    // to be confused with LWMA.
    static constexpr Alternative methods[]{
        {"MVA", "string_alternative_Method_MVA"},           {"EMA", "string_alternative_Method_EMA"},
        {"LWMA", "string_alternative_Method_LWMA"},         {"REGRESSION", "string_alternative_Method_LSMA"},
        {"SMMA", "string_alternative_Method_SMMA"},         {"VIDYA", "string_alternative_Method_Vidya1995"},
        {"VIDYA92", "string_alternative_Method_Vidya1992"}, {"WMA", "string_alternative_Method_Wilders"},
    };
    static constexpr LineParameters line{"clrCHO", "widthCHO", "styleCHO", 0x808080, {"param_CHO_line_desc"}};

    void Init(LuaIndicatorBridge& indicator) const override {
        addFlowParameters(indicator.declare(oscillator(RequiredSource::BAR, "Volume Indicators"))
                              .addGroup(GROUP_CALC)
                              .addInteger({"FastN", 3, 1, 1000})
                              .addInteger({"SlowN", 10, 1, 1000})
                              .addString("Method", "MVA", methods),
                          line);
    }

    void Prepare() override {
        const auto method = parameters().getString("Method");
        const int fast = parameters().getPeriods("FastN");
        const int slow = parameters().getPeriods("SlowN");
        // Must precede the averages, which take mFlow's data as their source.
        createFlow();
        // Checked before create() is asked for an indicator of that name.
        require(isRegistered(method), "assert_indicatorInstalled");
        name(",", {method, fast, slow, flowName()});
        mFast = create(method, mFlow.data(), {fast});
        mSlow = create(method, mFlow.data(), {slow});
        // The difference needs both averages, so it starts with the later one.
        addOutput({.id = "CHO", .line = line, .first = std::max(mFast.first(), mSlow.first()), .precision = 2});
    }

    double value(int p) override { return mFast.compute(p) - mSlow.compute(p); }

    Nested mFast, mSlow;
};

}  // namespace

IndicatorImplPtr createCHO() { return std::make_unique<CHOImpl>(); }

}  // namespace indicators::oscillators
