// Buys when the commodity channel index rises through 100, and sells when it falls through -100.
#include "indicators/strategies/Strategies.h"

namespace indicators::strategies {

namespace {

class CCIImpl final : public SignalStrategyImpl {
    void addOwnParameters(LuaParametersMetaDataBridge& declared) const override {
        declared.addInteger({"CCIN", 14, 2, 200}, {"R_CCIN"});
    }

    void Prepare() override {
        watch("R_SrcErr");
        mCci = create("CCI", watched(), {parameters().getPeriods("CCIN")}).data();
        nameWith({"CCIN"});
    }

    std::string_view signalAt(int p) override { return levelSignal(mCci, p, 100, -100); }

    Stream mCci;
};

}  // namespace

StrategyImplPtr createCCI() { return std::make_unique<CCIImpl>(); }

}  // namespace indicators::strategies
