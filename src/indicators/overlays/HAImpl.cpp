// Heikin-Ashi candles: each opens in the middle of the previous candle's body and closes at the mean of its bar.
#include <algorithm>

#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Builds the four candle values as streams and joins them in one candle group. The open feeds back
// on the previous result, so bars must be calculated in ascending order.
class HAImpl final : public IndicatorImpl {
    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(overlay(RequiredSource::BAR, "Trend"));
        indicator.setTag("replaceSource", "t");
    }

    void Prepare() override {
        name();
        // The open needs a previous bar, so the first source bar has no candle.
        const int first = source().first() + 1;
        mOpen = addStream({.id = "open", .first = first, .suffix = ".open"});
        mHigh = addStream({.id = "high", .first = first, .suffix = ".high"});
        mLow = addStream({.id = "low", .first = first, .suffix = ".low"});
        mClose = addStream({.id = "close", .first = first, .suffix = ".close"});
        instance().addOutputGroupCandle("HA", instance().getName(), mOpen.output(), mHigh.output(), mLow.output(),
                                        mClose.output());
    }

    void Update(int p) override {
        if (p < mOpen.first()) return;
        const auto& bars = source();
        // The first candle has no predecessor and starts from the body of the source bar before
        // it. Later, a previous candle from 10 to 12 gives an open of 11.
        const double open =
            mOpen.hasData(p - 1) ? (mOpen[p - 1] + mClose[p - 1]) / 2 : (bars.open[p - 1] + bars.close[p - 1]) / 2;
        const double close = (bars.open[p] + bars.high[p] + bars.low[p] + bars.close[p]) / 4;
        mOpen.set(p, open);
        mClose.set(p, close);
        // The open comes from the previous candle and can lie outside the bar: with an open of 11
        // and a bar high of 10.5 the candle's high must be 11.
        mHigh.set(p, std::max({open, close, bars.high[p]}));
        mLow.set(p, std::min({open, close, bars.low[p]}));
    }

    Output mOpen, mHigh, mLow, mClose;
};

}  // namespace

IndicatorImplPtr createHA() { return std::make_unique<HAImpl>(); }

}  // namespace indicators::overlays
