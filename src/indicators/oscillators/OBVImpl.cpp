// On balance volume: a running sum of the volume, added when the close rises and subtracted when it falls.
#include "indicators/oscillators/OnBalance.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

class OBVImpl final : public IndicatorImpl {
    static constexpr LineParameters line{"clrV", "widthV", "styleV", 0x4169E1, {"param_V_line_name"}};

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::BAR, "Volume Indicators")).addGroup(GROUP_STYLE).addLine(line);
    }

    void Prepare() override {
        require(source().supportsVolume(), "assert_hasVolume");
        name();
        mLine = addStream({.id = "OBV", .line = line, .first = source().first(), .precision = 0});
    }

    void Update(int p) override {
        if (p >= mLine.first()) mLine.set(p, onBalance(mLine, p, source().close, source().volume[p]));
    }

    Output mLine;
};

}  // namespace

IndicatorImplPtr createOBV() { return std::make_unique<OBVImpl>(); }

}  // namespace indicators::oscillators
