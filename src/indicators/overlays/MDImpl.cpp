// The McGinley Dynamic: an average that follows falling closes faster than rising ones.
#include <cmath>

#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Each value builds on the previous one in the line itself, so bars must be calculated in order.
class MDImpl final : public SingleLineImpl {
public:
    MDImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::BAR, "Trend"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrMD", "widthMD", "styleMD", 0x00FFFF, {"param_MD_line_name"}},
        .streamId = "MD",
    };

    void prepareLine() override { addLine(1); }

    void Update(int p) override {
        if (p < mLine.first()) return;
        const double close = source().close[p];
        // The first value is the close itself, as the distance is then 0.
        const double previous = mLine.hasData(p - 1) ? mLine[p - 1] : close;
        // With N = 14 and a previous value of 100, a close of 110 adds about 0.81, while one of 90
        // takes off about 1.81.
        mLine.set(p, previous + (close - previous) / (0.6 * mN * std::pow(close / previous, 4)));
    }
};

}  // namespace

IndicatorImplPtr createMD() { return std::make_unique<MDImpl>(); }

}  // namespace indicators::overlays
