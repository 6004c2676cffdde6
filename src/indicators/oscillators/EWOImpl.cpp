// The Elliott wave oscillator: a fast average of the price minus a slow one, coloured by its sign and its
// direction.
#include <algorithm>

#include "indicators/oscillators/ElliottParameters.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Prepare builds the two averages and the two colour pairs. Update then writes one bar and colours
// it from the pair that fits its sign.
class EWOImpl final : public IndicatorImpl {
    // Each first string is the value that Prepare compares with, so a new source needs a branch
    // there as well. Without one it would be drawn from the close.
    static constexpr Alternative sources[]{
        {"M3", "param_Source_valueM3"}, {"M2", "param_Source_valueM2"}, {"C", "param_Source_valueC"}};
    static constexpr Alternative methods[]{{"MVA"},
                                           {"EMA"},
                                           {"LWMA"},
                                           {"SMMA", "SMMA*"},
                                           {"VIDYA", "Vidya (1995)*"},
                                           {"VIDYA92", "Vidya (1992)*"},
                                           {"WMA", "Wilders*"}};
    static constexpr auto upGrowing = colorParameter("clrUpGrow", 0x00FF00, {"param_UPG_name", "param_UPG_desc"});
    static constexpr auto upFalling = colorParameter("clrUpFall", 0x007F00, {"param_UPF_name", "param_UPF_desc"});
    static constexpr auto downGrowing = colorParameter("clrDnGrow", 0x7F0000, {"param_DNG_name", "param_DNG_desc"});
    static constexpr auto downFalling = colorParameter("clrDnFall", 0xFF0000, {"param_DNF_name", "param_DNF_desc"});

    // The two shades for one side of zero. The sign picks the pair, and the move since the
    // previous bar picks the shade within it.
    struct Colors {
        base::Colour growing = 0, falling = 0;
    };

    void Init(LuaIndicatorBridge& indicator) const override {
        addWaveAverages(indicator.declare(oscillator(RequiredSource::BAR, "Waves")).addGroup(GROUP_CALC))
            .addString("Source", "M2", sources)
            .addString("Method", "MVA", methods, {"param_Smooth_name", "param_Smooth_description"})
            .addGroup(GROUP_STYLE)
            .addLine(upGrowing)
            .addLine(upFalling)
            .addLine(downGrowing)
            .addLine(downFalling);
    }

    void Prepare() override {
        const int fast = parameters().getPeriods("FastN");
        const int slow = parameters().getPeriods("SlowN");
        const auto method = parameters().getString("Method");
        // Equal periods are refused too. They would give two identical averages and a difference
        // of zero on each bar.
        require(fast < slow, "Fast MA must be faster than Slow MA");
        name(",", {fast, slow, method});

        const auto field = parameters().getString("Source");
        // Whatever is neither M3 nor M2 ends at the close, so C is not tested by name.
        const auto& price = field == "M3" ? source().typical : field == "M2" ? source().median : source().close;
        // Both averages use the same method and the same price, so the periods alone set them
        // apart.
        mFast = create(method, price, {fast});
        mSlow = create(method, price, {slow});
        mUp = {parameters().getColor(upGrowing.colorId), parameters().getColor(upFalling.colorId)};
        mDown = {parameters().getColor(downGrowing.colorId), parameters().getColor(downFalling.colorId)};
        // The output starts at the later of the two averages, since a difference needs both. Its
        // own colour is that of a growing bar above zero, and the first bar keeps it because
        // Update does not colour that one.
        mBars = addStream({.id = "EWO",
                           .line = upGrowing,
                           .first = std::max(mFast.first(), mSlow.first()),
                           .type = LineType::BAR,
                           .suffix = ".EWO",
                           .precision = pricePrecision()});
        mBars->addLevel(0);
    }

    void Update(int p) override {
        if (p < mBars.first()) return;
        // The value must be stored before the lines below, which read it back to choose the
        // colour. With a fast average of 1.2010 and a slow one of 1.2000 the bar is 0.0010.
        mBars.set(p, mFast.compute(p) - mSlow.compute(p));
        // Zero counts as the upper side.
        const auto& colors = mBars[p] >= 0 ? mUp : mDown;
        // The first bar has no predecessor to compare with. A move from -3 to -1 takes the growing
        // shade of the lower pair, although the bar is still below zero.
        if (p > mBars.first() && mBars.hasData(p)) mBars.colorByChange(p, colors.growing, colors.falling);
    }

    Nested mFast, mSlow;
    Colors mUp, mDown;
    Output mBars;
};

}  // namespace

IndicatorImplPtr createEWO() { return std::make_unique<EWOImpl>(); }

}  // namespace indicators::oscillators
