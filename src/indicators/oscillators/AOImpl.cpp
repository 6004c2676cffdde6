// The awesome oscillator: a fast simple average of the median price minus a slow one.
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Compares two simple averages of the median price that end at the same bar and draws the
// difference as bars around zero. Prepare reads and checks the periods before it adds the stream,
// and Update computes each bar directly from the source, without state from earlier bars.
class AOImpl final : public IndicatorImpl {
    static constexpr auto risingBars = colorParameter("GO_color", 0x00FF00, {"param_GO_name", "param_GO_desc"});
    static constexpr auto fallingBars = colorParameter("RO_color", 0xFF0000, {"param_RO_name", "param_RO_desc"});

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::BAR, "Bill Williams"))
            .addInteger({"FM", 5, 2, 10000})
            .addInteger({"SM", 35, 2, 10000})
            .addLine(risingBars)
            .addLine(fallingBars);
    }

    void Prepare() override {
        mFast = parameters().getPeriods("FM");
        mSlow = parameters().getPeriods("SM");
        // With equal periods the result would be 0 throughout, and with swapped ones its sign
        // would be reversed.
        require(mFast < mSlow, "assert_FMLessSM");
        name(", ", {mFast, mSlow});
        mFallingColor = parameters().getColor(fallingBars.colorId);
        // The longer window decides the start; the fast one then has enough bars too.
        mBars = addStream({.id = "AO",
                           .line = risingBars,
                           .first = source().first() + mSlow,
                           .type = LineType::BAR,
                           .suffix = ".AO"});
        mBars->addLevel(0);
    }

    void Update(int p) override {
        if (p < mBars.first()) return;
        const auto& median = source().median;
        // Example: if the median rises by 1 a bar, the average of 5 lags by 2 and that of 35 by
        // 17, so the result is 15.
        mBars.set(p, mathex::avg(median, rangeTo(p, mFast)) - mathex::avg(median, rangeTo(p, mSlow)));
        // Colouring needs a previous value, so it begins one bar after the first.
        if (p > mBars.first()) mBars.colorByChange(p, mBars->getColor(), mFallingColor);
    }

    int mFast = 0, mSlow = 0;
    base::Colour mFallingColor = 0;
    Output mBars;
};

}  // namespace

IndicatorImplPtr createAO() { return std::make_unique<AOImpl>(); }

}  // namespace indicators::oscillators
