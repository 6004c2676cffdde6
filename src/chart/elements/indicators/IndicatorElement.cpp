/*
 * Keeps a set of painters in step with the output of a running indicator and answers hit tests for
 * it. The centre is update(), which compares the painters with the instance's current elements,
 * creates or drops the difference, builds the level painters if there are none yet, and lets each
 * painter refresh itself. Painters are tied to an area, a surface and a history, so they are
 * thrown away when one of these no longer fits, and a later update builds them anew. A hit test
 * leaves its details in two members that are valid until the next test.
 */
#include "chart/elements/indicators/IndicatorElement.h"

#include <algorithm>
#include <unordered_set>

#include "chart/elements/ElementGeometry.h"
#include "chart/elements/IElementCanvas.h"
#include "chart/elements/IElementChart.h"
#include "chart/elements/indicators/IndicatorConfig.h"
#include "chart/elements/indicators/IndicatorHitTest.h"
#include "chart/elements/indicators/IndicatorOutputPainters.h"
#include "chart/frames/IdenticalPeriodConverter.h"
#include "indicators/contracts/IIndicatorInstance.h"

namespace chart {

IndicatorElement::IndicatorElement(std::shared_ptr<indicators::IIndicatorInstance> instance)
    : mInstance(std::move(instance)) {
    mSelectable = false;
}

IndicatorElement::~IndicatorElement() = default;

std::string IndicatorElement::getName() const { return mInstance->getName(); }

// Without a configuration or a source symbol there is no limit, and the element is shown.
bool IndicatorElement::isVisible() const {
    return !mConfig || mConfig->sourceSymbol.empty() ||
           mConfig->sourceSymbol == mInstance->source()->getInstrument()->getName();
}

void IndicatorElement::setConfig(std::shared_ptr<IndicatorConfig> config) {
    mConfig = std::move(config);
    // A hidden element returns early from update(), so painters that exist already would stay on
    // the chart if they were not removed here.
    if (!isVisible()) removePainters();
}

std::shared_ptr<const IPeriodConverter> IndicatorElement::periodConverter() const {
    const auto& chart = area()->elementChart();
    if (auto overlay = chart.overlayPeriodConverter(*mInstance->source()->getInstrument())) return overlay;
    return std::make_shared<IdenticalPeriodConverter>(chart.getHistory());
}

void IndicatorElement::update(bool force) {
    if (!area() || !mSurface || isRemoved() || !isVisible()) return;
    matchDrawnElements();
    // An empty optional means "not built yet", an empty vector "no levels". An indicator without
    // levels is therefore not asked for them again on each update.
    if (!mLevels) createLevels();
    for (const auto& painter : mElements) painter->update(force);
    for (const auto& painter : *mLevels) painter->update(force);
}

void IndicatorElement::matchDrawnElements() {
    const auto& wanted = mInstance->elements();
    const auto sourceOf = [](const Painter& painter) { return &painter->indicatorElement(); };
    // Elements are compared by address and in order, which settles the unchanged case before the
    // set is built. A mere change of order gets past this line but creates and removes nothing.
    if (std::ranges::equal(mElements, wanted, {}, sourceOf, &indicators::IndicatorElementRef::get)) return;

    std::unordered_set<const indicators::IIndicatorOutputElement*> unpainted;
    for (const auto& element : wanted) unpainted.insert(element.get());
    // The erasure does two jobs: it tells whether the painter's element is still wanted, and it
    // leaves in `unpainted` just those that need a new painter. With painters for A, B, C and
    // wanted B, C, D, the painter of A goes and D remains to be created.
    std::erase_if(mElements, [&](const Painter& painter) {
        const bool gone = unpainted.erase(sourceOf(painter)) == 0;
        if (gone) painter->chartElement().beforeRemove(*area());
        return gone;
    });
    for (const auto& element : wanted) {
        if (!unpainted.contains(element.get())) continue;
        mElements.push_back(createPainter(element));
        mTrackMouseOver |= element->type() == indicators::IndicatorElementType::Line;
    }
}

void IndicatorElement::createLevels() {
    mLevels.emplace();
    for (int i = 0; i < mInstance->getOutputCount(); ++i) {
        for (const auto& level : mInstance->getOutput(i)->getLevels()) mLevels->push_back(createPainter(level));
    }
}

IndicatorElement::Painter IndicatorElement::createPainter(
    const std::shared_ptr<indicators::IIndicatorOutputElement>& element) const {
    // The painter is attached but not drawn here. It starts as undrawn, so its first update draws
    // it even without `force`.
    auto painter = createOutputPainter(element, showInBackground(), mLevelTagFactory);
    painter->chartElement().setSurface(mSurface);
    painter->chartElement().beforeAdd(*area());
    return painter;
}

void IndicatorElement::removePainters() {
    const auto remove = [&](const std::vector<Painter>& painters) {
        for (const auto& painter : painters) {
            if (area()) painter->chartElement().beforeRemove(*area());
        }
    };
    // The members are emptied before beforeRemove runs on the painters, so code called from there
    // finds no half-removed list. Resetting `mLevels` to none is what makes the next update create
    // the levels again.
    remove(std::exchange(mElements, {}));
    remove(std::exchange(mLevels, {}).value_or(std::vector<Painter>()));
}

void IndicatorElement::setElementHistory(std::shared_ptr<prices::IHistory> history) {
    // The painters are bound to an instrument and cache bar indexes. The next update makes them again.
    if (history != elementHistory()) removePainters();
    // The comparison above has to come first: once the base class has taken the new history, a
    // change could no longer be told.
    ChartElement::setElementHistory(std::move(history));
}

void IndicatorElement::beforeRemove(IElementArea& area) {
    ChartElement::beforeRemove(area);
    removePainters();
}

void IndicatorElement::setState(ElementState state) {
    ChartElement::setState(state);
    // Lines and labels follow the state of the indicator; it is not passed on to the levels.
    for (const auto& painter : mElements) painter->chartElement().setState(state);
}

void IndicatorElement::select(bool on) {
    for (const auto& painter : mElements) painter->chartElement().select(on);
}

bool IndicatorElement::hit(double x, double y) {
    // Both results are cleared before any return, so a miss does not leave the details of an
    // earlier hit behind.
    mOverTextPeriod = -1;
    mHitPoint.reset();
    const auto* converter = readyConverter();
    if (!converter || !area() || !isOnPlot({x, y}, *converter)) return false;
    const auto& canvas = area()->elementCanvas();
    if (canvas.hitIndicatorLabel(*this, x, y)) return true;

    // An indicator on an overlay instrument is measured with the converter of that overlay,
    // otherwise its values would be looked for at the wrong height.
    const auto* overlay = canvas.overlayConverter(*mInstance->source()->getInstrument());
    const auto periods = periodConverter();
    const IndicatorHitTest test{*mInstance, overlay ? *overlay : *converter, *periods, {x, y}, hitDistance()};
    // Output values win over texts, and texts over painted lines and labels. A hit on the
    // indicator's label or on a painter returns true without a hit point, so callers must not
    // expect one.
    if ((mHitPoint = test.hitOutputs())) return true;
    if (const auto text = test.hitTextOutputs()) {
        mOverTextPeriod = text->period;
        mHitPoint = text->anchor;
        return true;
    }
    return std::ranges::any_of(mElements,
                               [&](const Painter& painter) { return painter->chartElement().hit(x, y); });
}

}  // namespace chart
