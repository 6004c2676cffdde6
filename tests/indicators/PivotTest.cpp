// The pivot levels, and how their reference history is requested.
#include "indicators/IndicatorFixture.h"
#include "indicators/elements/IIndicatorOutputElement.h"
#include "indicators/overlays/PivotLevels.h"

namespace indicators {
namespace {

using testing::IsEmpty;
using testing::SizeIs;

// Drives the pivot indicator against a server whose answers the tests give by hand. An indicator
// computed on an hourly chart requests daily reference bars, stays in its loading state until they
// arrive, then fills its outputs or draws its lines and asks for a repaint. Answers and failures
// are handled on the loop, so it must be advanced before a result can be seen. A day starts at
// 17:00, so a bar at 9:00 on the 12th belongs to the candle of the 11th and takes its levels from
// the bar of the 10th.
class PivotTest : public IndicatorFixture {
protected:
    static CivilTime march(int day, int hour) { return CivilTime::of(2024, 3, day, hour); }  // the 11th is a Monday

    // A daily bar, weekends included, from the evening of each of these days. Its pivot is the number of that day.
    void answer(int firstDay, int lastDay) {
        std::vector<prices::Ohlc> bars;
        // High and low lie 0.25 either side of the close, so the pivot equals the day and the
        // first Floor support is 2 * 7 - 7.25 = 6.75 for day 7.
        for (double day = firstDay; day <= lastDay; ++day) bars.push_back({day, day + 0.25, day - 0.25, day});
        host->server->answerAllFrom(sample::barsOf(bars, {.period = period("D1"), .start = march(firstDay, 17)}));
        loop.advance(0ms);
    }

    // The chart prices are random because the expected levels come from the daily bars alone. With
    // isAlive false the chart ends in the past, and the reference request gets an end too.
    static std::shared_ptr<prices::HistoryBar> chart(CivilTime start, int count, bool isAlive = true) {
        return barsOf(sample::randomBars(count, {.period = period("H1"), .start = start}), "H1", isAlive);
    }

    // The cast relies on the type given to findElement. The result is null if the line is not
    // drawn, and otherwise points at an object that the indicator owns.
    static const IIndicatorLine* line(const IndicatorInstanceRef& instance, int id) {
        return static_cast<IIndicatorLine*>(instance->elements().findElement(id, IndicatorElementType::Line).get());
    }

    static std::string label(const IndicatorInstanceRef& instance, int id) {
        const auto found = instance->elements().findElement(id, IndicatorElementType::Label);
        return found ? static_cast<IIndicatorLabel&>(*found).text() : "";
    }

