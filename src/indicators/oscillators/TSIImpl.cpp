// The true strength index: the change of the source as a percentage of its absolute change, both smoothed twice.
#include <cmath>

#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Splits each move of the source into a signed and an absolute stream and sends both through the
// same chain of two EMAs. Update feeds the inputs first, then computes both chains and stores
// their ratio. Prepare builds the two chains alike, so their values at a period carry the same
// weights and can be compared.
class TSIImpl final : public IndicatorImpl {
    static constexpr LineParameters line{"clrTSI", "widthTSI", "styleTSI", 0xFF0000, {"param_TSI_line_name"}};

    struct Smoothing {
        Output input;
        Nested once, twice;

        // The second average reads the data of the first, so the first must be brought up to the
        // period before the second is computed.
        double compute(int p) {
            once.update(p);
            return twice.compute(p);
        }
    };

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::TICK, "Oscillators"))
            .addGroup(GROUP_CALC)
            .addInteger({"N", 7, 2, 1000})
            .addInteger({"M", 14, 2, 1000})
            .addGroup(GROUP_STYLE)
            .addLine(line);
    }

    void Prepare() override {
        const int n = parameters().getPeriods("N");
        const int m = parameters().getPeriods("M");
        name(", ", {n, m});
        for (auto* smoothing : {&mChange, &mSize}) {
            // A change needs the period before it, so the inputs start one period after the
            // source.
            smoothing->input = addInternalStream(source().first() + 1);
            smoothing->once = create("EMA", smoothing->input, {n});
            smoothing->twice = create("EMA", smoothing->once.data(), {m});
        }
        // Both chains use the same periods, so the start of one holds for the other.
        mLine = addStream({.id = "TSI", .line = line, .first = mChange.twice.first(), .precision = 2});
    }

    void Update(int p) override {
        if (p < mChange.input.first()) return;
        const double change = source()[p] - source()[p - 1];
        mChange.input.set(p, change);
        mSize.input.set(p, std::abs(change));
        // The inputs above are stored even before the line starts, because the averages need those
        // early changes.
        if (p < mLine.first()) return;
        const double momentum = mChange.compute(p);
        const double size = mSize.compute(p);
        // A smoothed change of 2 and a smoothed size of 5 give 40. The size is 0 when the source
        // has not moved, and the line then gets 0 instead of a division by zero.
        mLine.set(p, size == 0 ? 0 : 100 * momentum / size);
    }

    Smoothing mChange, mSize;
    Output mLine;
};

}  // namespace

IndicatorImplPtr createTSI() { return std::make_unique<TSIImpl>(); }

}  // namespace indicators::oscillators
