// The volume traded in each bar, to the nearest thousand.
#include "indicators/oscillators/MarketVolumeImpl.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Declares one colour parameter, creates one bar stream in Prepare and fills it period by period
// in write. Prepare has to run first, since write stores into the stream that it creates.
class REALVOLUMEImpl final : public MarketVolumeImpl {
    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(kind).addGroup(GROUP_STYLE).addColor("clr", 0x0060BF, {"color", "color_description"});
    }

    void Prepare() override {
        prepareCommon("Real Volume");
        mBars = addVolumeStream("v", "Real Volume", LineType::BAR, {"clr"});
    }

    void write(int p, const MarketVolumePeriod* volumes) override {
        // A null pointer stores nothing, so the period is not given a false volume of 0.
        if (volumes) mBars.set(p, toThousands(volumes->volume));
    }

    Output mBars;
};

}  // namespace

IndicatorImplPtr createREALVOLUME() { return std::make_unique<REALVOLUMEImpl>(); }

}  // namespace indicators::oscillators
