// Key reversal: sells when a bar makes a new high but closes lower, and buys when it makes a new low but closes
// higher.
#include "indicators/engine/Statistics.h"
#include "indicators/strategies/Strategies.h"

namespace indicators::strategies {

namespace {

class KEYREVImpl final : public SignalStrategyImpl {
    void addOwnParameters(LuaParametersMetaDataBridge& declared) const override {
        declared.addInteger({"N", 3, 1, 200}, {"R_N"});
    }

    void Prepare() override {
        watch("R_SrcErr");
        mN = parameters().getPeriods("N");
        nameWith({"N"});
    }

    std::string_view signalAt(int p) override {
        if (p <= mN) return "";
        const auto& bars = watched();
        const auto [low, high] = mathex::minmax(bars, rangeTo(p - 1, mN));
        if (bars.high[p] > high.value && bars.close[p] < bars.close[p - 1]) return "R_SELL";
        return bars.low[p] < low.value && bars.close[p] > bars.close[p - 1] ? "R_BUY" : "";
    }

    int mN = 0;
};

}  // namespace

StrategyImplPtr createKEYREV() { return std::make_unique<KEYREVImpl>(); }

}  // namespace indicators::strategies
