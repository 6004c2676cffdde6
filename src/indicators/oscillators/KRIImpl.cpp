// The Kairi relative index: the distance of the close from its mean, in percent.
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// The base class receives the declaration of period and line. What is left here is to add the line
// and to compute its value for a bar.
class KRIImpl final : public SingleLineImpl {
public:
    KRIImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = oscillator(RequiredSource::BAR, "Oscillators"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrKRI", "widthKRI", "styleKRI", 0xFFFF00, {"param_KRI_line_name", "param_KRI_line_name"}},
        .streamId = "KRI",
    };

    void prepareLine() override { addLine(mN + 1, pricePrecision()); }

    void Update(int p) override {
        if (p < mLine.first()) return;
        // The mean covers mN closes and includes the bar itself.
        const double mean = mathex::avg(source().close, rangeTo(p, mN));
        // A close of 102 over a mean of 100 gives 2, and a close of 99 gives -1.
        mLine.set(p, 100 * (source().close[p] - mean) / mean);
    }
};

}  // namespace

IndicatorImplPtr createKRI() { return std::make_unique<KRIImpl>(); }

}  // namespace indicators::oscillators
