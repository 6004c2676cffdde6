// The slow stochastic: %K is the simple average of the raw position, %D the simple average of %K.
#include "indicators/oscillators/Oscillators.h"
#include "indicators/oscillators/StochasticBase.h"

namespace indicators::oscillators {

namespace {

class SSDImpl final : public StochasticBase {
    void Init(LuaIndicatorBridge& indicator) const override {
        addStyle(addCalculation(indicator).addInteger({"SD", 3, 2, 1000}).addInteger({"D", 3, 2, 1000}));
    }

    void Prepare() override {
        const int slowing = parameters().getPeriods("SD");
        const int signal = parameters().getPeriods("D");
        name(", ", {parameters().getPeriods("K"), signal, slowing});
        addLines({"MVA", slowing}, {"MVA", signal});
    }
};

}  // namespace

IndicatorImplPtr createSSD() { return std::make_unique<SSDImpl>(); }

}  // namespace indicators::oscillators
