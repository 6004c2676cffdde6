// The average true range: the mean of the last N true ranges.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/oscillators/Oscillators.h"
#include "indicators/oscillators/TrueRange.h"

namespace indicators::oscillators {

namespace {

// Stores each bar's true range in an internal stream and draws the plain mean of its last N
// values. The two steps have separate start bars, because the ranges must be collected before the
// line can begin.
class ATRImpl final : public SingleLineImpl {
public:
    ATRImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = oscillator(RequiredSource::BAR, "Volatility"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrATR", "widthATR", "styleATR", 0x00FF00, {"param_ATR_line_name"}},
        .streamId = "ATR",
    };

    void prepareLine() override {
        // A true range needs the previous close, so the source's first bar has none.
        mRange = addInternalStream(source().first() + 1);
        addLine(mN + 1, pricePrecision());
    }

    void Update(int p) override {
        // Must be written before the mean is taken, as the window ends at p.
        if (p >= mRange.first()) mRange.set(p, trueRange(source(), p));
        if (p >= mLine.first()) mLine.set(p, mathex::avg(mRange, rangeTo(p, mN)));
    }

    Output mRange;
};

}  // namespace

IndicatorImplPtr createATR() { return std::make_unique<ATRImpl>(); }

}  // namespace indicators::oscillators
