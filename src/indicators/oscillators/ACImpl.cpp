// Acceleration/deceleration: the awesome oscillator minus its own simple average.
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Charts how far the awesome oscillator stands from its own recent mean, as bars around a zero
// level. Prepare creates a nested AO over the same source and sizes the output from it; Update
// then computes AO for the bar before averaging its last M values. The check that the fast period
// is below the slow one is left to AO's own Prepare.
class ACImpl final : public IndicatorImpl {
    static constexpr auto risingBars = colorParameter("GO_color", 0x00FF00, {"param_GO_name", "param_GO_desc"});
    static constexpr auto fallingBars = colorParameter("RO_color", 0xFF0000, {"param_RO_name", "param_RO_desc"});

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::BAR, "Bill Williams"))
            .addGroup(GROUP_CALC)
            .addInteger({"FM", 5, 2, 10000})
            .addInteger({"SM", 35, 2, 10000})
            .addInteger({"M", 5, 2, 10000})
            .addGroup(GROUP_STYLE)
            .addLine(risingBars)
            .addLine(fallingBars);
    }

    void Prepare() override {
        const int fast = parameters().getPeriods("FM");
        const int slow = parameters().getPeriods("SM");
        mN = parameters().getPeriods("M");
        name(", ", {fast, slow, mN});
        mFallingColor = parameters().getColor(fallingBars.colorId);
        mAwesome = create("AO", source(), {fast, slow});
        // AO must have M values before their average exists. With the defaults, AO starts 35 bars
        // after the source and its fifth value falls 4 bars later, so this stream starts at 39.
        mBars = addStream({.id = "AC",
                           .line = risingBars,
                           .first = mAwesome.first() + mN - 1,
                           .type = LineType::BAR,
                           .suffix = ".AC"});
        mBars->addLevel(0);
    }

    void Update(int p) override {
        if (p < mBars.first()) return;
        // Has to come before the average below, whose window ends at p and so includes this value.
        const double awesome = mAwesome.compute(p);
        mBars.set(p, awesome - mathex::avg(mAwesome.data(), rangeTo(p, mN)));
        // The first bar has no predecessor to compare with, so it keeps the stream's colour, the
        // rising one.
        if (p > mBars.first()) mBars.colorByChange(p, mBars->getColor(), mFallingColor);
    }

    int mN = 0;
    base::Colour mFallingColor = 0;
    Nested mAwesome;
    Output mBars;
};

}  // namespace

IndicatorImplPtr createAC() { return std::make_unique<ACImpl>(); }

}  // namespace indicators::oscillators
