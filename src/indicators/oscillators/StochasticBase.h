// The base of the three stochastics. The raw position is where the close stands within the range of the last K
// bars, from 0 to 100; %K is an average of it, and %D an average of %K.
#pragma once

#include <string_view>

#include "indicators/engine/IndicatorImpl.h"

namespace indicators::oscillators {

// Turns each bar into a raw position and runs it through two nested averages in a row. A derived
// class declares its parameters between addCalculation and addStyle, then calls addLines once from
// its Prepare. That call creates the streams and averages which Update fills, so it must come
// before the first Update.
class StochasticBase : public IndicatorImpl {
public:
    void Update(int p) final {
        if (p < mPosition.first()) return;
        const auto [low, high] = mathex::minmax(source(), rangeTo(p, mBars));
        const double range = high.value - low.value;
        // With a low of 100, a high of 110 and a close of 104 the position is 4 / 10 * 100 = 40. A
        // flat window has no position and counts as the middle, 50.
        mPosition.set(p, range > 0 ? (source().close[p] - low.value) / range * 100 : 50);
        // The order matters: the first average reads the position stored just above, and the
        // second reads the %K stored here.
        if (p >= mK.first()) mK.set(p, mKAverage.compute(p));
        if (p >= mD.first()) mD.set(p, mDAverage.compute(p));
    }

protected:
    struct Average {
        std::string_view id;  // of an indicator
        int periods;
    };

    // The calculation group is still open in the returned chain, so derived classes can append
    // their own periods to it before addStyle opens the next group.
    static LuaParametersMetaDataBridge& addCalculation(LuaIndicatorBridge& indicator) {
        return indicator.declare(oscillator(RequiredSource::BAR, "Classic Oscillators"))
            .addGroup(GROUP_CALC)
            .addInteger({"K", 5, 2, 1000});
    }

    static void addStyle(LuaParametersMetaDataBridge& declared) {
        declared.addGroup(GROUP_STYLE).addLine(kLine).addLine(dLine).addLevels(levelParameters);
    }

    // Each average is created over the stream made just before it, and its first period becomes
    // the start of its line. An average over 1 period leaves %K equal to the raw position.
    void addLines(const Average& k, const Average& d) {
        const auto levels = readLevels(levelParameters);
        mBars = parameters().getPeriods("K");
        mPosition = addInternalStream(source().first() + mBars);
        mKAverage = create(k.id, mPosition, {k.periods});
        mK = addStream({.id = "K", .line = kLine, .first = mKAverage.first(), .suffix = ".K", .precision = 2});
        mDAverage = create(d.id, mK, {d.periods});
        mD = addStream({.id = "D", .line = dLine, .first = mDAverage.first(), .suffix = ".D", .precision = 2});
        mD->addLevel(0);
        mD->addLevel(levels.oversold, levels.look);
        mD->addLevel(levels.overbought, levels.look);
        mD->addLevel(100);
    }

private:
    static constexpr LineParameters kLine{
        "clrFirst", "widthFirst", "styleFirst", 0x00FF00, {"param_K_line_name", "param_K_line_desc"}};
    static constexpr LineParameters dLine{
        "clrSecond", "widthSecond", "styleSecond", 0xFF0000, {"param_D_line_name", "param_D_line_desc"}};
    static constexpr LevelParameters levelParameters{80, 20, 0, 100};

    int mBars = 0;
    Output mPosition, mK, mD;
    Nested mKAverage, mDAverage;
};

}  // namespace indicators::oscillators
