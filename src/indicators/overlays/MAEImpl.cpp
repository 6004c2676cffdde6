// The moving average envelope: two lines at fixed percentages above and below the simple average.
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Prepare reads the window length and the two percentages and adds both streams with one first
// bar. Update takes the mean of the window and scales it once for each line. No value is carried
// over from earlier bars, so a bar can be recalculated on its own.
class MAEImpl final : public IndicatorImpl {
    static constexpr LineParameters topLine{
        "ME1", "widthME1", "styleME1", 0xFF0000, {"param_ME1_line_name", "param_ME1_line_name"}};
    static constexpr LineParameters bottomLine{
        "ME2", "widthME2", "styleME2", 0x00FF00, {"param_ME2_line_name", "param_ME2_line_name"}};

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(overlay(RequiredSource::TICK, "Channels"))
            .addGroup(GROUP_CALC)
            .addPeriods({"N", 7, 2, 1000})
            .addDouble({"Upper", 0.5, 0, 10})
            .addDouble({"Lower", 0.5, 0, 10})
            .addGroup(GROUP_STYLE)
            .addLine(topLine)
            .addLine(bottomLine);
    }

    void Prepare() override {
        mN = parameters().getPeriods("N");
        mUpper = parameters().getDouble("Upper");
        mLower = parameters().getDouble("Lower");
        name(", ", {mN, mUpper, mLower});
        // With N = 7 and a source from 0 the first full window ends at bar 6.
        const int first = source().first() + mN - 1;
        mTop = addStream({.id = "ME1", .line = topLine, .first = first, .suffix = ".ME1"});
        mBottom = addStream({.id = "ME2", .line = bottomLine, .first = first, .suffix = ".ME2"});
    }

    void Update(int p) override {
        // Holds for the bottom line too, which has the same first bar.
        if (p < mTop.first()) return;
        const double mean = mathex::avg(source(), rangeTo(p, mN));
        // The percentages are independent: a mean of 200 with Upper = 0.5 and Lower = 1 gives 201
        // and 198. At 0 a line lies on the average itself.
        mTop.set(p, mean * (1 + mUpper / 100));
        mBottom.set(p, mean * (1 - mLower / 100));
    }

    int mN = 0;
    double mUpper = 0, mLower = 0;  // percent
    Output mTop, mBottom;
};

}  // namespace

IndicatorImplPtr createMAE() { return std::make_unique<MAEImpl>(); }

}  // namespace indicators::overlays
