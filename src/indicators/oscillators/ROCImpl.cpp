// The rate of change: how far the value has moved in N periods, in percent.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

class ROCImpl final : public SingleLineImpl {
public:
    ROCImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = oscillator(RequiredSource::TICK, "Classic Oscillators"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrROC", "widthROC", "styleROC", 0xFF0000, {"param_ROC_line_name"}},
        .streamId = "ROC",
    };

    void prepareLine() override { addLine(mN + 1, pricePrecision()); }

    void Update(int p) override {
        if (p >= mLine.first()) mLine.set(p, (source()[p] / source()[p - mN] - 1) * 100);
    }
};

}  // namespace

IndicatorImplPtr createROC() { return std::make_unique<ROCImpl>(); }

}  // namespace indicators::oscillators
