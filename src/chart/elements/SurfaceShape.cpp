#include "chart/elements/SurfaceShape.h"

namespace chart {

void SurfaceShape::place(std::shared_ptr<ISurface> surface, ChartElementContainerLayer layer) {
    if (surface == mSurface && layer == mLayer) return;
    if (mSurface) mSurface->removeElement(*mObject, mLayer);
    mSurface = std::move(surface);
    mLayer = layer;
    if (mSurface) mSurface->addElement(mObject, mLayer);
}

void SurfaceShape::moveToTop() {
    if (mSurface) mSurface->moveToTop(*mObject, mLayer);
}

}  // namespace chart
