// The regression line: the end point of the least-squares line through the last N values.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

class REGRESSIONImpl final : public SingleLineImpl {
public:
    REGRESSIONImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::TICK, "Trend"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrLinReg", "widthLinReg", "styleLinReg", 0xFF0000, {"param_line_name"}},
        .streamId = "Regression",
    };

    void prepareLine() override { addLine(mN); }

    void Update(int p) override {
        if (p >= mLine.first()) mLine.set(p, mathex::lreg(source(), rangeTo(p, mN)));
    }
};

}  // namespace

IndicatorImplPtr createREGRESSION() { return std::make_unique<REGRESSIONImpl>(); }

}  // namespace indicators::overlays
