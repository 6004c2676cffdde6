// The average directional index: the gap between DI+ and DI- in percent of their sum, smoothed exponentially.
#include <cmath>

#include "indicators/engine/SingleLineImpl.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Chains three stages for each bar: a nested DMI yields DI+ and DI-, their relative gap goes into
// an internal stream, and an EMA of that stream becomes the line. Each stage starts where the one
// before it has data, so Update must run them in this order.
class ADXImpl final : public SingleLineImpl {
public:
    ADXImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = oscillator(RequiredSource::BAR, "Trend Strength"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrADX", "widthADX", "styleADX", 0xFFFF00, {"param_ADX_line_name"}},
        .streamId = "ADX",
    };

    void prepareLine() override {
        mDmi = create("DMI", source(), {mN});
        mPlus = mDmi.getStreamById("DIP");
        mMinus = mDmi.getStreamById("DIM");
        mIndex = addInternalStream(mPlus.first());
        mAverage = create("EMA", mIndex, {mN});
        // The start is passed as a distance from the source's first bar, hence the subtraction.
        addLine(mAverage.first() - source().first(), 2);
    }

    void Update(int p) override {
        if (p < mIndex.first()) return;
        // Brings both DI streams up to p before they are read.
        mDmi.update(p);
        const double total = mPlus[p] + mMinus[p];
        // Example: DI+ 30 and DI- 10 give 100 * 20 / 40 = 50. When both are 0 there is no
        // direction, and the index is 0.
        mIndex.set(p, total == 0 ? 0 : 100 * std::abs(mPlus[p] - mMinus[p]) / total);
        if (p >= mLine.first()) mLine.set(p, mAverage.compute(p));
    }

    Nested mDmi, mAverage;
    Stream mPlus, mMinus;
    Output mIndex;
};

}  // namespace

IndicatorImplPtr createADX() { return std::make_unique<ADXImpl>(); }

}  // namespace indicators::oscillators
