// Buys when the RSI leaves the oversold zone, and sells when it leaves the overbought zone.
#include "indicators/strategies/Strategies.h"

namespace indicators::strategies {

namespace {

class RSIImpl final : public SignalStrategyImpl {
    void addOwnParameters(LuaParametersMetaDataBridge& declared) const override {
        declared.addInteger({"RSIN", 14, 2, 200}, {"R_RSIN"})
            .addInteger({"OS", 30, 1, 100}, {"R_OS"})
            .addInteger({"OB", 70, 1, 100}, {"R_OB"});
    }

    void Prepare() override {
        watch();
        mRsi = create("RSI", pricesOf(watched()), {parameters().getPeriods("RSIN")}).data();
        nameWith({"RSIN", "OS", "OB"});
    }

    std::string_view signalAt(int p) override {
        return levelSignal(mRsi, p, parameters().getInteger("OS"), parameters().getInteger("OB"));
    }

    Stream mRsi;
};

}  // namespace

StrategyImplPtr createRSI() { return std::make_unique<RSIImpl>(); }

}  // namespace indicators::strategies
