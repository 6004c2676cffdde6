// Buys when MACD's signal line crosses over zero, and sells when it crosses under zero.
#include "indicators/strategies/Strategies.h"

namespace indicators::strategies {

namespace {

class MACDImpl final : public SignalStrategyImpl {
    void addOwnParameters(LuaParametersMetaDataBridge& declared) const override {
        declared.addInteger({"SN", 12, 1, 200}, {"R_SN"})
            .addInteger({"LN", 26, 1, 200}, {"R_LN"})
            .addInteger({"IN", 9, 1, 200}, {"R_IN"});
    }

    void Prepare() override {
        watch();
        const auto periods = [&](std::string_view id) { return parameters().getPeriods(id); };
        mSignalLine = create("MACD", pricesOf(watched()), {periods("SN"), periods("LN"), periods("IN")})
                          .getStreamById("SIGNAL");
        nameWith({"SN", "LN", "IN"});
    }

    std::string_view signalAt(int p) override { return levelSignal(mSignalLine, p, 0, 0); }

    Stream mSignalLine;
};

}  // namespace

StrategyImplPtr createMACD() { return std::make_unique<MACDImpl>(); }

}  // namespace indicators::strategies
