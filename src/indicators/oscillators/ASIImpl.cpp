// The accumulation swing index: the running sum of Wilder's swing index.
#include <algorithm>
#include <cmath>

#include "indicators/oscillators/Oscillators.h"
#include "indicators/oscillators/TrueRange.h"

namespace indicators::oscillators {

namespace {

// Scores each bar against the one before it and adds the score to a running sum. swingIndex
// computes the score from prices alone, and Update adds it to the previous value of the line, so
// computing a bar again does not count it twice.
class ASIImpl final : public IndicatorImpl {
    static constexpr LineParameters line{"clrASI", "widthASI", "styleASI", 0xFF0000, {"param_ASI_line_name"}};

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::BAR, "Swing"))
            .addGroup(GROUP_CALC)
            .addInteger({"T", 300, 2, 1000})
            .addGroup(GROUP_STYLE)
            .addLine(line);
    }

    void Prepare() override {
        name();
        // T is given in pips: 300 pips of 0.0001 make a limit move of 0.03.
        mLimitMove = parameters().getInteger("T") * source().pipSize();
        mLine =
            addStream({.id = "ASI", .line = line, .first = source().first() + 1, .precision = pricePrecision()});
    }

    void Update(int p) override {
        // The sum starts from 0 on the first bar, which is the source's second because the score
        // needs a previous bar.
        if (p >= mLine.first()) mLine.set(p, (mLine.hasData(p - 1) ? mLine[p - 1] : 0) + swingIndex(p));
    }

    double swingIndex(int p) const {
        const auto& bars = source();
        const double close = bars.close[p];
        const double previousClose = bars.close[p - 1];
        const double previousBody = previousClose - bars.open[p - 1];

        const double move = close - previousClose + 0.5 * (close - bars.open[p]) + 0.25 * previousBody;
        const double reach =
            std::max(std::abs(bars.high[p] - previousClose), std::abs(bars.low[p] - previousClose));
        // Non-zero only if the previous close lies outside this bar; at most one of the two
        // differences is then positive.
        const double gap = std::max({previousClose - bars.high[p], bars.low[p] - previousClose, 0.0});
        const double range = trueRange(bars, p) - 0.5 * gap + 0.25 * std::abs(previousBody);
        // Example: previous open and close 10, then open 11, high 13, low 11, close 12. The move
        // is 2.5, the reach 3, the gap 1 and the range 3 - 0.5 = 2.5; a limit move of 30 gives 50
        // * 2.5 * 0.1 / 2.5 = 5.
        return range == 0 ? 0 : 50 * move * (reach / mLimitMove) / range;
    }

    double mLimitMove = 0;  // as a price
    Output mLine;
};

}  // namespace

IndicatorImplPtr createASI() { return std::make_unique<ASIImpl>(); }

}  // namespace indicators::oscillators
