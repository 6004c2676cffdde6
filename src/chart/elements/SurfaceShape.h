// A display object of an element, together with the surface and layer that it is on. It leaves the surface when
// it is destroyed.
#pragma once

#include <memory>

#include "chart/elements/ISurface.h"
#include "stage/DisplayObject.h"

namespace chart {

class SurfaceShape {
public:
    explicit SurfaceShape(std::shared_ptr<stage::DisplayObject> object = stage::make<stage::DisplayObject>())
        : mObject(std::move(object)) {}
    SurfaceShape(const SurfaceShape&) = delete;
    SurfaceShape& operator=(const SurfaceShape&) = delete;
    ~SurfaceShape() { remove(); }

    stage::DisplayObject* operator->() const { return mObject.get(); }
    const std::shared_ptr<ISurface>& surface() const { return mSurface; }  // null while it is on none

    void place(std::shared_ptr<ISurface> surface, ChartElementContainerLayer layer);
    void setLayer(ChartElementContainerLayer layer) { place(mSurface, layer); }
    void remove() { place(nullptr, mLayer); }
    void moveToTop();

private:
    std::shared_ptr<stage::DisplayObject> mObject;
    std::shared_ptr<ISurface> mSurface;
    ChartElementContainerLayer mLayer = ChartElementContainerLayer::GRID_LEVEL;
};

}  // namespace chart
