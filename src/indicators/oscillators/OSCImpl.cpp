// The long simple average of the close minus the short one.
#include <algorithm>

#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Both averages are computed afresh from the closes for each bar, so no state is carried from one
// bar to the next.
class OSCImpl final : public IndicatorImpl {
    static constexpr LineParameters line{"OSC", "widthOSC", "styleOSC", 0xFF0000, {"param_OSC_line_name"}};

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::BAR, "Classic Oscillators"))
            .addGroup(GROUP_CALC)
            .addInteger({"M", 7, 2, 1000})
            .addInteger({"N", 14, 2, 1000})
            .addGroup(GROUP_STYLE)
            .addLine(line);
    }

    void Prepare() override {
        mShort = parameters().getPeriods("M");
        mLong = parameters().getPeriods("N");
        name(", ", {mLong, mShort});
        // Nothing requires M to be below N, so the longer of the two decides the start. With 7 and
        // 14 the line begins 13 bars after the source does.
        const int first = source().first() + std::max(mShort, mLong) - 1;
        mLine = addStream({.id = "OSC", .line = line, .first = first, .precision = pricePrecision()});
    }

    void Update(int p) override {
        if (p < mLine.first()) return;
        const auto& close = source().close;
        // The short average is subtracted, so a rising price tends to give negative values: a long
        // average of 1.10 and a short one of 1.12 give -0.02.
        mLine.set(p, mathex::avg(close, rangeTo(p, mLong)) - mathex::avg(close, rangeTo(p, mShort)));
    }

    int mShort = 0, mLong = 0;
    Output mLine;
};

}  // namespace

IndicatorImplPtr createOSC() { return std::make_unique<OSCImpl>(); }

}  // namespace indicators::oscillators
