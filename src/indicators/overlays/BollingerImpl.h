// The base of the Bollinger bands: two lines at a multiple of the standard deviation around a middle line.
#pragma once

#include "indicators/engine/IndicatorImpl.h"

namespace indicators::overlays {

// Update is the fixed frame of the calculation, and a derived class fills in middle. The derived
// Init chains addCalculation and addStyle; its Prepare calls readParameters before addBands,
// because Update needs mN and mDeviations as well as the streams.
class BollingerImpl : public IndicatorImpl {
public:
    void Update(int p) final {
        // addBands gives the streams one common first bar, so testing the top one is enough.
        if (p < mTop.first()) return;
        const double average = middle(p);
        // With an average of 100, a deviation of 1.5 and Dev = 2 the half width is 3, so the bands
        // are at 103 and 97.
        const double halfWidth = mDeviations * mathex::stdev(source(), rangeTo(p, mN));
        mTop.set(p, average + halfWidth);
        mBottom.set(p, average - halfWidth);
        mMiddle.set(p, average);
    }

protected:
    virtual double middle(int p) = 0;

    static LuaParametersMetaDataBridge& addCalculation(LuaIndicatorBridge& indicator) {
        return indicator.declare(overlay(RequiredSource::TICK, "Bollinger"))
            .addGroup(GROUP_CALC)
            .addPeriods({"N", 20, 1, 10000})
            .addDouble({"Dev", 2, 0.0001, 1000});
    }

    static void addStyle(LuaParametersMetaDataBridge& declared) {
        declared.addGroup(GROUP_STYLE)
            .addLine(bandLine)
            .addBoolean("HideAve", false, {"param_HideA_name", "param_HideA_description"})
            .addLine(averageLine);
    }

    void readParameters() {
        mN = parameters().getPeriods("N");
        mDeviations = parameters().getDouble("Dev");
    }

    void addBands(int first) {
        mTop = addStream({.id = "TL", .line = bandLine, .first = first, .suffix = ".TL"});
        mBottom = addStream({.id = "BL", .line = bandLine, .first = first, .suffix = ".BL"});
        // With HideAve the Output stays without a stream, yet Update still calls set on it.
        if (!parameters().getBoolean("HideAve"))
            mMiddle = addStream({.id = "AL", .line = averageLine, .first = first, .suffix = ".AL"});
    }

    int mN = 0;
    double mDeviations = 0;

private:
    static constexpr LineParameters bandLine{
        "clrBBP", "widthBBB", "styleBBB", 0xFF0000, {"param_BBB_line_name", "param_BBB_line_desc"}};
    static constexpr LineParameters averageLine{
        "clrBBA", "widthBBA", "styleBBA", 0x0000FF, {"param_BBA_line_name", "param_BBA_line_desc"}};

    Output mTop, mBottom, mMiddle;
};

}  // namespace indicators::overlays
