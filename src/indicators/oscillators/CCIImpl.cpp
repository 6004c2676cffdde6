// The commodity channel index: the distance of the typical price from its mean, in units of its mean deviation.
#include "base/NumberText.h"
#include "indicators/engine/SingleLineImpl.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Measures how unusual the typical price is within its last N bars and draws it between
// configurable levels. The declaration supplies the parameters, prepareLine turns them into a
// name, a line and three levels, and Update computes each bar from the source alone.
class CCIImpl final : public SingleLineImpl {
public:
    CCIImpl() : SingleLineImpl(declaration) {}

private:
    static constexpr Declaration declaration{
        .kind = oscillator(RequiredSource::BAR, "Classic Oscillators"),
        .periods = {"N", 14, 2, 1000},
        .line = {"clrCCI", "widthCCI", "styleCCI", 0x20C4FF, {"param_CCI_line_name"}},
        .streamId = "CCI",
        .levels = LevelParameters{100, -100, -1000, 1000, 0x60608A},
    };

    void prepareLine() override {
        // The dereference relies on the levels given in the declaration above.
        const auto levels = readLevels(*declaration.levels);
        instance().setName("CCI(" + source().typical.name() + ", " + base::toText(mN) + ")");
        addLine(mN - 1, 2);
        mLine->addLevel(levels.oversold, levels.look);
        mLine->addLevel(0);
        mLine->addLevel(levels.overbought, levels.look);
    }

    void Update(int p) override {
        if (p < mLine.first()) return;
        const auto& price = source().typical;
        const double deviation = mathex::meandev(price, rangeTo(p, mN));
        // Example: a price of 103, a mean of 100 and a mean deviation of 2 give 3 / 0.03 = 100. If
        // all prices of the window are equal the deviation is 0, and so is the result.
        mLine.set(p, deviation == 0 ? 0 : (price[p] - mathex::avg(price, rangeTo(p, mN))) / (deviation * 0.015));
    }
};

}  // namespace

IndicatorImplPtr createCCI() { return std::make_unique<CCIImpl>(); }

}  // namespace indicators::oscillators
