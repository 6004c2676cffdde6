// The stochastic oscillator with a choice of averages: %K smooths the raw position, %D smooths %K.
#include "indicators/oscillators/Oscillators.h"
#include "indicators/oscillators/StochasticBase.h"

namespace indicators::oscillators {

namespace {

// Adds the slowing and signal periods and a choice of average for each line to the parameters of
// the base class. Prepare reads them back, builds the name and passes them to addLines, and the
// base class computes both lines.
class STOCHASTICImpl final : public StochasticBase {
    // The first string of each pair reaches addLines as the id of the indicator to create, so a
    // new entry needs an id that `create` accepts.
    static constexpr Alternative averages[]{{"MVA", "param_MVAT_MVA_name"}, {"EMA", "param_MVAT_EMA_name"}};

    void Init(LuaIndicatorBridge& indicator) const override {
        addStyle(addCalculation(indicator)
                     .addInteger({"SD", 3, 2, 1000})
                     .addInteger({"D", 3, 2, 1000})
                     .addString("MVAT_K", "MVA", averages)
                     .addString("MVAT_D", "MVA", averages));
    }

    void Prepare() override {
        const int slowing = parameters().getPeriods("SD");
        const int signal = parameters().getPeriods("D");
        const auto kAverage = parameters().getString("MVAT_K");
        const auto dAverage = parameters().getString("MVAT_D");
        // The name lists the signal period before the slowing.
        name(", ", {parameters().getPeriods("K"), signal, slowing, kAverage, dAverage});
        addLines({kAverage, slowing}, {dAverage, signal});
    }
};

}  // namespace

IndicatorImplPtr createSTOCHASTIC() { return std::make_unique<STOCHASTICImpl>(); }

}  // namespace indicators::oscillators
