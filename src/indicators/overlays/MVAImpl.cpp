// The simple moving average: the mean of the last N values.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Update averages the whole window afresh and keeps no running sum, so a bar can be recalculated
// without regard to earlier results.
class MVAImpl final : public SingleLineImpl {
public:
    MVAImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::TICK, "Moving Averages"),
        .periods = {"N", 7, 1, 10000},
        .line = {"clrDIP", "widthDIP", "styleDIP", 0xFFFF00, {"param_MVA_line_name"}},
        .streamId = "MVA",
        .separator = ",",
    };

    // N = 1 is allowed: the line then starts with the source and equals it.
    void prepareLine() override { addLine(mN - 1); }

    void Update(int p) override {
        // Earlier bars have no full window and stay without a value.
        if (p >= mLine.first()) mLine.set(p, mathex::avg(source(), rangeTo(p, mN)));
    }
};

}  // namespace

IndicatorImplPtr createMVA() { return std::make_unique<MVAImpl>(); }

}  // namespace indicators::overlays
