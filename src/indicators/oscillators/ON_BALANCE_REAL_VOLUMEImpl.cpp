// On balance volume over the traded volume. A bar without a record leaves the line where it is.
#include "indicators/oscillators/MarketVolumeImpl.h"
#include "indicators/oscillators/OnBalance.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

class ON_BALANCE_REAL_VOLUMEImpl final : public MarketVolumeImpl {
    void Init(LuaIndicatorBridge& indicator) const override { declareLine(indicator); }

    void Prepare() override {
        prepareCommon("On Balance Real Volume");
        mLine = addVolumeStream("obv", "On Balance Real Volume", LineType::LINE, line);
    }

    void write(int p, const MarketVolumePeriod* volumes) override {
        mLine.set(p, onBalance(mLine, p, source().close, volumes ? toThousands(volumes->volume) : 0));
    }

    Output mLine;
};

}  // namespace

IndicatorImplPtr createON_BALANCE_REAL_VOLUME() { return std::make_unique<ON_BALANCE_REAL_VOLUMEImpl>(); }

}  // namespace indicators::oscillators
