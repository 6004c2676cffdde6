// The mean volume of a trade in each bar. A bar without trades has no value.
#include "indicators/oscillators/MarketVolumeImpl.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

class MARKET_MOVERS_INDEXImpl final : public MarketVolumeImpl {
    void Init(LuaIndicatorBridge& indicator) const override { declareLine(indicator); }

    void Prepare() override {
        prepareCommon("Market Movers Index");
        mLine = addVolumeStream("t", "Market Movers Index", LineType::LINE, line);
    }

    void write(int p, const MarketVolumePeriod* volumes) override {
        if (volumes) mLine.set(p, volumes->volume / volumes->transactions);
    }

    Output mLine;
};

}  // namespace

IndicatorImplPtr createMARKET_MOVERS_INDEX() { return std::make_unique<MARKET_MOVERS_INDEXImpl>(); }

}  // namespace indicators::oscillators
