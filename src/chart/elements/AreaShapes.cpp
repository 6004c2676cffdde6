/*
 * Keeps the list of shapes in step with the surfaces of a chart: `attach` starts to listen and
 * then catches up with the surfaces already there, and `detach` undoes both.
 */
#include "chart/elements/AreaShapes.h"

#include <utility>

namespace chart {

void AreaShapes::attach(const std::shared_ptr<IControlSurface>& surface) {
    detach();
    mControlSurface = surface;
    surface->addListener(this);
    for (int i = 0; i < surface->getCount(); ++i) onAdded(surface->getSurface(i));
}

void AreaShapes::detach() {
    // If the chart is already gone, only the shapes are left to clear.
    if (const auto surface = std::exchange(mControlSurface, {}).lock()) surface->removeListener(this);
    mShapes.clear();
}

void AreaShapes::setVisible(bool visible) {
    mVisible = visible;
    for (auto& shape : mShapes) shape->setVisible(visible);
}

void AreaShapes::onAdded(const std::shared_ptr<ISurface>& surface) {
    auto& shape = mShapes.emplace_back();
    // A hidden element must stay hidden in an area added later.
    shape->setVisible(mVisible);
    shape.place(surface, mLayer);
}

void AreaShapes::onRemoved(const std::shared_ptr<ISurface>& surface) {
    mShapes.remove_if([&](const SurfaceShape& shape) { return shape.surface() == surface; });
}

}  // namespace chart
