/*
 * Holds the elements of a chart twice: in mAllElements by age, and in a record per area in drawing
 * order. addElement() and remove() change both and run the life cycle: surface first, then
 * beforeAdd(), draw() and the event; on removal beforeRemove() first, and the event when the lists
 * no longer hold the element. A control element is listed in the records of all open areas, so
 * loops that act on an area's elements use belongsToArea() to treat it once.
 */
#include "chart/elements/manager/ChartElementsManager.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "base/NumberText.h"
#include "chart/elements/ChartElementContainer.h"
#include "chart/elements/ChartElementControlContainer.h"
#include "chart/elements/IElementCanvas.h"
#include "chart/elements/IElementChart.h"
#include "chart/elements/TradingElement.h"
#include "chart/elements/indicators/IndicatorElement.h"

namespace chart {

namespace {

bool isControlElement(const ChartElement& element) { return element.surfaceType() == SurfaceType::CONTROL; }

// Control elements are listed in every area, but belong to the price area.
bool belongsToArea(const ChartElement& element, const IElementArea& area) {
    return !isControlElement(element) || area.elementChart().getPriceArea() == &area;
}

std::shared_ptr<ISurface> surfaceFor(const ChartElement& element, const IElementArea& area) {
    const auto& canvas = area.elementCanvas();
    // Decided by class, not by surfaceType(): trading elements are drawn into a container of their
    // own.
    return dynamic_cast<const TradingElement*>(&element) ? canvas.getTradeElementsContainer()
                                                         : canvas.getElementsContainer();
}

}  // namespace

ChartElementsManager::ChartElementsManager() : mControlSurface(std::make_shared<ChartElementControlContainer>()) {}

ChartElementsManager::~ChartElementsManager() = default;

// ---- Areas

ChartElementsManager::AreaRecord* ChartElementsManager::findRecord(const IElementArea& area) const {
    const auto found = std::ranges::find(mAreas, &area, [](const auto& record) { return record->area.get(); });
    return found == mAreas.end() ? nullptr : found->get();
}

ChartElementsManager::AreaRecord& ChartElementsManager::record(IElementArea& area) {
    if (auto* found = findRecord(area)) return *found;
    // Records whose area is gone are dropped when a new one is made. The records are held by
    // pointer, so references to the others survive this and the growth of the vector.
    std::erase_if(mAreas, [](const auto& record) { return !record->area.get(); });
    return *mAreas.emplace_back(std::make_unique<AreaRecord>(AreaRecord{area}));
}

void ChartElementsManager::onAddArea(IElementArea& area) {
    mControlSurface->addSurface(area.elementCanvas().getElementsContainer());
    auto& added = record(area);
    // Going from oldest to newest keeps the order by age among equal weights.
    for (const auto& element : mAllElements) {
        if (isControlElement(*element)) insertByWeight(added, element);
    }
}

void ChartElementsManager::onRemoveArea(IElementArea& area) {
    mControlSurface->removeSurface(area.elementCanvas().getElementsContainer());
    finalizeArea(area);
}

void ChartElementsManager::finalizeArea(IElementArea& area) {
    auto& closing = record(area);
    // Set before anything is removed, so that a listener cannot insert into the closing area and a
    // second call does nothing.
    if (std::exchange(closing.finalized, true)) return;
    const auto elements = closing.elements;
    for (const auto& element : elements | std::views::reverse) {
        // Removing an indicator takes its dependants along, and listeners may remove more, so an
        // element of the copy can be gone by its turn.
        if (isControlElement(*element) || !contains(*element)) continue;
        if (const auto indicator = std::dynamic_pointer_cast<IndicatorElement>(element))
            removeIndicatorTree(indicator);
        else
            remove(area, element, false);
    }
    // Control elements were skipped above and leave just this list; they stay on the chart.
    closing.elements.clear();
}

void ChartElementsManager::rebindElements(IElementArea& area) {
    // An element gets beforeAdd() here without a beforeRemove() in between, so it must not attach
    // anything twice.
    for (const auto& element : std::vector(getElements(area))) {
        if (!belongsToArea(*element, area)) continue;
        element->setSurface(surfaceFor(*element, area));
        element->setElementHistory(area.history());
        element->beforeAdd(area);
    }
}

void ChartElementsManager::postloadHistory(IElementArea& area, int count) {
    for (const auto& element : getElements(area)) {
        // Without this check a control element would be shifted once per area.
        if (belongsToArea(*element, area)) element->shift(count);
    }
    updateIndicatorsOutput(area);
}

// ---- Queries

const std::vector<ElementRef>& ChartElementsManager::getElements(const IElementArea& area) const {
    // Returned by reference, so the empty list must outlive the call.
    static const std::vector<ElementRef> none;
    const auto* found = findRecord(area);
    return found ? found->elements : none;
}

ElementRef ChartElementsManager::getElementByType(const IElementArea& area, const ElementType& type) const {
    const auto& elements = getElements(area);
    const auto found = std::ranges::find_if(elements, [&](const auto& element) { return element->type() == type; });
    return found == elements.end() ? nullptr : *found;
}

bool ChartElementsManager::hasElement(const IElementArea& area, const ElementType& type) const {
    return getElementByType(area, type) != nullptr;
}

bool ChartElementsManager::contains(const ChartElement& element) const {
    return std::ranges::count(mAllElements, &element, &ElementRef::get) > 0;
}

bool ChartElementsManager::containsElement(const ChartElement& element, const IElementArea& area) const {
    if (isControlElement(element) && !area.isPriceArea()) return false;
    return std::ranges::count(getElements(area), &element, &ElementRef::get) > 0;
}

bool ChartElementsManager::containsElements() const {
    return std::ranges::any_of(
        mAreas, [&](const auto& record) { return record->area.get() && !isAreaEmpty(*record->area.get()); });
}

bool ChartElementsManager::isAreaEmpty(const IElementArea& area) const {
    // A visible control element makes the price area count as filled, but not the others that list
    // it.
    return std::ranges::none_of(getElements(area), [&](const auto& element) {
        return belongsToArea(*element, area) && element->type().isVisible() && element->isVisible();
    });
}

void ChartElementsManager::checkAreaEmpty(IElementArea& area) {
    if (isAreaEmpty(area)) raise(ChartDisplayEvent::CHART_AREA_EMPTY, area);
}

std::string ChartElementsManager::generateUniqueName(const ChartElement& element, std::string_view prefix) const {
    for (int number = 1;; ++number) {
        auto name = std::string(prefix) + " " + base::toText(number);
        const auto hasName = [&](const auto& other) { return other.get() != &element && other->getName() == name; };
        if (std::ranges::none_of(mAllElements, hasName) && !(mIsNameStored && mIsNameStored(name))) return name;
    }
}

// ---- Adding and removing

void ChartElementsManager::insertByWeight(AreaRecord& record, ElementRef element) {
    if (record.finalized) return;
    const int weight = element->type().zWeight();
    // The place is before the first strictly lighter element, so equals keep their age: a 3 put
    // into 5, 3, 1 lands after the other 3. Without a lighter one it goes to the end.
    const auto lighter =
        std::ranges::find_if(record.elements, [&](const auto& other) { return other->type().zWeight() < weight; });
    record.elements.insert(lighter, std::move(element));
}

void ChartElementsManager::addElement(IElementArea& requestedArea, ElementRef element) {
    const bool control = isControlElement(*element);
    auto& area = control ? *requestedArea.elementChart().getPriceArea() : requestedArea;
    auto& home = record(area);
    // An element with a CONTROL surface must also be an IControlChartElement, or the cast throws.
    if (control) dynamic_cast<IControlChartElement&>(*element).setControlSurface(mControlSurface);
    for (const auto& each : mAreas) {
        if (control || each.get() == &home) insertByWeight(*each, element);
    }
    mAllElements.push_back(element);

    // The action holds a plain pointer: a shared one, kept in the element itself, would stop it
    // from ever being freed. removeElementFrom() gets a shared pointer again, which keeps the
    // element alive through its own removal.
    element->setRemoveAction([added = element.get()](IElementArea& from) {
        from.elementChart().elementsManager().removeElementFrom(from, added->shared_from_this());
    });
    element->setSurface(surfaceFor(*element, area));
    element->beforeAdd(area);
    element->draw();
    if (element->type() != ElementType::MARKETPRICE) raise(ChartDisplayEvent::ELEMENT_ADDED, area, element);
}

// The element leaves whichever list holds it, so that a wrong area cannot leave it drawn but forgotten.
void ChartElementsManager::remove(IElementArea& area, const ElementRef& element, bool silent) {
    // `element` must not refer into these lists or to mSelectedElement, since they are changed
    // here; callers pass a reference to their own copy. A control element gets beforeRemove() once
    // for each living area that lists it.
    for (const auto& record : mAreas) {
        if (std::ranges::count(record->elements, element) == 0) continue;
        if (auto* holder = record->area.get()) element->beforeRemove(*holder);
        std::erase(record->elements, element);
    }
    std::erase(mAllElements, element);
    // Comes after the erasing, so that unSelectAll() finds the element gone and does not draw it
    // again.
    if (element == mSelectedElement) unSelectAll();
    if (!silent) raise(ChartDisplayEvent::ELEMENT_REMOVED, area, element);
}

void ChartElementsManager::removeElement(IElementArea& area, ElementRef element, bool silent) {
    remove(area, element, silent);
    checkAreaEmpty(area);
}

void ChartElementsManager::removeElementFrom(IElementArea& area, ElementRef element) {
    if (auto indicator = std::dynamic_pointer_cast<IndicatorElement>(element))
        removeIndicatorTree(std::move(indicator));
    else
        removeElement(area, std::move(element));
}

void ChartElementsManager::removeSelectedElement() {
    // The element is passed by value, and this copy outlives the reset of mSelectedElement.
    if (mSelectedElement && mSelectedArea.get()) removeElementFrom(*mSelectedArea.get(), mSelectedElement);
}

void ChartElementsManager::removeAllElements(IElementArea& area, bool indicators, bool overlays) {
    // A copy, because remove() edits the list and its event may reach listeners that edit it too.
    const auto elements = getElements(area);
    for (const auto& element : elements | std::views::reverse) {
        const auto& type = element->type();
        if (!contains(*element) || !belongsToArea(*element, area) || type == ElementType::MARKETPRICE) continue;
        if ((type == ElementType::INDICATOR && !indicators) || (type == ElementType::PRICE_OVERLAY && !overlays))
            continue;
        remove(area, element, false);
        if (const auto* indicator = dynamic_cast<IndicatorElement*>(element.get())) releaseInstance(*indicator);
    }
    checkAreaEmpty(area);
}

void ChartElementsManager::raise(ChartDisplayEvent::Type type, IElementArea& area, ElementRef element) {
    ChartDisplayEvent event(type, true);
    event.area = &area;
    event.element = std::move(element);
    dispatch(event);
}

// ---- Selection

void ChartElementsManager::selectElement(ElementRef element, IElementCanvas& canvas) {
    // The previous element is deselected first, even if it is the same one, so at most one is
    // selected.
    unSelectAll();
    if (!element) return;
    mSelectedElement = element;
    mSelectedArea = canvas.elementArea();
    element->select(true);
    element->draw();
    if (element->type() == ElementType::INDICATOR) canvas.elementArea().invalidate();
}

void ChartElementsManager::unSelectAll() {
    // Both fields are emptied before select() and draw() run, so a nested call finds nothing
    // selected. The local copy keeps the element alive meanwhile.
    const auto element = std::exchange(mSelectedElement, nullptr);
    auto* area = std::exchange(mSelectedArea, {}).get();
    if (!element) return;
    element->select(false);
    if (element->isVisible() && contains(*element)) element->draw();
    if (area && element->type() == ElementType::INDICATOR) area->invalidate();
}

}  // namespace chart
