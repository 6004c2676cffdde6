// The overbought/oversold oscillator: the distance of the weighted close from its average, in units of its
// deviation, smoothed three times. Each candle spans the last two smoothings.
//
// The averages read one another from the source's first period on, so they take in zeros while they warm up.
#include <algorithm>
#include <array>

#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// The distance runs through three exponential averages in a row. The second and third results form
// the two ends of the candle.
class OBOSImpl final : public IndicatorImpl {
    static constexpr auto upColor = colorParameter("UP_color", 0x00FF00, {"param_up_name", "param_up_desc"});
    static constexpr auto downColor = colorParameter("DN_color", 0xFF0000, {"param_dn_name", "param_dn_desc"});
    static constexpr auto narrowingColor = colorParameter("OB_color", 0x0000FF, {"param_ob_name", "param_ob_desc"});

    // An average together with the stream it reads. Chaining works because the result of one stage
    // is written into the input of the next.
    struct Smoothing {
        Output input;
        Nested average;

        double compute(int p, double value) {
            // The input must hold this bar's value before the average is asked for it.
            input.set(p, value);
            return average.compute(p);
        }
    };

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::BAR, "Oscillators"))
            .addGroup(GROUP_CALC)
            .addPeriods({"PERIOD", 9})
            .addGroup(GROUP_STYLE)
            .addLine(upColor)
            .addLine(downColor)
            .addLine(narrowingColor);
    }

    void Prepare() override {
        mN = parameters().getPeriods("PERIOD");
        name(", ", {mN});
        mUpColor = parameters().getColor(upColor.colorId);
        mDownColor = parameters().getColor(downColor.colorId);
        mNarrowingColor = parameters().getColor(narrowingColor.colorId);

        mMean = create("EMA", source().weighted, {mN});
        // Each average is bound to its own input stream, so the stream has to exist first.
        for (auto& smoothing : mSmoothings) {
            smoothing.input = addInternalStream(source().first());
            smoothing.average = create("EMA", smoothing.input, {mN});
        }
        // The grey is a base colour, and Update sets another for each bar it computes.
        const auto addCandleStream = [&](std::string_view id, std::string_view label) {
            return addStream({.id = id, .line = {.color = 0x808080}, .first = mMean.first(), .label = label});
        };
        mOpen = addCandleStream("open", ".open");
        mLow = addCandleStream("low", ".low");
        mHigh = addCandleStream("high", ".high");
        mClose = addCandleStream("close", ".close");
        instance().addOutputGroupCandle("", "OBOS", mOpen.output(), mHigh.output(), mLow.output(), mClose.output());
    }

    void Update(int p) override {
        // The deviation below takes mN + 1 prices, so the first bar with enough of them is mN
        // after the source's first. For a period of 9 that is ten prices.
        if (p < source().first() + mN) return;
        const auto& price = source().weighted;
        const double offset = price[p] - mMean.compute(p);
        const double deviation = mathex::stdev(price, rangeTo(p, mN + 1));
        // A flat price has no deviation, and the distance is then set to 0 instead of being
        // divided by zero. Otherwise an offset of 0.0010 with a deviation of 0.0020 gives 50.
        const double distance = deviation == 0 ? 0 : offset * 100 / deviation;
        // The inner call runs first, so this is the distance smoothed twice. The line below
        // smooths that result once more, which makes it the slower of the two.
        const double up = mSmoothings[1].compute(p, mSmoothings[0].compute(p, distance));
        const double down = mSmoothings[2].compute(p, up);

        // Open equals low and close equals high, so the candle is all body and has no wicks. Its
        // direction shows in the colour alone.
        for (auto* lower : {&mOpen, &mLow}) lower->set(p, std::min(up, down));
        for (auto* upper : {&mClose, &mHigh}) upper->set(p, std::max(up, down));
        // True when the candle lies strictly inside the previous one at both ends, such as 12 to
        // 18 after 10 to 20.
        const bool narrows = mOpen[p] > mOpen[p - 1] && mClose[p] < mClose[p - 1];
        // Narrowing takes precedence over direction, and equal ends count as down.
        mOpen->setPeriodColor(p, narrows ? mNarrowingColor : up > down ? mUpColor : mDownColor);
    }

    int mN = 0;
    base::Colour mUpColor = 0, mDownColor = 0, mNarrowingColor = 0;
    Nested mMean;
    std::array<Smoothing, 3> mSmoothings;
    Output mOpen, mLow, mHigh, mClose;
};

}  // namespace

IndicatorImplPtr createOBOS() { return std::make_unique<OBOSImpl>(); }

}  // namespace indicators::oscillators
