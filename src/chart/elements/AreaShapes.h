// One shape on the surface of each area of a chart, for an element that is drawn in all areas. It follows the areas
// as they are added and removed.
#pragma once

#include <list>
#include <memory>

#include "chart/elements/IControlSurface.h"
#include "chart/elements/SurfaceShape.h"

namespace chart {

class AreaShapes final : private IControlSurfaceChangedListener {
public:
    explicit AreaShapes(ChartElementContainerLayer layer) : mLayer(layer) {}
    ~AreaShapes() override { detach(); }

    void attach(const std::shared_ptr<IControlSurface>& surface);
    void detach();  // removes all shapes
    void setVisible(bool visible);

    auto begin() { return mShapes.begin(); }
    auto end() { return mShapes.end(); }

private:
    void onAdded(const std::shared_ptr<ISurface>& surface) override;
    void onRemoved(const std::shared_ptr<ISurface>& surface) override;

    const ChartElementContainerLayer mLayer;
    std::weak_ptr<IControlSurface> mControlSurface;
    std::list<SurfaceShape> mShapes;
    bool mVisible = true;
};

}  // namespace chart
