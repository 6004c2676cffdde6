// The smoothed moving average: it starts with the mean of N values, then takes in 1/N of each new one.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

class SMMAImpl final : public SingleLineImpl {
public:
    SMMAImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::TICK, "Moving Averages"),
        .periods = {"N", 7, 2, 10000},
        .line = {"clr", "width", "style", 0xC0C083, {"param_line_name"}},
        .streamId = "SMMA",
        .separator = ",",
    };

    void prepareLine() override { addLine(mN - 1); }

    void Update(int p) override {
        if (p >= mLine.first()) mLine.set(p, mathex::smoothed(mLine, p, source(), mN));
    }
};

}  // namespace

IndicatorImplPtr createSMMA() { return std::make_unique<SMMAImpl>(); }

}  // namespace indicators::overlays
