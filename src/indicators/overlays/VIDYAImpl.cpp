// Chande's variable index dynamic average: an exponential average whose factor is scaled by the momentum.
#include <cmath>

#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

class VIDYAImpl final : public SingleLineImpl {
public:
    VIDYAImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::TICK, "Moving Averages"),
        .periods = {"P", 9},
        .line = {"V_color", "V_width", "V_style", 0x0000FF, {"param_VIDYA_line_name"}},
        .streamId = "V",
    };

    void prepareLine() override {
        mMove = addInternalStream(source().first() + 1);
        addLine(mN + 1);
    }

    void Update(int p) override {
        const auto& x = source();
        if (p >= mMove.first()) mMove.set(p, std::abs(x[p] - x[p - 1]));
        if (p < mLine.first()) return;

        // (up moves - down moves) / (up moves + down moves). Without any move the average stays where it is.
        const double moves = mathex::sum(mMove, rangeTo(p, mN));
        const double momentum = moves == 0 ? 0 : std::abs(x[p] - x[p - mN]) / moves;
        const double k = 2.0 / (mN + 1) * momentum;
        mLine.set(p, mLine.hasData(p - 1) ? k * x[p] + (1 - k) * mLine[p - 1] : x[p]);
    }

    Output mMove;
};

}  // namespace

IndicatorImplPtr createVIDYA() { return std::make_unique<VIDYAImpl>(); }

}  // namespace indicators::overlays