    // Looks at the oldest request that is still unanswered, so it has to be read before answer is
    // called.
    const prices::HistoryRequest& request() const { return host->server->waiting.at(0).request; }
};

TEST(PivotLevelsTest, EachModeHasItsFormulas) {
    using enum overlays::PivotMode;
    // The order is the pivot, the supports S1 to S4 and the resistances R1 to R4. A level that a
    // mode does not have is 0, as S4 and R4 of Floor.
    const std::pair<overlays::PivotMode, overlays::PivotLevels> cases[]{
        {Pivot, {1.10067, 1.09633, 1.09067, 1.08067, 1.07067, 1.10633, 1.11067, 1.12067, 1.13067}},
        {Camarilla, {1.102, 1.10108, 1.10017, 1.09925, 1.0965, 1.10292, 1.10383, 1.10475, 1.1075}},
        {Woodie, {1.1015, 1.098, 1.0915, 1.088, 1.078, 1.108, 1.1115, 1.118, 1.128}},
        {Fibonacci, {1.10067, 1.09685, 1.09449, 1.09067, 1.08449, 1.10449, 1.10685, 1.11067, 1.11685}},
        {Floor, {1.10067, 1.09633, 1.09067, 1.08633, 0, 1.10633, 1.11067, 1.11633, 0}},
        {FibonacciR, {1.1, 1.09882, 1.09736, 1.095, 1.09228, 1.10118, 1.10264, 1.105, 1.10772}},
    };
    // The prices are high, low, close and an open that affects just Woodie: (1.105 + 1.095 + 2 *
    // 1.103) / 4 = 1.1015. The tolerance is half a unit of the fifth decimal, to which the
    // expected levels are rounded.
    for (const auto& [mode, levels] : cases)
        EXPECT_THAT(overlays::pivotLevels(mode, {1.105, 1.095, 1.102, 1.103}),
                    testing::Pointwise(testing::DoubleNear(5e-6), levels));
}

TEST_F(PivotTest, MondayTakesItsLevelsFromFriday) {
    const auto pivot = compute("PIVOT ShowMode=HIST CalcMode=Floor showR2=false", chart(march(11, 15), 4));
    EXPECT_TRUE(pivot->isLoading());
    ASSERT_THAT(host->server->waiting, SizeIs(1));
    // The day needed is the one from the evening of Thursday the 7th, and the request starts one
    // day before it. It has no end because the chart is alive.
    EXPECT_EQ(request().from, march(6, 17));
    EXPECT_EQ(request().to, std::nullopt);

    answer(1, 11);
    EXPECT_FALSE(pivot->isLoading());
    EXPECT_THAT(host->repainted, testing::ElementsAre(pivot.get()));
    EXPECT_EQ(pivot->getName(), "PIVOT(EUR/USD,Floor)");
    // Nine levels less the hidden R2 leave eight outputs.
    EXPECT_EQ(pivot->getOutputCount(), 8);
    // The bars at 15:00 and 16:00 still belong to Monday and skip the weekend bars 8 and 9 to
    // reach 7. From 17:00 the next day has begun, and its previous bar is 10.
    EXPECT_EQ(valuesOf(pivot->getOutput(0)), (Values{7, 7, 10, 10}));
    EXPECT_EQ(valuesOf(pivot->getOutput(1)), (Values{6.75, 6.75, 9.75, 9.75}));
    EXPECT_FALSE(pivot->getOutput(0)->getBreak(2));
    // Period 2 is the first of the new day, where the support steps from 6.75 to 9.75. The pivot
    // output has no break there.
    EXPECT_TRUE(pivot->getOutput(1)->getBreak(2));
    EXPECT_FALSE(pivot->getOutput(1)->getBreak(3));
    EXPECT_TRUE(pivot->getOutput(4)->isEmpty()) << "this mode has no S4";
    EXPECT_EQ(line(pivot, 4), nullptr);
    EXPECT_EQ(line(pivot, 6), nullptr);
}

TEST_F(PivotTest, DrawsTheLevelsOfTheCurrentCandle) {
    const auto pivot = compute("PIVOT CalcMode=FibonacciR LabelLoc=B ShowMP=true", chart(march(12, 9), 3));
    answer(1, 11);
    EXPECT_EQ(pivot->getOutputCount(), 0);
    // Without ShowMode=HIST there are no outputs, just elements: 15 levels with a line and a label
    // each.
    EXPECT_EQ(pivot->elements().length(), 2 * 15);
    const auto* support = line(pivot, 1);
    // In this mode the level is the low plus 0.382 of the range: 9.75 + 0.382 * 0.5 = 9.941.
    EXPECT_EQ(support->tooltip(), "0.382(9.941)");
    EXPECT_EQ(std::pair(support->fromDate(), support->toDate()), std::pair(march(11, 17), march(12, 17)));
    // The label exists under one of the two ids. If both had one, the joined text would be
    // "0.50.5".
    EXPECT_EQ(label(pivot, 109) + label(pivot, 9), "0.5");
    // M2 lies halfway between the first support and the pivot: (9.941 + 10) / 2 = 9.9705.
    EXPECT_EQ(line(pivot, 21)->tooltip(), "M2(9.9705)");
    EXPECT_EQ(line(pivot, 21)->style(), LineStyle::Dot);

    pivot->recalc();
    // A recalculation keeps the line object, so a pointer to it stays valid, and it reuses the
    // loaded reference.
    EXPECT_EQ(line(pivot, 1), support);
    EXPECT_THAT(host->server->waiting, IsEmpty());
}

TEST_F(PivotTest, AShiftedPivotShowsLinesThatArriveLater) {
    const auto shifted =
        compute("SHIFT_I paramIndicator=PIVOT paramPeriodShift=2 paramRateShift=5000", chart(march(11, 16), 9));
    EXPECT_TRUE(shifted->isLoading());
    EXPECT_EQ(shifted->elements().length(), 0);
    // The inner pivot gets its lines after the shift was computed, so the shift has to pick them
    // up and repaint itself. Both ends of the line move by two hourly bars, from 17:00 to 19:00.
    answer(1, 11);
    EXPECT_THAT(host->repainted, testing::ElementsAre(shifted.get()));
    EXPECT_DOUBLE_EQ(line(shifted, 9)->fromLevel(), 10.1);
    EXPECT_EQ(line(shifted, 9)->fromDate(), march(11, 19));
    EXPECT_EQ(line(shifted, 9)->toDate(), march(12, 19));
}

TEST_F(PivotTest, OlderBarsWidenTheReferenceOnce) {
    const auto history = chart(march(14, 9), 2);
    const auto pivot = compute("PIVOT ShowMode=HIST", history);
    answer(1, 13);
    // Each bar goes in front of the one before, so the newer date comes first. Afterwards the 4th
    // is at index 0 and the 6th at index 1.
    for (const auto date : {march(6, 9), march(4, 9)}) history->addToTop(date, date, prices::Ohlc::flat(1), 1);
    pivot->update(false);
    EXPECT_THAT(host->server->waiting, SizeIs(1));
    EXPECT_EQ(valuesOf(pivot->getOutput(0)), (Values{{}, {}, 12, 12}));

    answer(4, 13);
    // The 6th takes its level from bar 4. The 4th is a Monday and would need a bar from before
    // March, which the server did not give, so it stays empty.
    EXPECT_EQ(valuesOf(pivot->getOutput(0)), (Values{{}, 4, 12, 12}));
    pivot->recalc();
    EXPECT_THAT(host->server->waiting, IsEmpty()) << "the server has nothing older";
    EXPECT_FALSE(pivot->isLoading());
}

TEST_F(PivotTest, AChartOfThePastWidensTheReferenceForwardOnce) {
    const auto history = chart(march(12, 9), 1, false);
    const auto pivot = compute("PIVOT ShowMode=HIST", history);
    // The end is that of the daily candle in which the last chart bar lies.
    EXPECT_EQ(request().to, march(12, 17));
    answer(1, 11);
    history->addToBack(march(15, 9), march(15, 9), prices::Ohlc::flat(1), 1);
    pivot->update(true);
    // The extension starts at the last daily bar already loaded, so that bar is requested again.
    EXPECT_EQ(request().from, march(11, 17));
    answer(11, 13);
    EXPECT_EQ(valuesOf(pivot->getOutput(0)), (Values{10, 13}));
    EXPECT_THAT(host->server->waiting, IsEmpty());
}

TEST_F(PivotTest, AFailedLoadEndsTheLoadingStateAndIsRetriedSoon) {
    const auto history = chart(march(12, 9), 1);
    const auto pivot = compute("PIVOT ShowMode=HIST", history);
    host->server->fail("timeout");
    loop.advance(0ms);
    // This update comes right after the failure and must not send a new request. The retry needs
    // ten seconds to pass, and the failed reference is gone from the manager until then.
    pivot->update(true);
    EXPECT_FALSE(pivot->isLoading());
    EXPECT_EQ(pivot->status(), "The prices for the pivot calculation could not be loaded");
    EXPECT_EQ(host->manager->getLength(), 0);

    EXPECT_THAT(host->server->waiting, IsEmpty()) << "not with every tick";
    loop.advance(10s);
    answer(1, 11);
    EXPECT_EQ(valuesOf(pivot->getOutput(0)), (Values{10}));
    EXPECT_EQ(pivot->status(), "");
}

TEST_F(PivotTest, AWideningThatCannotStartEndsTheLoadingState) {
    const auto history = chart(march(14, 9), 2);
    const auto pivot = compute("PIVOT", history);
    answer(1, 13);
    host->manager->extentHistory(*host->manager->getCollection(0), {}, {});  // the reference is now busy
    history->addToTop(march(6, 9), march(6, 9), prices::Ohlc::flat(1), 1);
    pivot->update(false);
    loop.advance(0ms);
    // The refused extension brings no answer that could end the loading state, so the pivot has to
    // end it itself.
    EXPECT_FALSE(pivot->isLoading());
}

TEST_F(PivotTest, AReferenceThatIsReloadingGivesNoLevelsAndItsReturnRepaints) {
    const auto history = chart(march(12, 16), 1);
    const auto pivot = compute("PIVOT ShowMode=HIST", history);
    answer(1, 11);
    // Forgets the repaint of the first load, so the check at the end sees just the one after the
    // reload.
    host->repainted.clear();
    host->manager->updateAll();
    history->addToBack(march(12, 17), march(12, 17), prices::Ohlc::flat(1), 1);
    pivot->update(true);
    EXPECT_EQ(valuesOf(pivot->getOutput(0)), (Values{10, {}})) << "the bar of the 11th may be incomplete meanwhile";

    answer(1, 12);
    EXPECT_EQ(valuesOf(pivot->getOutput(0)), (Values{10, 11}));
    EXPECT_THAT(host->repainted, testing::ElementsAre(pivot.get()));
}

TEST_F(PivotTest, AfterAFailedReloadTheIncompleteReferenceIsReplaced) {
    const auto history = chart(march(12, 16), 1);
    const auto pivot = compute("PIVOT ShowMode=HIST", history);
    answer(1, 11);
    host->manager->updateAll();
    host->server->fail("timeout");
    loop.advance(0ms);
    EXPECT_EQ(pivot->status(), "The prices for the pivot calculation could not be loaded");

    history->addToBack(march(12, 17), march(12, 17), prices::Ohlc::flat(1), 1);
    pivot->update(true);
    EXPECT_EQ(valuesOf(pivot->getOutput(0)), (Values{10, {}}));
    loop.advance(10s);
    answer(1, 12);
    EXPECT_EQ(valuesOf(pivot->getOutput(0)), (Values{10, 11}));
    EXPECT_EQ(pivot->status(), "");
    // The new reference takes the place of the incomplete one, so the manager still holds one
    // history.
    EXPECT_EQ(host->manager->getLength(), 1);
}

TEST_F(PivotTest, AnUnsuitablePeriodIsShownAsTheStatus) {
    EXPECT_THAT(compute("PIVOT BS=m5", chart(march(12, 9), 3))->status(),
                testing::EndsWith("longer than the chart period"));
    // Both periods are refused within compute, without a request and without the loop running.
    EXPECT_THAT(compute("PIVOT BS=D3", chart(march(12, 9), 3))->status(), testing::EndsWith("could not be loaded"));
    EXPECT_THAT(host->server->waiting, IsEmpty());
}

TEST_F(PivotTest, ReleaseAndDestructionRemoveTheHistory) {
    const auto released = compute("PIVOT", chart(march(12, 9), 3));
    // The result is dropped at once, and its destruction removes its reference. Of the two
    // histories, that of the released indicator is left.
    compute("PIVOT", chart(march(12, 9), 3));
    EXPECT_EQ(host->manager->getLength(), 1);
    // This answer is given before the release but handled after it, when the loop next runs. It
    // must then neither repaint nor bring the history back.
    host->server->answer({});
    released->release();
    answer(1, 11);
    EXPECT_EQ(host->manager->getLength(), 0);
    EXPECT_FALSE(released->isLoading());
    EXPECT_THAT(host->repainted, IsEmpty());
}

}  // namespace
}  // namespace indicators
