/*
 * Keeps elements on three layers that are ordinary display children, and recomputes which layers
 * show after each addition or removal made through it, so an emptied layer is hidden again.
 */
#include "chart/elements/ChartElementContainer.h"

#include <algorithm>

#include "chart/frames/IConverter.h"

namespace chart {

ChartElementContainer::ChartElementContainer(bool autoVisibility) : mAutoVisibility(autoVisibility) {
    for (auto& each : mLayers) {
        each = stage::make<DisplayObject>();
        each->setPointerEnabled(false);
        each->setPointerChildren(false);
        addChild(each);
    }
    updateVisibility();
}

void ChartElementContainer::addElement(std::shared_ptr<DisplayObject> object, ChartElementContainerLayer to) {
    // An object that is already on this layer keeps its place in the stacking order.
    if (object->parent() != &layer(to)) layer(to).addChild(std::move(object));
    updateVisibility();
}

void ChartElementContainer::removeElement(DisplayObject& object, ChartElementContainerLayer from) {
    layer(from).removeChild(object);
    updateVisibility();
}

void ChartElementContainer::moveToTop(DisplayObject& object, ChartElementContainerLayer in) {
    // The parent test also guarantees at least one child, so the size minus one cannot wrap
    // around.
    if (object.parent() == &layer(in)) layer(in).setChildIndex(object, layer(in).children().size() - 1);
}

bool ChartElementContainer::isReady() const { return mConverter && mConverter->isInitialized(); }

void ChartElementContainer::setGridLevel() { setChildIndex(layer(ChartElementContainerLayer::GRID_LEVEL), 0); }

void ChartElementContainer::updateVisibility() {
    for (const auto& each : mLayers) each->setVisible(!each->children().empty());
    // Reads the flags that the loop above has just set, so it must come second.
    if (mAutoVisibility) setVisible(std::ranges::any_of(mLayers, &DisplayObject::visible));
}

}  // namespace chart
