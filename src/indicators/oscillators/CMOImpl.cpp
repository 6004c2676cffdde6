// The Chande momentum oscillator: (up moves - down moves) / (up moves + down moves) over P periods, in percent.
// A window without any move has no value.
#include <cmath>

#include "indicators/engine/SingleLineImpl.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

class CMOImpl final : public SingleLineImpl {
public:
    CMOImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = oscillator(RequiredSource::TICK, "Classic Oscillators"),
        .periods = {"P", 9},
        .line = {"CMO_color", "CMO_width", "CMO_style", 0x0000FF, {"param_CMO_line_name"}},
        .streamId = "CMO",
    };

    void prepareLine() override {
        mMove = addInternalStream(source().first() + 1);
        addLine(mN + 1, 2);
        for (const int level : {100, 0, -100}) mLine->addLevel(level);
    }

    void Update(int p) override {
        const auto& x = source();
        if (p >= mMove.first()) mMove.set(p, std::abs(x[p] - x[p - 1]));
        if (p >= mLine.first()) mLine.set(p, (x[p] - x[p - mN]) / mathex::sum(mMove, rangeTo(p, mN)) * 100);
    }

    Output mMove;
};

}  // namespace

IndicatorImplPtr createCMO() { return std::make_unique<CMOImpl>(); }

}  // namespace indicators::oscillators
