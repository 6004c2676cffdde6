// The pivot point moving average: the mean of the last N typical prices.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Differs from an average of the source itself only in reading its typical prices, hence the need
// for bars rather than ticks.
class PPMAImpl final : public SingleLineImpl {
public:
    PPMAImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::BAR, "Moving Averages"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrPPMA", "widthPPMA", "stylePPMA", 0xFF0000, {"param_PPMA_line_name"}},
        .streamId = "PPMA",
    };

    // With N = 14 the first full window ends 13 bars in.
    void prepareLine() override { addLine(mN - 1); }

    void Update(int p) override {
        // The mean is taken afresh from the source, so no earlier result affects it.
        if (p >= mLine.first()) mLine.set(p, mathex::avg(source().typical, rangeTo(p, mN)));
    }
};

}  // namespace

IndicatorImplPtr createPPMA() { return std::make_unique<PPMAImpl>(); }

}  // namespace indicators::overlays
