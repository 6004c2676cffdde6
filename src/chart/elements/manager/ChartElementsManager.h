// Keeps all elements of one chart: the list of each area in drawing order, the indicators, and the selection.
// It drives the life cycle of the elements and raises ELEMENT_ADDED, ELEMENT_REMOVED and CHART_AREA_EMPTY of
// ChartDisplayEvent on itself.
//
// Listeners may add and remove elements and areas. Copy a list before you walk it with calls that raise events.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/EventDispatcher.h"
#include "chart/elements/ChartElement.h"
#include "chart/host/ChartDisplayEvent.h"

namespace indicators {
class IIndicator;
class IIndicatorInstance;
}  // namespace indicators

namespace chart {

class ChartElementControlContainer;
class IElementCanvas;
class IndicatorElement;

using IndicatorElementRef = std::shared_ptr<IndicatorElement>;

// An indicator with those that are computed on its outputs.
struct IndicatorTreeNode {
    IndicatorElementRef indicator;
    std::vector<IndicatorTreeNode> children;
};

class ChartElementsManager : public base::EventDispatcher {
public:
    static constexpr std::size_t LAST_USED_COUNT = 5;

    ChartElementsManager();
    ~ChartElementsManager() override;

    // Areas. These two also put the area's surface on the control surface and take it off.
    void onAddArea(IElementArea& area);
    void onRemoveArea(IElementArea& area);
    void finalizeArea(IElementArea& area);  // removes its own elements; it takes no more from then on
    // Hands the area's current surface and history to each of its elements again.
    void rebindElements(IElementArea& area);
    void postloadHistory(IElementArea& area, int count);  // older bars were put in front
    ChartElementControlContainer& controlSurface() const { return *mControlSurface; }

    // Ordered by the weights of the kinds, heaviest first, then by age.
    const std::vector<ElementRef>& getElements(const IElementArea& area) const;
    std::vector<ElementRef> getAllElements() const { return mAllElements; }  // oldest first
    ElementRef getElementByType(const IElementArea& area, const ElementType& type) const;
    bool hasElement(const IElementArea& area, const ElementType& type) const;
    bool containsElement(const ChartElement& element, const IElementArea& area) const;
    bool containsElements() const;
    // "Line 1", or the first higher number that no other element of the chart has.
    std::string generateUniqueName(const ChartElement& element, std::string_view prefix) const;
    // For a host that stores drawings which are not on the chart at present: new ones do not repeat their names.
    void setStoredNames(std::function<bool(std::string_view name)> isStored) {
        mIsNameStored = std::move(isStored);
    }
    // Price lines, trading lines, the ruler and hidden elements do not count.
    bool isAreaEmpty(const IElementArea& area) const;
    void checkAreaEmpty(IElementArea& area);

    // An element of the control surface goes to the price area, whatever area is given, and is listed in all.
    void addElement(IElementArea& area, ElementRef element);
    void removeElement(IElementArea& area, ElementRef element, bool silent = false);
    void removeElementFrom(IElementArea& area, ElementRef element);  // an indicator with its dependants
    void removeSelectedElement();
    void removeAllElements(IElementArea& area, bool indicators = true, bool overlays = false);

    const ElementRef& selectedElement() const { return mSelectedElement; }
    void selectElement(ElementRef element, IElementCanvas& canvas);  // null clears the selection
    void unSelectAll();

    void addIndicator(IElementArea& area, IndicatorElementRef element);
    // With `areaElements`, the drawings of an indicator area are removed together with its last indicator.
    void removeIndicator(IndicatorElementRef element, bool silent = false, bool areaElements = false);
    void removeIndicatorTree(IndicatorElementRef element);
    // Removes the indicator silently, because the caller is about to add a changed one to the target area.
    void updateIndicator(const IElementArea* targetArea, IndicatorElementRef element);
    void updateIndicatorsOutput(IElementArea& area);

    std::vector<IndicatorElementRef> getIndicatorElements() const;  // of all areas, oldest first
    std::vector<std::shared_ptr<indicators::IIndicatorInstance>> getIndicators(const IElementArea& area) const;
    bool isAreaHasIndicators(const IElementArea& area) const { return hasElement(area, ElementType::INDICATOR); }
    bool containsIndicators() const { return !getIndicatorElements().empty(); }
    bool containsIndicatorOutputs() const;
    std::string getIndicatorsDescription(int bar) const;  // a line " name: value" per output

    bool hasParent(const indicators::IIndicatorInstance& instance) const;
    bool haveChildren(const indicators::IIndicatorInstance& instance) const;
    std::vector<IndicatorTreeNode> getChildren(const indicators::IIndicatorInstance& instance) const;
    std::vector<IndicatorElementRef> getChildrenList(const indicators::IIndicatorInstance& instance) const;

    // Shared by all charts, most recent first.
    static const std::vector<std::shared_ptr<const indicators::IIndicator>>& getLastUsedIndicators();

private:
    struct AreaRecord {
        AreaLink area;
        std::vector<ElementRef> elements;
        bool finalized = false;
    };

    AreaRecord* findRecord(const IElementArea& area) const;
    AreaRecord& record(IElementArea& area);
    static void insertByWeight(AreaRecord& record, ElementRef element);
    bool contains(const ChartElement& element) const;
    void remove(IElementArea& area, const ElementRef& element, bool silent);
    static void releaseInstance(const IndicatorElement& element);
    void raise(ChartDisplayEvent::Type type, IElementArea& area, ElementRef element = {});

    std::vector<std::unique_ptr<AreaRecord>> mAreas;
    std::vector<ElementRef> mAllElements;
    std::shared_ptr<ChartElementControlContainer> mControlSurface;
    std::function<bool(std::string_view)> mIsNameStored;
    ElementRef mSelectedElement;
    AreaLink mSelectedArea;
};

}  // namespace chart
