// The Bollinger band around the simple moving average.
#include "indicators/overlays/BollingerImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Only supplies the middle line; Update in the base class calls middle for the bar and adds the
// bands.
class BBImpl final : public BollingerImpl {
    void Init(LuaIndicatorBridge& indicator) const override { addStyle(addCalculation(indicator)); }

    void Prepare() override {
        readParameters();
        name(", ", {mN, mDeviations});
        // The first full window ends N - 1 bars in: with N = 20 and a source from 0, at bar 19.
        addBands(source().first() + mN - 1);
    }

    double middle(int p) override { return mathex::avg(source(), rangeTo(p, mN)); }
};

}  // namespace

IndicatorImplPtr createBB() { return std::make_unique<BBImpl>(); }

}  // namespace indicators::overlays
