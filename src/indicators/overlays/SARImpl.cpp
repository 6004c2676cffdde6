// The parabolic stop and reverse: a stop that trails the trade ever faster, and changes sides when a bar pierces
// it.
#include <algorithm>

#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

class SARImpl final : public IndicatorImpl {
    static constexpr LineParameters upDots{
        "clrUp", "widthUP", "", 0xFF0000, {"param_UP_line_name", "param_UP_line_desc"}};
    static constexpr LineParameters downDots{
        "clrDown", "widthDOWN", "", 0x00FF00, {"param_DOWN_line_name", "param_DOWN_line_desc"}};

    struct Trade {
        bool isLong;
        double extreme;  // the highest high of a long trade, the lowest low of a short one
        double factor;   // the acceleration
        double stop;
    };

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(overlay(RequiredSource::BAR, "Trend"))
            .addGroup(GROUP_CALC)
            .addDouble({"Step", 0.02, 0.001, 1})
            .addDouble({"Max", 0.2, 0.001, 10})
            .addGroup(GROUP_STYLE)
            .addLine(upDots)
            .addLine(downDots);
    }

    void Prepare() override {
        mStep = parameters().getDouble("Step");
        mMax = parameters().getDouble("Max");
        name(",", {mStep, mMax});
        for (auto* state : {&mIsLong, &mExtreme, &mFactor, &mNextStop}) *state = addInternalStream();
        const int first = source().first() + 1;
        mUp = addStream({.id = "UP", .line = upDots, .first = first, .type = LineType::DOT, .suffix = ".Up"});
        mDown = addStream({.id = "DN", .line = downDots, .first = first, .type = LineType::DOT, .suffix = ".Dn"});
    }

    void Update(int p) override {
        if (p < mUp.first()) return;
        const Trade trade = tradeDuring(p);
        (trade.isLong ? mDown : mUp).set(p, trade.stop);
        (trade.isLong ? mUp : mDown)->setNoData(p);  // an earlier tick of this bar may have seen the other side

        // The stop never enters the range of the last two bars.
        const auto& bars = source();
        const double next = trade.stop + trade.factor * (trade.extreme - trade.stop);
        mNextStop.set(p, trade.isLong ? std::min({next, bars.low[p], bars.low[p - 1]})
                                      : std::max({next, bars.high[p], bars.high[p - 1]}));
        mIsLong.set(p, trade.isLong);
        mExtreme.set(p, trade.extreme);
        mFactor.set(p, trade.factor);
    }

    Trade tradeDuring(int p) const {
        const auto& bars = source();
        const bool isFirst = !mNextStop.hasData(p - 1);
        Trade trade = isFirst ? Trade{false, bars.low[p - 1], 0, bars.high[p - 1]}
                              : Trade{mIsLong[p - 1] != 0, mExtreme[p - 1], mFactor[p - 1], mNextStop[p - 1]};

        if (trade.isLong ? bars.low[p] < trade.stop : bars.high[p] > trade.stop)
            return {!trade.isLong, trade.isLong ? bars.low[p] : bars.high[p], mStep, trade.extreme};

        const double extreme =
            trade.isLong ? std::max(trade.extreme, bars.high[p]) : std::min(trade.extreme, bars.low[p]);
        if (extreme != trade.extreme && !isFirst && trade.factor < mMax)
            trade.factor = std::min(trade.factor + mStep, mMax);
        trade.extreme = extreme;
        return trade;
    }

    double mStep = 0, mMax = 0;
    Output mIsLong, mExtreme, mFactor, mNextStop;  // the state after each bar
    Output mUp, mDown;                             // the dots above and below the bars
};

}  // namespace

IndicatorImplPtr createSAR() { return std::make_unique<SARImpl>(); }

}  // namespace indicators::overlays
