/*
 * Checks the bookkeeping of drawings and indicators over the areas of a chart: their order, names
 * and selection, and what else goes when one of them is removed. The tests add elements through
 * the fixture, then compare the manager's lists, the number of areas and the recorded events.
 * Removal is the part with most consequences, as it can reach indicators computed on the removed
 * one, drawings in the same area and the area itself.
 */
#include "chart/elements/manager/ChartElementsManager.h"

#include <gmock/gmock.h>

#include "chart/elements/ElementsFixture.h"
#include "chart/elements/IPropertiesDialog.h"
#include "chart/elements/PropertiesDialogsManager.h"

namespace chart {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct ElementsManager : ElementsFixture {
    ElementsManager() {
        // The chart is shown before the subscription, so what it announces at its start is not
        // recorded.
        showChart();
        for (const auto type : {ChartDisplayEvent::ELEMENT_ADDED, ChartDisplayEvent::ELEMENT_REMOVED,
                                ChartDisplayEvent::CHART_AREA_EMPTY})
            listening += elements().subscribe(type, [this](auto& event) { events.emplace_back(event.type()); });
    }
    ElementRef addLine(IElementArea* area = nullptr) {
        return add<GeneralLine, LineSettings>(between(at(100, 20), at(200, 40)), area).element;
    }
    ElementRef addVerticalLine() {
        return add<VLine, VertLineSettings>([&](VertLineSettings& s) { s.date = at(100, 0).date; }).element;
    }

