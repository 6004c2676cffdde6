// The adaptive RSI average: the further the RSI is from 50, the faster it follows the close.
#include <cmath>

#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

class ARSIImpl final : public SingleLineImpl {
public:
    ARSIImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::BAR, "Trend"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrARSI", "widthARSI", "styleARSI", 0xFF0000, {"param_ARSI_line_name"}},
        .streamId = "ARSI",
    };

    void prepareLine() override {
        mRsi = create("RSI", source().close, {mN});
        addLine(mN + 1);
    }

    void Update(int p) override {
        if (p < mLine.first()) return;
        // Maps the distance of the RSI from 50 to a factor from 0 to 1: 50 gives 0 and the line
        // stands still, 80 gives 0.6, and 0 or 100 gives 1, which puts the line on the close.
        const double k = std::abs(mRsi.compute(p) / 100 - 0.5) * 2;
        const double close = source().close[p];
        // Without an earlier value the close stands in, so the difference below is 0 and the line
        // starts at the close. After that, previous 100, close 110 and k = 0.6 give 106.
        const double previous = mLine.hasData(p - 1) ? mLine[p - 1] : close;
        mLine.set(p, previous + k * (close - previous));
    }

    Nested mRsi;
};

}  // namespace

IndicatorImplPtr createARSI() { return std::make_unique<ARSIImpl>(); }

}  // namespace indicators::overlays
