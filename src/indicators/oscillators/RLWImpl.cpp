// Larry Williams's %R: how far the close lies below the highest high of N bars, in percent of their range.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Declares its period, line and levels in one constant, which the constructor hands to the base
// class. prepareLine creates the line with its four levels, and Update then sets one value per
// period from the window of N bars that ends there. With a close inside that window's range the
// result lies between -100 and 0.
class RLWImpl final : public SingleLineImpl {
public:
    RLWImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = oscillator(RequiredSource::BAR, "Classic Oscillators"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrRLW", "widthRLW", "styleRLW", 0xFF0000, {"param_RLW_line_name"}},
        .streamId = "RLW",
        .label = "%R",
        .levels = LevelParameters{-20, -80, -100, 0},
    };

    void prepareLine() override {
        const auto levels = readLevels(*declaration.levels);
        addLine(mN, 2);
        mLine->addLevel(0);
        mLine->addLevel(levels.overbought, levels.look);
        mLine->addLevel(levels.oversold, levels.look);
        mLine->addLevel(-100);
    }

    void Update(int p) override {
        if (p < mLine.first()) return;
        const auto [low, high] = mathex::minmax(source(), rangeTo(p, mN));
        const double range = high.value - low.value;
        // With a high of 110, a low of 100 and a close of 104 the result is -100 * 6 / 10 = -60. A
        // window without any range would divide by zero and gets 0, the same value as a close at
        // the high.
        mLine.set(p, range == 0 ? 0 : -100 * (high.value - source().close[p]) / range);
    }
};

}  // namespace

IndicatorImplPtr createRLW() { return std::make_unique<RLWImpl>(); }

}  // namespace indicators::oscillators
