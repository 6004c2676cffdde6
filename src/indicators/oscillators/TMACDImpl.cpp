// A short triangular average minus a long one.
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Creates two nested TMA indicators over the same source and draws their difference as bars.
// Prepare checks the periods and sets up the averages before the stream, because the stream takes
// its first period from the long average. Update computes both averages for a period and stores
// the result, which is positive while the short one is higher.
class TMACDImpl final : public IndicatorImpl {
    static constexpr auto bars = colorParameter("clrTMACD", 0xFF0000, {"param_TMACD_line_name"});

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::TICK, "Oscillators"))
            .addGroup(GROUP_CALC)
            .addInteger({"SN", 7, 2, 1000})
            .addInteger({"LN", 14, 2, 1000})
            .addGroup(GROUP_STYLE)
            .addLine(bars);
    }

    void Prepare() override {
        const int shortN = parameters().getPeriods("SN");
        const int longN = parameters().getPeriods("LN");
        // Equal periods are refused too, since their difference would be 0 throughout.
        require(shortN < longN, "The short TMA period must be smaller than long TMA period");
        name(", ", {shortN, longN});
        mShort = create("TMA", source(), {shortN});
        mLong = create("TMA", source(), {longN});
        // The longer average is the later one to start, so its first period serves for both.
        mBars = addStream({.id = "TMACD",
                           .line = bars,
                           .first = mLong.first(),
                           .type = LineType::BAR,
                           .precision = pricePrecision()});
    }

    void Update(int p) override {
        // A short average of 1.25 and a long one of 1.20 give a bar of 0.05.
        if (p >= mBars.first()) mBars.set(p, mShort.compute(p) - mLong.compute(p));
    }

    Nested mShort, mLong;
    Output mBars;
};

}  // namespace

IndicatorImplPtr createTMACD() { return std::make_unique<TMACDImpl>(); }

}  // namespace indicators::oscillators
