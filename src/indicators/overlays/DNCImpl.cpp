// The Donchian channel: the highest high and the lowest low of N bars.
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Prepare turns the parameters into a window length and a lag, and Update takes the extremes of
// the window that ends mLag bars before the current one. The streams share one first bar, which
// lies late enough for the lagged window to be full.
class DNCImpl final : public IndicatorImpl {
    static constexpr auto upLine = colorParameter("clrDU", 0xFF0000, {"param_up_name", "param_up_desc"});
    static constexpr auto downLine = colorParameter("clrDN", 0x0000FF, {"param_down_name", "param_down_desc"});
    static constexpr auto middleLine =
        colorParameter("clrDM", 0x00FF00, {"param_middle_name", "param_middle_desc"});

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(overlay(RequiredSource::BAR, "Channels"))
            .addGroup(GROUP_CALC)
            .addPeriods({"N", 20, 1, 10000})
            .addBoolean("AC", true, {"param_AC_name", "param_AC_desc"})
            .addGroup(GROUP_STYLE)
            .addLine(upLine)
            .addLine(downLine)
            .addLine(middleLine)
            .addBoolean("SM", false, {"param_SM_name", "param_SM_desc"});
    }

    void Prepare() override {
        mN = parameters().getPeriods("N");
        // With AC the window includes the current bar, so the channel moves with it. Without AC
        // the current bar can lie outside its own channel.
        mLag = parameters().getBoolean("AC") ? 0 : 1;
        name(",", {mN});
        // With N = 20, no AC and a source from 0 this is 20, whose window is bars 0 to 19.
        const int first = source().first() + mN - 1 + mLag;
        mUp = addStream({.id = "DU", .line = upLine, .first = first, .suffix = ".DU"});
        mDown = addStream({.id = "DN", .line = downLine, .first = first, .suffix = ".DN"});
        if (parameters().getBoolean("SM"))
            mMiddle = addStream({.id = "DM", .line = middleLine, .first = first, .suffix = ".DM"});
    }

    void Update(int p) override {
        if (p < mUp.first()) return;
        const auto [low, high] = mathex::minmax(source(), rangeTo(p - mLag, mN));
        mUp.set(p, high.value);
        mDown.set(p, low.value);
        // The middle has a stream only with SM; otherwise this calls set on an empty Output.
        mMiddle.set(p, (high.value + low.value) / 2);
    }

    int mN = 0;
    int mLag = 0;  // 1 leaves the current bar out
    Output mUp, mDown, mMiddle;
};

}  // namespace

IndicatorImplPtr createDNC() { return std::make_unique<DNCImpl>(); }

}  // namespace indicators::overlays
