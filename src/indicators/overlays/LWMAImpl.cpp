// The linear weighted moving average: the newest of the last N values weighs N, the oldest 1.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

class LWMAImpl final : public SingleLineImpl {
public:
    LWMAImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::TICK, "Moving Averages"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrLWMA", "widthLWMA", "styleLWMA", 0x00FF00, {"param_LWMA_line_name"}},
        .streamId = "LWMA",
    };

    void prepareLine() override { addLine(mN - 1); }

    void Update(int p) override {
        if (p >= mLine.first()) mLine.set(p, mathex::lwma(source(), rangeTo(p, mN)));
    }
};

}  // namespace

IndicatorImplPtr createLWMA() { return std::make_unique<LWMAImpl>(); }

}  // namespace indicators::overlays
