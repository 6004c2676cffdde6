// Buys when a fast moving average crosses over a slow one, and sells when it crosses under it.
#include "indicators/engine/Crossings.h"
#include "indicators/strategies/Strategies.h"

namespace indicators::strategies {

namespace {

class MACROSSImpl final : public SignalStrategyImpl {
    static constexpr Alternative methods[]{{"MVA"}, {"EMA"}, {"LWMA"}};

public:
    MACROSSImpl() : SignalStrategyImpl("t1") {}

private:
    void addOwnParameters(LuaParametersMetaDataBridge& declared) const override {
        declared.addInteger({"FastN", 5}, {"R_FastN"})
            .addInteger({"SlowN", 20}, {"R_SlowN"})
            .addString("Method", "MVA", methods, {"R_Method"});
    }

    void Prepare() override {
        const int fast = parameters().getPeriods("FastN");
        const int slow = parameters().getPeriods("SlowN");
        require(fast < slow, "R_MvaParamError");
        watch();
        mFast = create(parameters().getString("Method"), pricesOf(watched()), {fast}).data();
        mSlow = create(parameters().getString("Method"), pricesOf(watched()), {slow}).data();
        nameWith({"FastN", "SlowN"});
    }

    std::string_view signalAt(int p) override {
        if (crossesOver({mFast, p}, {mSlow, p})) return "R_BUY";
        return crossesUnder({mFast, p}, {mSlow, p}) ? "R_SELL" : "";
    }

    Stream mFast, mSlow;
};

}  // namespace

StrategyImplPtr createMACROSS() { return std::make_unique<MACROSSImpl>(); }

}  // namespace indicators::strategies
