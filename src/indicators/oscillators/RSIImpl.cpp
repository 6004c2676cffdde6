// The relative strength index: the share of the gains among all moves, both smoothed over N periods.
#include <algorithm>

#include "indicators/engine/SingleLineImpl.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

class RSIImpl final : public SingleLineImpl {
public:
    RSIImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = oscillator(RequiredSource::TICK, "Classic Oscillators"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrRSI", "widthRSI", "styleRSI", 0xFF0000, {"param_RSI_line_name"}},
        .streamId = "RSI",
        .levels = LevelParameters{70, 30, 0, 100},
    };

    void prepareLine() override {
        const auto levels = readLevels(*declaration.levels);
        mGain = addInternalStream();
        mLoss = addInternalStream();
        addLine(mN, 2);
        mLine->addLevel(0);
        mLine->addLevel(levels.oversold, levels.look);
        mLine->addLevel(50);
        mLine->addLevel(levels.overbought, levels.look);
        mLine->addLevel(100);
    }

    void Update(int p) override {
        if (p < mLine.first()) return;
        // The first averages are the means of N moves. Later ones count the previous average N - 1 times.
        const bool continues = mGain.hasData(p - 1);
        double gain = continues ? mGain[p - 1] * (mN - 1) : 0;
        double loss = continues ? mLoss[p - 1] * (mN - 1) : 0;
        for (int i = continues ? p : p - mN + 1; i <= p; ++i) {
            const double move = source()[i] - source()[i - 1];
            gain += std::max(move, 0.0);
            loss += std::max(-move, 0.0);
        }
        mGain.set(p, gain / mN);
        mLoss.set(p, loss / mN);
        mLine.set(p, gain + loss == 0 ? 50 : 100 * gain / (gain + loss));
    }

    Output mGain, mLoss;
};

}  // namespace

IndicatorImplPtr createRSI() { return std::make_unique<RSIImpl>(); }

}  // namespace indicators::oscillators
