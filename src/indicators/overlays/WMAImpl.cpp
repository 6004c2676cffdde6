// Wilder's moving average: the smoothed average, started as late as an exponential one over 2N - 1 periods.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

class WMAImpl final : public SingleLineImpl {
public:
    WMAImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::TICK, "Moving Averages"),
        .periods = {"N", 14, 2, 10000},
        .line = {"clrWMA", "width", "style", 0x00FF00, {"param_WMA_line_name"}},
        .streamId = "WMA",
        .separator = ",",
    };

    void prepareLine() override { addLine(2 * mN - 2); }

    void Update(int p) override {
        if (p >= mLine.first()) mLine.set(p, mathex::smoothed(mLine, p, source(), mN));
    }
};

}  // namespace

IndicatorImplPtr createWMA() { return std::make_unique<WMAImpl>(); }

}  // namespace indicators::overlays