    std::vector<std::string> events;
    // Declared after events and so destroyed before it, while the list that the handlers write to
    // still exists.
    base::Subscriptions listening;
};

TEST_F(ElementsManager, OrdersAnAreaByTheWeightOfTheKindsThenByAge) {
    const auto rectangle = add<RectangleElement, RectangleSettings>(between(at(0, 0), at(50, 50))).element;
    const auto first = addLine();
    const auto indicator = addIndicators({config("MVA")})[0];
    const auto second = addLine();
    control->settings().setShowMarketPrice(true);
    const auto price = elements().getElementByType(priceArea(), ElementType::MARKETPRICE);
    // The rectangle was added first and still comes last, because the kind counts before the age.
    // The two lines are of one kind and keep the order in which they were added.
    EXPECT_THAT(elements().getElements(priceArea()), ElementsAre(price, indicator, first, second, rectangle));
    EXPECT_EQ(events.size(), 4u) << "the market price is not announced";

    // With false the indicators stay and only the drawings go. The market price outlasts both
    // calls.
    elements().removeAllElements(priceArea(), false);
    EXPECT_THAT(elements().getElements(priceArea()), ElementsAre(price, indicator));
    events.clear();
    elements().removeAllElements(priceArea());
    EXPECT_THAT(elements().getAllElements(), ElementsAre(price));
    // The area is announced as empty although the market price is still in it.
    EXPECT_THAT(events, ElementsAre("element_removed", "chart_area_empty"));
}

TEST_F(ElementsManager, GivesTheLowestFreeNumberAsAName) {
    const auto first = addLine(), third = addLine();
    first->setName("Line 1");
    third->setName("Line 3");
    // Numbers 1 and 3 are taken, so 2 is the lowest free one. An element's own name does not count
    // against it, which is why the first line may keep its 1.
    EXPECT_EQ(elements().generateUniqueName(GeneralLine(), GeneralLine::NAME_PREFIX()), "Line 2");
    EXPECT_EQ(elements().generateUniqueName(*first, "Line"), "Line 1");
}

TEST_F(ElementsManager, KeepsOneSelectionForAllAreas) {
    auto& lower = *addIndicators({config("ATR")})[0]->getArea();
    const auto above = addLine(), below = addLine(&lower);
    elements().selectElement(above, priceArea().getCanvas());
    // Hovering over a selected element must not take its selection away.
    above->setState(ElementState::OVER);
    EXPECT_EQ(above->state(), ElementState::SELECTED);
    elements().selectElement(below, lower.elementCanvas());
    // The second selection was made in another area and still ends the first.
    EXPECT_EQ(above->state(), ElementState::COMMON);

    elements().removeSelectedElement();
    EXPECT_EQ(elements().selectedElement(), nullptr);
    EXPECT_FALSE(below->selected() || elements().containsElement(*below, lower));
}

TEST_F(ElementsManager, AVerticalLineIsListedInEveryAreaButOnlyThePriceAreaRemovesIt) {
    const auto removed = addVerticalLine(), kept = addVerticalLine();
    // Removed before the lower area exists, so that area must list only the line that was kept,
    // although it too is older than the area.
    elements().removeElement(priceArea(), removed);
    const auto oscillator = addIndicators({config("ATR")})[0];
    auto& lower = *oscillator->getArea();
    EXPECT_THAT(elements().getElements(lower), ElementsAre(oscillator, kept));

    // Takes the oscillator but not the line, which belongs to the price area. The line alone does
    // not hold the lower area, so it closes.
    elements().removeAllElements(lower);
    EXPECT_THAT(elements().getAllElements(), ElementsAre(kept));
    EXPECT_EQ(control->getAreas().size(), 1u) << "a vertical line does not keep an area";
    EXPECT_THAT(elements().getElements(lower), IsEmpty());
}

TEST_F(ElementsManager, TheDrawingsOfAnIndicatorAreaAreRemovedOnlyWithItsLastIndicator) {
    const auto source = config("RSI");
    const auto added = addIndicators({source, configOver(source, "MVA")});
    auto& lower = *added[0]->getArea();
    const auto line = addLine(&lower);

    // The average is computed on the RSI and shares its area. While the RSI remains, so does the
    // line; with the RSI gone, the line and the area go too.
    elements().removeIndicatorTree(added[1]);
    EXPECT_TRUE(elements().containsElement(*line, lower));
    elements().removeIndicatorTree(added[0]);
    EXPECT_THAT(elements().getAllElements(), IsEmpty());
    EXPECT_EQ(control->getAreas().size(), 1u);
}

TEST_F(ElementsManager, ClosingAnAreaRemovesTheIndicatorsThatAreComputedOnItsOwn) {
    const auto source = config("RSI"), child = configOver(source, "ROC");
    const auto added = addIndicators({source, child, configOver(child, "MVA")});
    // The list reaches through the whole chain: the average is computed on the ROC and only
    // through it on the RSI.
    EXPECT_THAT(elements().getChildrenList(*added[0]->instance()), ElementsAre(added[1], added[2]));
    EXPECT_TRUE(elements().hasParent(*added[1]->instance()) && !elements().hasParent(*added[0]->instance()));
    // The price area, one for the RSI and one for the ROC, in which the average is drawn as well.
    ASSERT_EQ(control->getAreas().size(), 3u);

    // The area at index 1 is that of the RSI. Closing it also removes the ROC and the average from
    // the other area, which then closes too.
    control->removeArea(*control->getAreas()[1]);
    EXPECT_FALSE(elements().containsIndicators());
    EXPECT_EQ(control->getAreas().size(), 1u);
}

TEST_F(ElementsManager, RemembersTheLastFiveDifferentIndicators) {
    for (const auto id : {"ATR", "MVA", "EMA", "LWMA", "SAR", "MVA", "BB"}) addIndicators({config(id)});
    std::vector<std::string> ids;
    for (const auto& profile : ChartElementsManager::getLastUsedIndicators()) ids.push_back(profile->getName());
    // The newest comes first. The second MVA moves the earlier entry forward instead of adding
    // one, and the ATR drops out as the sixth. Five different indicators are added after it, so
    // what other tests have left in this static list does not matter.
    EXPECT_THAT(ids, ElementsAre("BB", "MVA", "SAR", "LWMA", "EMA"));
}

struct RecordingPropertiesDialog : stage::Component, IPropertiesDialog {
    void setElement(ElementRef edited) override { element = std::move(edited); }
    void setCanvas(IElementCanvas&) override {}
    void setCreation(bool) override {}

    ElementRef element;
};

TEST_F(ElementsManager, OpensThePropertiesDialogOfAShapeAndEndsTheCurrentTool) {
    // Registered for the ellipse alone, so the line below has no dialog to open.
    PropertiesDialogsManager::registerDialog(ElementType::ELLIPSE, stage::factory<RecordingPropertiesDialog>());
    control->setState(ChartState::RULER);
    PropertiesDialogsManager::showPropertiesDialog(*addLine(), priceArea().getCanvas());
    // The ruler is ended even though no dialog opens for the line.
    EXPECT_EQ(control->getState(), ChartState::DEFAULT);
    EXPECT_EQ(stage->popups().modalCount(), 0);

    const auto ellipse = add<EllipseElement, EllipseSettings>(between(at(0, 0), at(50, 50))).element;
    PropertiesDialogsManager::showPropertiesDialog(*ellipse, priceArea().getCanvas());
    ASSERT_EQ(stage->popups().modalCount(), 1);
    // The cast to a reference throws if the popup is another component, so a wrong dialog fails
    // the test.
    EXPECT_EQ(dynamic_cast<RecordingPropertiesDialog&>(*stage->popups().popups()[0]).element, ellipse);
}

}  // namespace
}  // namespace chart
