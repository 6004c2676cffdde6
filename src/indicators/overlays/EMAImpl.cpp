// The exponential moving average. Each new value moves it by 2 / (N + 1) of the distance.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Keeps the running average in an internal stream from the first source bar and copies it to the
// visible line once the warm-up is over.
class EMAImpl final : public SingleLineImpl {
public:
    EMAImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::TICK, "Moving Averages"),
        .periods = {"N", 10, 2, 10000},
        .line = {"clrEMA", "widthEMA", "styleEMA", 0x00FF00, {"param_EMA_line_name"}},
        .streamId = "EMA",
        .separator = ",",
    };

    void prepareLine() override {
        // The recursion needs its own values from before the visible line starts, so they cannot
        // be kept in mLine.
        mAverage = addInternalStream();
        addLine(mathex::exponentialWarmUp(mN));
    }

    void Update(int p) override {
        if (p < source().first()) return;
        const double average = mathex::exponential(mAverage, p, source()[p], mN);
        // Stored during the warm-up too, because the next bar continues from this value.
        mAverage.set(p, average);
        if (p >= mLine.first()) mLine.set(p, average);
    }

    Output mAverage;
};

}  // namespace

IndicatorImplPtr createEMA() { return std::make_unique<EMAImpl>(); }

}  // namespace indicators::overlays
