// Kaufman's adaptive moving average: the straighter the path of the last N values, the faster it follows.
#include <cmath>

#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Collects the absolute one-step changes in an internal stream, and weighs the net move against
// their sum to choose the step towards the new value.
class KAMAImpl final : public SingleLineImpl {
public:
    KAMAImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::TICK, "Moving Averages"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrKAMA", "widthKAMA", "styleKAMA", 0x00FFFF, {"param_KAMA_line_name"}},
        .streamId = "KAMA",
    };
    static constexpr double fast = 0.666;
    static constexpr double slow = 0.0645;

    void prepareLine() override {
        mChange = addInternalStream(source().first() + 1);
        // Changes start one bar after the source, so N of them are first available N bars in.
        addLine(mN);
    }

    void Update(int p) override {
        const auto& x = source();
        if (p >= mChange.first()) mChange.set(p, std::abs(x[p] - x[p - 1]));
        if (p < mLine.first()) return;

        const double volatility = mathex::sum(mChange, rangeTo(p, mN));
        // A flat window has no path to divide by and counts as efficiency 0, the slowest pace.
        const double efficiency = volatility == 0 ? 0 : std::abs(x[p] - x[p - mN + 1]) / volatility;
        const double factor = efficiency * (fast - slow) + slow;
        const double previous = mLine.hasData(p - 1) ? mLine[p - 1] : x[p];
        // The factor is squared: efficiency 0.5 gives 0.36525, so the line covers about 0.133 of
        // the distance. The first value equals the source.
        mLine.set(p, previous + factor * factor * (x[p] - previous));
    }

    Output mChange;
};

}  // namespace

IndicatorImplPtr createKAMA() { return std::make_unique<KAMAImpl>(); }

}  // namespace indicators::overlays
