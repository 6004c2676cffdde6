// The number of trades in each bar.
#include "indicators/oscillators/MarketVolumeImpl.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Declares one colour parameter, creates one bar stream in Prepare and copies the trade count of a
// period into it in write. The stream must exist before write is called.
class TRANSACTIONSImpl final : public MarketVolumeImpl {
    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(kind).addGroup(GROUP_STYLE).addColor("clr", 0xA80000, {"color", "color_description"});
    }

    void Prepare() override {
        prepareCommon("Transactions");
        mBars = addVolumeStream("t", "Transactions", LineType::BAR, {"clr"});
    }

    void write(int p, const MarketVolumePeriod* volumes) override {
        // The count is stored unscaled. A null pointer stores nothing, so missing volumes do not
        // show up as 0 trades.
        if (volumes) mBars.set(p, volumes->transactions);
    }

    Output mBars;
};

}  // namespace

IndicatorImplPtr createTRANSACTIONS() { return std::make_unique<TRANSACTIONSImpl>(); }

}  // namespace indicators::oscillators
