// The triangular moving average: the mean of a mean, each over a little more than half of N periods.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

class TMAImpl final : public SingleLineImpl {
public:
    TMAImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = overlay(RequiredSource::TICK, "Moving Averages"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrTMA", "widthTMA", "styleTMA", 0x00FFFF, {"param_TMA_line_name"}},
        .streamId = "TMA",
    };

    int length() const { return mN / 2 + 1; }

    void prepareLine() override {
        mMean = addInternalStream(source().first() + length());
        addLine(2 * length());
    }

    void Update(int p) override {
        if (p >= mMean.first()) mMean.set(p, mathex::avg(source(), rangeTo(p, length())));
        if (p >= mLine.first()) mLine.set(p, mathex::avg(mMean, rangeTo(p, length())));
    }

    Output mMean;
};

}  // namespace

IndicatorImplPtr createTMA() { return std::make_unique<TMAImpl>(); }

}  // namespace indicators::overlays
