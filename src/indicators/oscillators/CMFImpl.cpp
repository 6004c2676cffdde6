// Chaikin money flow: the Accumulation/Distribution values of N bars, divided by their volume.
//
// Each bar counts with its own value, also where the A/D line accumulates them. Otherwise the result would depend
// on the first bar that is loaded.
#include "indicators/oscillators/Oscillators.h"
#include "indicators/oscillators/VolumeFlowImpl.h"

namespace indicators::oscillators {

namespace {

class CMFImpl final : public VolumeFlowImpl {
    static constexpr LineParameters line{"clrCMF", "widthCMF", "styleCMF", 0x808080, {"param_CHF_line_desc"}};

    void Init(LuaIndicatorBridge& indicator) const override {
        addFlowParameters(indicator.declare(oscillator(RequiredSource::BAR, "Volume Indicators"))
                              .addGroup(GROUP_CALC)
                              .addPeriods({"N", 21, 1, 1000}),
                          line);
    }

    void Prepare() override {
        mN = parameters().getPeriods("N");
        createFlow();
        name(",", {mN, flowName()});
        addOutput({.id = "CMF", .line = line, .first = source().first() + mN, .precision = 4});
    }

    double value(int p) override {
        const double volume = mathex::sum(source().volume, rangeTo(p, mN));
        return volume == 0 ? 0 : flow(p) / volume;
    }
    double flow(int p) const {
        const auto& line = mFlow.data();
        return accumulates() ? line[p] - line[p - mN] : mathex::sum(line, rangeTo(p, mN));
    }

    int mN = 0;
};

}  // namespace

IndicatorImplPtr createCMF() { return std::make_unique<CMFImpl>(); }

}  // namespace indicators::oscillators
