// Moving average convergence/divergence: a short exponential average minus a long one, with its own average as the
// signal line and the difference of the two as a histogram.
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

class MACDImpl final : public IndicatorImpl {
    static constexpr LineParameters macdLine{
        "MACD_color", "widthMACD", "styleMACD", 0xFF0000, {"param_MACD_line_name", "param_MACD_line_desc"}};
    static constexpr LineParameters signalLine{"SIGNAL_color",
                                               "widthSIGNAL",
                                               "styleSIGNAL",
                                               0x0000FF,
                                               {"param_SIGNAL_line_name", "param_SIGNAL_line_desc"}};
    static constexpr auto histogramBars =
        colorParameter("HISTOGRAM_color", 0x00FF00, {"param_HISTOGRAM_line_name", "param_HISTOGRAM_line_desc"});

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::TICK, "Classic Oscillators"))
            .addGroup(GROUP_CALC)
            .addInteger({"SN", 12, 2, 1000})
            .addInteger({"LN", 26, 2, 1000})
            .addInteger({"IN", 9, 2, 1000})
            .addGroup(GROUP_STYLE)
            .addLine(macdLine)
            .addLine(signalLine)
            .addLine(histogramBars);
    }

    void Prepare() override {
        const int shortN = parameters().getPeriods("SN");
        const int longN = parameters().getPeriods("LN");
        const int signalN = parameters().getPeriods("IN");
        require(shortN < longN, "The short EMA period must be smaller than long EMA period");
        name(", ", {shortN, longN, signalN});

        const int precision = pricePrecision();
        mShort = create("EMA", source(), {shortN});
        mLong = create("EMA", source(), {longN});
        mMacd = addStream(
            {.id = "MACD", .line = macdLine, .first = mLong.first(), .suffix = ".MACD", .precision = precision});
        mAverage = create("MVA", mMacd, {signalN});
        mSignal = addStream({.id = "SIGNAL",
                             .line = signalLine,
                             .first = mAverage.first(),
                             .suffix = ".SIGNAL",
                             .precision = precision});
        mHistogram = addStream({.id = "HISTOGRAM",
                                .line = histogramBars,
                                .first = mAverage.first(),
                                .type = LineType::BAR,
                                .suffix = ".HISTOGRAM",
                                .precision = precision,
                                .position = 0});
    }

    void Update(int p) override {
        if (p < mMacd.first()) return;
        const double macd = mShort.compute(p) - mLong.compute(p);
        mMacd.set(p, macd);
        if (p < mSignal.first()) return;
        const double signal = mAverage.compute(p);
        mSignal.set(p, signal);
        mHistogram.set(p, macd - signal);
    }

    Nested mShort, mLong, mAverage;
    Output mMacd, mSignal, mHistogram;
};

}  // namespace

IndicatorImplPtr createMACD() { return std::make_unique<MACDImpl>(); }

}  // namespace indicators::oscillators
