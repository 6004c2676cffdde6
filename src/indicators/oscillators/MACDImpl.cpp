// Moving average convergence/divergence: a short exponential average minus a long one, with its own average as the
// signal line and the difference of the two as a histogram.
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Works on a tick source, a single series of prices, which is why the source is indexed directly
// and not through a field such as the close.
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
        mShortN = parameters().getPeriods("SN");
        mLongN = parameters().getPeriods("LN");
        mSignalN = parameters().getPeriods("IN");
        // Beyond giving the line its meaning, this order lets the warm-up of the long average
        // stand for both in the start computed below.
        require(mShortN < mLongN, "The short EMA period must be smaller than long EMA period");
        name(", ", {mShortN, mLongN, mSignalN});

        const int precision = pricePrecision();
        const int first = source().first() + mathex::exponentialWarmUp(mLongN);
        // The signal needs mSignalN values of the MACD line. If that line starts at bar 100 and
        // the period is 9, the signal starts at bar 108.
        const int firstSignal = first + mSignalN - 1;
        // These two streams are not drawn. They keep the earlier values of the averages, from
        // which the next ones are computed.
        mShort = addInternalStream();
        mLong = addInternalStream();
        mMacd =
            addStream({.id = "MACD", .line = macdLine, .first = first, .suffix = ".MACD", .precision = precision});
        mSignal = addStream({.id = "SIGNAL",
                             .line = signalLine,
                             .first = firstSignal,
                             .suffix = ".SIGNAL",
                             .precision = precision});
        // The histogram shares the start of the signal, as it is the distance to it.
        mHistogram = addStream({.id = "HISTOGRAM",
                                .line = histogramBars,
                                .first = firstSignal,
                                .type = LineType::BAR,
                                .suffix = ".HISTOGRAM",
                                .precision = precision,
                                .position = 0});
    }

    void Update(int p) override {
        if (p < source().first()) return;
        const double value = source()[p];
        // An exponential average builds on its own previous value, so each bar from the source's
        // first one on has to be computed and stored, even while nothing is drawn yet.
        const double shortAverage = mathex::exponential(mShort, p, value, mShortN);
        const double longAverage = mathex::exponential(mLong, p, value, mLongN);
        mShort.set(p, shortAverage);
        mLong.set(p, longAverage);

        // This return must stay below the two stores above. Leaving earlier would break the chain
        // of averages during the warm-up.
        if (p < mMacd.first()) return;
        const double macd = shortAverage - longAverage;
        // Stored before the signal is computed, because the range averaged below ends at this very
        // bar.
        mMacd.set(p, macd);

        if (p < mSignal.first()) return;
        // The signal is a plain mean of the last mSignalN values, unlike the two exponential
        // averages of the price.
        const double signal = mathex::avg(mMacd, rangeTo(p, mSignalN));
        mSignal.set(p, signal);
        // A MACD of 0.0012 with a signal of 0.0009 gives a bar of 0.0003, and the bar changes sign
        // where the two lines cross.
        mHistogram.set(p, macd - signal);
    }

    int mShortN = 0, mLongN = 0, mSignalN = 0;
    Output mShort, mLong;
    Output mMacd, mSignal, mHistogram;
};

}  // namespace

IndicatorImplPtr createMACD() { return std::make_unique<MACDImpl>(); }

}  // namespace indicators::oscillators
