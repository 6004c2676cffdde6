// The fast stochastic: %K is the raw position, %D its simple average.
#include "indicators/oscillators/Oscillators.h"
#include "indicators/oscillators/StochasticBase.h"

namespace indicators::oscillators {

namespace {

class SFKImpl final : public StochasticBase {
    void Init(LuaIndicatorBridge& indicator) const override {
        addStyle(addCalculation(indicator).addInteger({"D", 5, 2, 1000}));
    }

    void Prepare() override {
        const int signal = parameters().getPeriods("D");
        name(", ", {parameters().getPeriods("K"), signal});
        addLines({"MVA", 1}, {"MVA", signal});
    }
};

}  // namespace

IndicatorImplPtr createSFK() { return std::make_unique<SFKImpl>(); }

}  // namespace indicators::oscillators
