// Buys when a line of the stochastic leaves the oversold zone, and sells when it leaves the overbought zone.
#include "indicators/strategies/Strategies.h"

namespace indicators::strategies {

namespace {

class STOCHImpl final : public SignalStrategyImpl {
    // No indicator has the id "MT", so choosing it fails.
    static constexpr Alternative kAverages[]{{"MVA"}, {"EMA"}, {"MT", "MetaTrader"}};
    static constexpr Alternative dAverages[]{{"MVA"}, {"EMA"}};
    static constexpr Alternative lines[]{{"K", "%K"}, {"D", "%D"}};

    void addOwnParameters(LuaParametersMetaDataBridge& declared) const override {
        declared.addInteger({"K", 5, 2, 1000}, {"R_K"})
            .addInteger({"D", 3, 1, 1000}, {"R_D"})
            .addInteger({"SD", 3, 1, 1000}, {"R_SD"})
            .addString("A1", "MVA", kAverages, {"R_A1"})
            .addString("A2", "MVA", dAverages, {"R_A2"})
            .addString("L", "K", lines, {"R_L"})
            .addInteger({"OS", 20, 1, 100}, {"R_OS"})
            .addInteger({"OB", 80, 1, 100}, {"R_OB"});
    }

    void Prepare() override {
        watch("R_CandleError");
        const auto& given = parameters();
        // The indicator declares K, SD, D: this strategy's D smooths %K, and its SD is the length of %D.
        const auto stochastic = create("STOCHASTIC", watched(),
                                       {given.getPeriods("K"), given.getPeriods("D"), given.getPeriods("SD"),
                                        given.getString("A1"), given.getString("A2")});
        mLine = stochastic.getStreamById(given.getString("L") == "K" ? "K" : "D");
        nameWith({"K", "D", "SD", "A1", "A2", "OS", "OB"});
    }

    std::string_view signalAt(int p) override {
        return levelSignal(mLine, p, parameters().getInteger("OS"), parameters().getInteger("OB"));
    }

    Stream mLine;
};

}  // namespace

StrategyImplPtr createSTOCH() { return std::make_unique<STOCHImpl>(); }

}  // namespace indicators::strategies
