// The Bollinger band around an average of a chosen method.
#include <algorithm>

#include "indicators/overlays/AverageMethod.h"
#include "indicators/overlays/BollingerImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

class ABBImpl final : public BollingerImpl {
    void Init(LuaIndicatorBridge& indicator) const override {
        auto methods = averageMethodChoices();
        std::erase_if(methods, [](const Alternative& method) { return method.value == "KAMA"; });
        addStyle(addCalculation(indicator).addString("Method", "MVA", methods));
    }

    void Prepare() override {
        readParameters();
        const auto method = parameters().getString("Method");
        name(", ", {mN, mDeviations, method});
        // The values match the order in which AVERAGES declares its calculation parameters:
        // Method, then Period.
        mAverage = create("AVERAGES", source(), {method, mN});
        // Bands need both a middle value and mN earlier source periods. For mN = 20 and a source
        // from 0, MVA starts at 19, so the bands start at 20; Wilder starts at 38 and decides the
        // start itself.
        addBands(std::max(mAverage.first(), source().first() + mN));
    }

    double middle(int p) override { return mAverage.compute(p); }

    Nested mAverage;
};

}  // namespace

IndicatorImplPtr createABB() { return std::make_unique<ABBImpl>(); }

}  // namespace indicators::overlays
