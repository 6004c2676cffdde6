// What the shift indicators make of the outputs of the indicator they wrap.
#include "indicators/IndicatorFixture.h"
#include "indicators/outputs/IndicatorOutputGroupCandle.h"

namespace indicators {
namespace {

// Wraps a one-period MVA or HA in SHIFT_I over one five-bar history and checks where the shifted
// values land and whose they are.
class ShiftTest : public IndicatorFixture {
protected:
    std::shared_ptr<prices::HistoryBar> history = barsOf(sample::barsOfCloses({1, 2, 9, 4, 5}));
};

TEST_F(ShiftTest, TheNestedListHoldsTheValuesOfTheWrappedIndicator) {
    const auto profile = IndicatorFactory::findInCurrent("SHIFT_I");
    // A one-period average equals the close, so the wrapped output is 1, 2, 9, 4, 5 and a
    // misplaced value shows.
    const auto shiftedCloses = [&](std::string_view words) {
        auto values = valuesOf(profile->getParameters(), words);
        values.findValue("paramIndicator")
            ->setValues(valuesOf(IndicatorFactory::findInCurrent("MVA")->getParameters(), "N=1"));
        const auto instance = profile->createInstance(history, host, values).value();
        instance->update(false);
        EXPECT_EQ(instance->source(), history);
        return instance->getOutput(0);
    };

    const auto later = shiftedCloses("paramPeriodShift=2");
    EXPECT_EQ(valuesOf(later), (Values{{}, {}, 1, 2, 9, 4, 5}));
    // The end is exclusive: position 4 holds the 9, positions 0 to 3 at most 2.
    EXPECT_EQ(later->getIntervalMaximum(0, 4), 2);
    EXPECT_EQ(later->info(), prices::HistoryInfo(prices::HistorySourceType::INDIOUTPUT, "SHIFT_I", "MVA"));

    const auto earlier = shiftedCloses("paramPeriodShift=-3 paramRateShift=1000");
    EXPECT_EQ(valuesOf(earlier), (Values{4.1, 5.1}));
    // Shifted by -3, the 9 lies at position -1, so 5.1 wins over 9.1.
    EXPECT_EQ(earlier->getIntervalMaximum(-5, 9), 5.1) << "what has fallen off the front does not count";
    // A huge shift is held at -1000.
    EXPECT_EQ(shiftedCloses("paramPeriodShift=-2000000000")->getExtent(), -1000);
}

TEST_F(ShiftTest, CandlesAreShiftedAndBelongToTheShiftInstance) {
    const auto plain = compute("HA", history);
    const auto shifted = compute("SHIFT_I paramIndicator=HA paramPeriodShift=1 paramRateShift=100", history);
    const auto candles = std::dynamic_pointer_cast<IndicatorOutputGroupCandle>(shifted->groups().at(0));
    // Position 4 moves to 5, one past the last bar, and a rate shift of 100 adds 0.01.
    EXPECT_DOUBLE_EQ(candles->getMedianRaw()[5],
                     static_cast<IndicatorOutputGroupCandle&>(*plain->groups()[0]).getMedian(4) + 0.01);
    EXPECT_EQ(compute("ATR", candles)->sourceIndicator(), shifted);
}

}  // namespace
}  // namespace indicators
